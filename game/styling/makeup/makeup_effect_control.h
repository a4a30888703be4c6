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
  /// Where the kind goes.
  void SetPlaces(RezeZedi::LumoMakeupCategory category);
  /// A sewn ring around each, which blinks.
  void Mark();
  void HideMarks();
  void Play(RezeZedi::LumoMakeupCategory category);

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
  /// How far under their middle the spots lie.
  float below = 0;
  RoutineHandle blinking;

  BOOST_DESCRIBE_CLASS(MakeupEffectControl, (Engine::Component), (), (), (eye, face, spots))
};

}  // namespace Game
