#pragma once

#include <map>
#include <optional>

#include "engine/draw/camera.h"
#include "game/guides/lm_guide_circle.h"
#include "game/guides/lm_guide_drag.h"

class LMGuideArea;

/// Shows the player where to touch and where to pull, over the rest of the interface. What is shown `Over` something
/// stays with it, and is seen only while that is.
class LMGuideManager : public Engine::Component {
 public:
  /// On top of what is in a part of the interface; left out, of all of it.
  static LMGuideManager* Create(Engine::Object* parent = nullptr);

  Engine::Camera* GuideCamera() const;
  LMGuidePlace Over(const Engine::Object& target) const { return {*this, target}; }
  static glm::vec3 WorldMiddleOf(const Engine::Object& target);
  /// As the overlay's own camera sees it; none while no camera shows it.
  std::optional<glm::vec3> MiddleOf(const Engine::Object& target) const;

  void OnLateUpdate() override;

  // A ring to touch, and a second one. With a size nothing else on the screen can be touched.
  void ShowTouch(const LMGuidePlace& place, std::optional<glm::vec2> only = {});
  void HideTouch();
  void ShowMirrorTouch(const LMGuidePlace& place) { Put(*targetMirrorTouch, place); }
  void HideMirrorTouch() { Hide(*targetMirrorTouch); }

  /// A hand that taps; turned, it comes from the side.
  void ShowHandClick(const LMGuidePlace& place, float angle = 0);
  /// Over something, turned as that is.
  void ShowHandClick(const Engine::Object& target) { ShowHandClick(Over(target), target.LocalAngles().z); }
  void HideHandClick() { Hide(*m_HandClick); }

  /// A hand that slides there, three times unless another number is said, or without end.
  void ShowFinger(const LMGuidePlace& start, const LMGuidePlace& end, bool loop) { ShowFinger({start, end}, loop); }
  void ShowFinger(const std::vector<LMGuidePlace>& way, bool loop, int times = 0) {
    m_GuideDrag->Play(way, loop, times);
  }
  void StartOnceFingerTip(const LMGuidePlace& start, const LMGuidePlace& end) {
    m_GuideDrag->Play({start, end}, false, 1);
  }
  /// From something in a list to where it belongs, so that a finger pulls it out and doesn't scroll the list.
  static std::vector<LMGuidePlace> WayOut(const LMGuidePlace& from, const LMGuidePlace& to);
  void HideFinger() { m_GuideDrag->Stop(); }
  const Engine::Object& Finger() const { return m_GuideDrag->GetObject(); }

  /// A blinking ring with an arrow.
  LMGuideCircle& Tip() { return *tip; }

  /// Hides all of them.
  void Stop();

 private:
  void Put(Engine::Object& mark, const LMGuidePlace& place);
  void Hide(Engine::Object& mark);

  Ref<LMGuideCircle> tip;
  Ref<LMGuideDrag> m_GuideDrag;
  Ref<LMGuideArea> m_GuideArea;
  Ref<Engine::Object> targetTouch, targetMirrorTouch, m_HandClick;
  /// Of the marks that are shown, as long as there is something to see below them.
  std::map<Engine::Object*, LMGuidePlace> places;
  /// Of the only place that can be touched while its ring is shown.
  std::optional<glm::vec2> onlySize;

  BOOST_DESCRIBE_CLASS(LMGuideManager, (Engine::Component), (), (),
                       (tip, m_GuideDrag, m_GuideArea, targetTouch, targetMirrorTouch, m_HandClick))
};
