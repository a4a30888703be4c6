#pragma once

#include "engine/animate/animator.h"
#include "engine/draw/camera.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/world/object.h"

namespace Game::DIY {

/// The shears on the screen. They glide to where they are wanted, turn into the way of the cut, and snip.
class DIYCutUIScissor : public Engine::Component {
 public:
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override { SetCutting(false); }

  /// Looks for a line there, in the world of the interface; it snips already.
  void PrepareCutting(const glm::vec3& place);
  /// The blades point along the way; degrees against the clock, 0 is up.
  void CutPoint(const glm::vec3& place, float angle);
  /// Where the eye sees a place of the garment, and the way on from there.
  void CutPoint(const Engine::Camera& eye, const glm::vec3& place, const glm::vec3& direction);
  /// Back to where it rests.
  void EndCutting();
  /// Goes with a hand that shows a line again and again, as long as that is to be seen and nobody wants the shears. The
  /// line sets out this way.
  void LieIn(const Engine::Object& hand, const glm::vec2& way);

 private:
  void SetCutting(bool value);
  void FollowHand();

  Ref<Engine::Animator> blades;
  Ref<Engine::ParticleSystem> snippets;
  /// How quickly it is there.
  float moveDumpping = 8, rotateDumpping = 8;

  glm::vec3 restingPlace{0}, wantedPlace{0};
  float restingAngle = 0, wantedAngle = 0;
  bool isCutting = false;
  Ref<const Engine::Object> hand;
  float firstAngle = 0;

  BOOST_DESCRIBE_CLASS(DIYCutUIScissor, (Engine::Component), (), (), (blades, snippets, moveDumpping, rotateDumpping))
};

}  // namespace Game::DIY
