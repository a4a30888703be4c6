#pragma once

#include "engine/draw/camera.h"
#include "game/contest/contest_data.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_config.h"

namespace Game {

/// A studio that the player never sees: there her rivals pose, each on another stage and in another outfit, one photo
/// after the other.
class ContestPhotoFactoryView : public Quarvel::GameView {
 protected:
  void AddListeners() override;

 private:
  void CreatePhotoHandler(int count, ContestPhotoFactoryType type, const std::string& pose);
  static std::vector<ContestStageID> ChooseStages(int count);
  Routine OnTakePhoto(std::string pose);
  std::shared_ptr<Engine::Texture> Shoot();
  /// Where it is on the photo, in the units of stickers.
  glm::vec2 FaceOf(RezeZedi::LumoRoleEntity& role) const;
  /// By lot, but with all that her portrait shows. Nothing stays from the photo before.
  void DressAnew(RezeZedi::LumoRoleEntity& role, const GLD::GLDLeaderboardRoleConfigData& rival);
  /// In what the player's own character wears now.
  void DressAsPlayer(RezeZedi::LumoRoleEntity& role);
  void LoadStage(ContestStageID id);
  void ClearStage();
  void SetCameraPos(float place);

  Ref<Engine::Object> RoleParent, SceneParent;
  Ref<Engine::Camera> CameraPhoto;

  std::vector<ContestStageID> stageIDList;
  std::vector<GLD::GLDLeaderboardRoleConfigData> rivals;
  ContestStageID m_LastStageID = ContestStageID::None;
  Ref<RezeZedi::LumoRoleEntity> m_CurRole;
  RoutineHandle shooting;

  Inject<ContestData> contestData;
  Inject<GLD::GLDControl> gldControl;
  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<ShapingRoleData> shapingRoleData;

  BOOST_DESCRIBE_CLASS(ContestPhotoFactoryView, (Quarvel::GameView), (), (), (RoleParent, SceneParent, CameraPhoto))
};

}  // namespace Game
