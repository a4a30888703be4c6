#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/touch/last_press.h"
#include "engine/touch/pointer_event.h"

namespace Engine {

class Camera;
struct Touch;

/// Something under a point of the screen.
struct Hit {
  Object* object = nullptr;
  Camera* camera = nullptr;
  glm::vec3 point{0};
  /// A picture of the interface, not a thing in the scene.
  bool isInterface = false;
};

/// Turns touches into events of the objects under them. Without one, or while it is off, nothing reacts to touches.
class EventSystem : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  /// Pixels that a pointer may move before it drags.
  int dragThreshold = 10;

  /// The live one; none when there is none.
  static EventSystem* Current();
  /// All that catches touches at a point, front first.
  static std::vector<Hit> HitsAt(const glm::vec2& screenPoint);
  /// A touch, or the mouse (`Input::mouseId`), is over a picture of the interface that catches touches.
  static bool IsOverInterface(int pointerId);
  /// The finger only stops a list, or its tap is the second of two quick ones and was meant for what the first one found,
  /// not for what has come there since. Only a drag counts.
  static bool TapsNothing(int pointerId);

  /// No finger that goes down reaches anything until every owner has allowed it again or is gone. What is held
  /// already is let go as usual.
  static void Block(const Thing& owner);
  static void Allow(const Thing& owner);
  static bool IsBlocked();
  /// Where the owners stand who block, for the log.
  static std::string Blockers();
  /// What lies at or below it hears touches all the same, as what the phone itself shows.
  static void LetThrough(const Object& root);
  static bool IsBlocked(const Object& object);

  /// Sends this frame's events.
  void Process();

 private:
  /// What a tap meant.
  struct Tap {
    Ref<Object> target;
    bool isOnNothing = true;
    glm::vec2 position{0};

    bool IsOn(const Object* other) const { return other ? target == other : isOnNothing; }
  };
  struct Pointer {
    PointerEvent event;
    // What hears of it, wherever it hangs by now.
    Ref<Object> pressHandler, clickHandler, dragHandler;
    /// What lay behind when it went down.
    std::vector<Ref<Object>> behind;
    Tap tap;

    /// What gave way under a finger that keeps still is meant all the same, unless something new lies over it.
    bool Clicks(float stillPixels) const;
  };

  bool ComesLate(const Tap& tap) const;
  void Press(const Touch& touch);
  void Move(Pointer& pointer, const Touch& touch);
  void Lift(Pointer& pointer, bool cancelled);
  void SendWheel(float steps);

  std::vector<std::shared_ptr<Pointer>> pointers;
  std::optional<Tap> lastTap;
  LastPress lastPress;

  BOOST_DESCRIBE_CLASS(EventSystem, (Component), (dragThreshold), (), ())
};

/// Lets a world's frames take in touches and keys, send pointer events and recognise gestures.
void ConnectTouch(World& world);

}  // namespace Engine
