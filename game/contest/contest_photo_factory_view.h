#pragma once

#include "engine/draw/camera.h"
#include "game/contest/contest_data.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"

namespace Game {

/// A studio that the player never sees: there the others pose, each on her stage and in her clothes, one photo after
/// the other.
class ContestPhotoFactoryView : public Quarvel::GameView {
 public:
  /// By lot; nothing stays from the photo before.
  static void DressAnew(RezeZedi::LumoRoleDress& dress);

 protected:
  void AddListeners() override;

 private:
  void CreatePhotoHandler(int count, ContestPhotoFactoryType type, const std::string& pose);
  static std::vector<ContestStageID> ChooseStages(int count);
  Routine OnTakePhoto(ContestPhotoFactoryType type, std::string pose);
  /// In what the player's own character wears now.
  void DressAsPlayer(RezeZedi::LumoRoleEntity& role);
  void LoadStage(ContestStageID id);
  void ClearStage();
  void SetCameraPos(float place);

  Ref<Engine::Object> RoleParent, SceneParent;
  Ref<Engine::Camera> CameraPhoto;

  std::vector<ContestStageID> stageIDList;
  ContestStageID m_LastStageID = ContestStageID::None;
  Ref<RezeZedi::LumoRoleEntity> m_CurRole;
  RoutineHandle shooting;

  Inject<ContestData> contestData;
  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<ShapingRoleData> shapingRoleData;

  BOOST_DESCRIBE_CLASS(ContestPhotoFactoryView, (Quarvel::GameView), (), (), (RoleParent, SceneParent, CameraPhoto))
};

}  // namespace Game
