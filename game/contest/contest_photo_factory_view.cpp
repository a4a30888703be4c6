#include "game/contest/contest_photo_factory_view.h"

#include "engine/base/random.h"
#include "engine/world/world.h"
#include "game/contest/contest_animation_data.h"
#include "game/data/game_global_data.h"
#include "game/roles/catalogue/lumo_role_dress_holder.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/capture/lm_shot.h"

namespace Game {

LUMO_CLASS(ContestPhotoFactoryView);

using Engine::Random;

void ContestPhotoFactoryView::AddListeners() {
  GameView::AddListeners();
  contestData->signalPhotoFactoryCreatePhoto.AddListener(this, &ContestPhotoFactoryView::CreatePhotoHandler);
}

std::vector<ContestStageID> ContestPhotoFactoryView::ChooseStages(int count) {
  using enum ContestStageID;
  static constexpr ContestStageID all[]{DiyStudio,     DiyStudio_2,   DiyStudio_3,   DiyAddtionBg1,
                                        DiyAddtionBg2, DiyAddtionBg3, DiyAddtionBg4, DiyAddtionBg5};
  std::vector<ContestStageID> stages;
  for (int i = 0; i < count; ++i)
    stages.push_back(all[i < static_cast<int>(std::size(all)) ? i : Random::Shared().Int(1, std::size(all))]);
  return stages;
}

void ContestPhotoFactoryView::CreatePhotoHandler(int count, ContestPhotoFactoryType type, const std::string& pose) {
  if (shooting.IsRunning()) return;
  stageIDList = ChooseStages(count - static_cast<int>(contestData->votePhotoTextureList.size()));
  if (stageIDList.empty()) return contestData->signalCreateFactoryPhotoProgress.Dispatch(1);
  m_CurRole = roleControl->CreateTempRole(GameGlobalData::heroineRoleId, "lumo_temp", RoleParent.Get());
  if (!m_CurRole) return contestData->signalCreateFactoryPhotoProgress.Dispatch(1);
  m_CurRole->Animation().SetAnimatorController("ContestAnimator");
  m_CurRole->Animation().m_AutoSwitchEanble = false;
  if (type == ContestPhotoFactoryType::MainRole) DressAsPlayer(*m_CurRole);
  shooting = StartRoutine(OnTakePhoto(type, pose));
}

Routine ContestPhotoFactoryView::OnTakePhoto(ContestPhotoFactoryType type, std::string pose) {
  const auto count = static_cast<float>(stageIDList.size());
  Random::Shared().Shuffle(stageIDList);
  while (!stageIDList.empty()) {
    const auto stage = stageIDList.back();
    stageIDList.pop_back();
    auto& role = *m_CurRole;
    if (type == ContestPhotoFactoryType::Random) {
      DressAnew(*role.Dress());
      shapingRoleData->SetRoleData(role, GameRoleDB::RandomRoleDB());
    }
    const auto known = ContestAnimationData::GetNPCAnimDataByName(pose);
    role.Animation().Play(known ? *known : ContestAnimationData::GetNPCRandomAnimData());
    LoadStage(stage);
    role.GetObject().SetLayerOfAll(RoleParent->layer);
    for (int frame = 0; frame < 2; ++frame) co_yield Engine::NextFrame();
    SetCameraPos(Random::Shared().Real(0.1f, 0.95f));
    auto photo = LMShot::GetSmallShotWithWidth(ContestData::PHOTO_SHOOT_W, *CameraPhoto);
    photo->ForgetPixels();
    contestData->votePhotoTextureList.push_back(std::move(photo));
    co_yield Engine::EndOfFrame();
    contestData->signalCreateFactoryPhotoProgress.Dispatch((count - static_cast<float>(stageIDList.size())) / count);
  }
  GetWorld().Destroy(m_CurRole->GetObject());
  ClearStage();
}

void ContestPhotoFactoryView::DressAnew(RezeZedi::LumoRoleDress& dress) {
  // Hardly two of them exclude each other: hat would come to scarf, and glasses to both.
  dress.RemoveDressItem(dress.GetDressIdsByCategory("accessories"));
  dress.AddDressItem(RezeZedi::IdsOf(dress.DressHolder()->GetRandomSuitItemHolders(false)));
}

void ContestPhotoFactoryView::DressAsPlayer(RezeZedi::LumoRoleEntity& role) {
  if (roleControl->CurRole) {
    role.Dress()->RemoveDressItem(role.Dress()->GetAllNonMainItemIds());
    role.Dress()->AddDressItem(roleControl->CurRole->Dress()->GetAllDressIds());
  }
  shapingRoleData->SetRoleData(role, shapingRoleData->OwnLook());
}

void ContestPhotoFactoryView::LoadStage(ContestStageID id) {
  if (m_LastStageID == id) return;
  ClearStage();
  m_LastStageID = id;
  auto& stage = RezeZedi::LumoLoad::InstantiateOrCreate(contestData->getStageInfoByID(id)->sceneModelPath,
                                                        SceneParent.Get());
  stage.SetLayerOfAll(SceneParent->layer);
  stage.Visit([](Engine::Object& part) {
    if (part.name == ContestData::SceneLightCameraName) part.SetActive(false);
    return true;
  });
}

void ContestPhotoFactoryView::ClearStage() {
  for (auto& part : SceneParent->Children()) GetWorld().Destroy(*part);
  m_LastStageID = ContestStageID::None;
}

void ContestPhotoFactoryView::SetCameraPos(float place) {
  auto& camera = CameraPhoto->GetObject();
  camera.SetLocalPosition(glm::mix(ContestData::CameraFarPos, ContestData::CameraNearPos, place));
  camera.SetLocalAngles({11.56f, 180, 0});
}

}  // namespace Game
