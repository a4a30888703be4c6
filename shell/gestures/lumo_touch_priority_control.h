#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/rays/ray_hits.h"
#include "engine/touch/event_system.h"
#include "framework/views/game_view.h"

namespace RezeZedi {

struct DownEventSignal;
struct DragGestureSignal;
struct PinchGestureSignal;
struct SwipeGestureSignal;
struct TapGestureSignal;
struct TwistGestureSignal;
struct TwoFingerDragGestureSignal;
struct UpEventSignal;

enum class LumoGestureType {
  None = 0,
  Tap = 1,
  Drag = 2,
  Swipe = 4,
  Pinch = 256,
  TwoFingerDrag = 512,
  Twist = 1024,
  FingerDown = 65536,
  FingerUp = 131072
};
BOOST_DESCRIBE_ENUM(LumoGestureType, None, Tap, Drag, Swipe, Pinch, TwoFingerDrag, Twist, FingerDown, FingerUp)

/// Shares the fingers out between the tools of one scene. A tool asks here for the gestures that it wants, and hears of
/// those that begin beside the interface while nothing more important goes on:
/// `control->EnableGesture(LumoGestureType::Drag, this, &Brush::OnDrag)`. What it began to hear always ends.
class LumoTouchPriorityControl : public Quarvel::GameView {
 public:
  LumoTouchPriorityControl();

  /// Fingers going down and up as well.
  template <class O, class C, class G>
  void EnableGesture(LumoGestureType type, O* owner, void (C::*handler)(const G&)) {
    auto* channel = dynamic_cast<ChannelOf<G>*>(Find(type));
    if (!channel) return ReportWrongType(type, Engine::ClassOf<O>().name);
    channel->handlers.AddListener(owner, handler);
    UpdateMultiTouch();
  }
  template <class O, class C, class G>
  void DisableGesture(LumoGestureType type, O* owner, void (C::*handler)(const G&)) {
    auto* channel = dynamic_cast<ChannelOf<G>*>(Find(type));
    if (!channel) return;
    channel->handlers.RemoveListener(owner, handler);
    UpdateMultiTouch();
  }

  /// While this type goes on, the lower ones can't begin; when it begins, they end, and all that is below them.
  void SetGesturePriorities(LumoGestureType type, std::vector<LumoGestureType> lower);

  /// Only parts of the interface on these layers keep such a gesture from the scene.
  void SetIgnoreTouchUILayers(LumoGestureType type, unsigned layers);
  /// Off: whether second fingers count is somebody else's business.
  bool IsOriginMultiTouchRecorded = true;

  /// What lies there of the interface, front first.
  static std::vector<Engine::Hit> RaycastGui(const glm::vec2& screenPosition, unsigned layers = Engine::rayLayers);
  static bool PointOverGui(const glm::vec2& screenPosition, unsigned layers = Engine::rayLayers) {
    return !RaycastGui(screenPosition, layers).empty();
  }

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  struct Channel {
    virtual ~Channel() = default;
    virtual bool HasHandlers() const = 0;
    virtual void SendEnd() = 0;

    std::vector<LumoGestureType> lower;
    unsigned ignoredOver = Engine::rayLayers;
    /// Fingers are at it, whether anybody hears of it or not.
    bool isActive = false;
    /// The handlers are in the middle of it.
    bool isHeard = false;
  };
  template <class G>
  struct ChannelOf : Channel {
    bool HasHandlers() const override { return handlers.HasListeners(); }
    void SendEnd() override;

    HandlerList<const G&> handlers;
    G last;
  };

  Channel* Find(LumoGestureType type) const;
  void ReportWrongType(LumoGestureType type, const std::string& who) const;
  template <class G, class S>
  void Listen(Inject<S>& signal, LumoGestureType type);
  template <class G>
  void Hear(LumoGestureType type, const G& gesture);
  /// A thumb that rests on a button, or a hand that carries something out of a list, has no share in the scene.
  bool HasFingerFromGui(unsigned layers) const;
  bool IsHeldBack(LumoGestureType type) const;
  void End(Channel& channel);
  void EndLower(const Channel& channel);
  void EndAll();
  void UpdateMultiTouch();

  std::map<LumoGestureType, std::unique_ptr<Channel>> channels;
  bool hasSwitchedMultiTouch = false, originMultiTouchEnabled = false;
  /// The layers of the interface on which each finger went down. What was there may be gone since, or carried along.
  std::map<int, unsigned> beganOver;

  Inject<TapGestureSignal> tapGestureSignal;
  Inject<DragGestureSignal> dragGestureSignal;
  Inject<SwipeGestureSignal> swipeGestureSignal;
  Inject<PinchGestureSignal> pinchGestureSignal;
  Inject<TwoFingerDragGestureSignal> twoFingerDragGestureSignal;
  Inject<TwistGestureSignal> twistGestureSignal;
  Inject<DownEventSignal> downEventSignal;
  Inject<UpEventSignal> upEventSignal;

  BOOST_DESCRIBE_CLASS(LumoTouchPriorityControl, (Quarvel::GameView), (IsOriginMultiTouchRecorded), (), ())
};

}  // namespace RezeZedi
