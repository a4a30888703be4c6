#pragma once

#include "engine/ui/image.h"

struct LMAnimationData;

namespace Engine {
class ClipPlayer;
}

namespace RezeZedi {
class LumoRoleEntity;
}

namespace Game {

/// Lumo's place on the map, beside the control of the camera that looks at it.
class GameMapRoleControl : public Engine::Component {
 public:
  /// She stands here from now on and does as she likes.
  void Init(RezeZedi::LumoRoleEntity& role);
  /// She has just come to town, and is glad.
  void Arrive();
  /// Look at her!
  void Pose();
  void StandStill();
  // Near, before a dark town; and back.
  void ShowRoleInFrontCamera(double seconds);
  void ResumeRoleInMainCamera(double seconds);
  /// She can go on to another scene.
  void CleanRole();

 private:
  void OnPlayStartAnimation(const LMAnimationData& step);

  /// What she measures with while she thinks.
  Ref<Engine::ClipPlayer> rulerAnim;
  /// From where the camera sees her near.
  glm::vec3 characterPos{0};
  Ref<Engine::Image> m_BgMask;
  Ref<RezeZedi::LumoRoleEntity> role;

  BOOST_DESCRIBE_CLASS(GameMapRoleControl, (Engine::Component), (), (), (rulerAnim, characterPos, m_BgMask))
};

}  // namespace Game
