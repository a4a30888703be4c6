#pragma once

#include "engine/draw/camera.h"
#include "game/roles/look/lumo_makeup_data.h"

namespace Engine {
class Collider;
}

namespace Game {

/// Lies over those parts of her face where something belongs, however near the camera is: marks them, and lets them
/// sparkle.
class MakeupEffectControl : public Engine::Component {
 public:
  /// Where all items of the kind go, or one of them. `None` is her whole face.
  void SetPlaces(RezeZedi::LumoMakeupCategory category, std::optional<int> item = {});
  /// A sewn ring around each, which blinks.
  void Mark();
  void HideMarks();
  void Play();

  /// Whether a finger there touches one of them.
  bool IsOver(const glm::vec2& finger) const;
  /// A picture goes onto that cheek which a finger on her face is nearer to. True when that is her right one.
  bool ChooseCheek(const glm::vec2& finger);
  /// One of them, for a hand to lead to.
  const Engine::Object& Place() const { return *spots.front(); }

  void OnLateUpdate() override;

 private:
  Routine Blink();

  Ref<Engine::Camera> eye;
  /// Has the colliders of her face below it.
  Ref<Engine::Object> face;
  /// As many as any kind needs, each with a ring and sparks.
  std::vector<Ref<Engine::Object>> spots;

  std::vector<Ref<Engine::Collider>> places;
  /// The one of them that was chosen.
  Ref<Engine::Collider> cheek;
  bool isPicture = false;
  RoutineHandle blinking;

  BOOST_DESCRIBE_CLASS(MakeupEffectControl, (Engine::Component), (), (), (eye, face, spots))
};

}  // namespace Game
