#pragma once

#include "engine/rays/collider.h"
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
  void StandStill();
  // Near, before a dark town; and back.
  void ShowRoleInFrontCamera(double seconds) { ShowInFrontCamera(characterPos, seconds); }
  void ResumeRoleInMainCamera(double seconds);
  // The same for the table.
  void ShowTbaleInFrontCamera(double seconds) { ShowInFrontCamera(tablePos, seconds); }
  void ResumeTableInMainCamera(double seconds) { ResumeRoleInMainCamera(seconds); }
  bool IsTouchRole(const Engine::Collider& touched) const { return m_RoleCollider == &touched; }
  bool IsTouchTable(const Engine::Collider& touched) const { return m_TableCollier == &touched; }
  /// She glides to another place, and faces front there.
  void MoveRole(const glm::vec3& position, double seconds);
  /// She can go on to another scene.
  void CleanRole();

 private:
  void ShowInFrontCamera(const glm::vec3& cameraPosition, double seconds);
  void OnPlayStartAnimation(const LMAnimationData& step);

  /// What she measures with while she thinks.
  Ref<Engine::ClipPlayer> rulerAnim;
  // From where the camera sees her near, and her table.
  glm::vec3 characterPos{0}, tablePos{-1, 0.9f, 3.47f};
  Ref<Engine::Image> m_BgMask;
  Ref<Engine::Collider> m_RoleCollider, m_TableCollier;
  Ref<RezeZedi::LumoRoleEntity> role;

  BOOST_DESCRIBE_CLASS(GameMapRoleControl, (Engine::Component), (), (),
                       (rulerAnim, characterPos, tablePos, m_BgMask, m_RoleCollider, m_TableCollier))
};

}  // namespace Game
