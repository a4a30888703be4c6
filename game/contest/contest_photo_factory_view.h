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
 public:
  /// A small picture of nothing but her, as a photo would show her.
  static std::shared_ptr<Engine::Texture> ShootFigure(Engine::Camera& camera, RezeZedi::LumoRoleEntity& role);

 protected:
  void AddListeners() override;

 private:
  void CreatePhotoHandler(int count, ContestPhotoFactoryType type, const std::string& pose);
  static std::vector<ContestStageID> ChooseStages(int count);
  Routine OnTakePhoto(std::string pose);
  std::shared_ptr<Engine::Texture> Shoot();
  /// Nothing stays from the photo before.
  void Dress(RezeZedi::LumoRoleEntity& role, const GLD::GLDLeaderboardRoleConfigData& rival,
             std::vector<std::string> outfit);
  /// In what the player's own character wears now.
  void DressAsPlayer(RezeZedi::LumoRoleEntity& role);
  void LoadStage(ContestStageID id);
  void ClearStage();
  /// One of those from which the player's own photos are taken.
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
