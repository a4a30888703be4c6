/*
 * Makes photos for the vote out of the player's sight. A signal starts a routine that poses one
 * temporary role on stage after stage and adds each picture, with a random filter and random
 * stickers, to contestData. Progress goes back by signal, where 1 means that nothing more is to
 * come. The role and the stage are removed after the last photo.
 */
#include "game/contest/contest_photo_factory_view.h"

#include "engine/base/random.h"
#include "engine/world/world.h"
#include "game/contest/contest_animation_data.h"
#include "game/data/game_global_data.h"
#include "game/roles/catalogue/lumo_role_dress_holder.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/capture/lm_shot.h"

namespace Game {

LUMO_CLASS(ContestPhotoFactoryView);

using Engine::Random;

void ContestPhotoFactoryView::AddListeners() {
  GameView::AddListeners();
  contestData->signalPhotoFactoryCreatePhoto.AddListener(this, &ContestPhotoFactoryView::CreatePhotoHandler);
}

// The eight stages come once each before any is repeated: a count of 10 gives all eight and two
// drawn by lot from index 1 on, so DiyStudio is not drawn again. A count of zero or less gives an
// empty list.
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
  // A request during a running shoot is dropped; the progress of that shoot goes on.
  if (shooting.IsRunning()) return;
  // Only the missing photos are made: 10 wanted and 7 there leaves 3. The cast keeps the
  // difference signed, so having more than enough gives a negative count and not a huge one.
  stageIDList = ChooseStages(count - static_cast<int>(contestData->votePhotoTextureList.size()));
  // Whoever waits for the progress still hears that it is complete.
  if (stageIDList.empty()) return contestData->signalCreateFactoryPhotoProgress.Dispatch(1);
  m_CurRole = roleControl->CreateTempRole(GameGlobalData::heroineRoleId, "lumo_temp", RoleParent.Get());
  if (!m_CurRole) return contestData->signalCreateFactoryPhotoProgress.Dispatch(1);
  m_CurRole->Animation().SetAnimatorController("ContestAnimator");
  m_CurRole->Animation().m_AutoSwitchEanble = false;
  // An empty list tells OnTakePhoto to leave the clothes alone, so the player's outfit is put on
  // once here and stays for the whole shoot.
  rivals.clear();
  if (type == ContestPhotoFactoryType::Random)
    rivals = gldControl->LeaderboardUnit().GetRandomRoleConfigDatas(static_cast<int>(stageIDList.size()));
  else DressAsPlayer(*m_CurRole);
  shooting = StartRoutine(OnTakePhoto(pose));
}

// The pose is taken by value because the routine outlives the call that started it, and a
// reference could dangle after the first yield.
Routine ContestPhotoFactoryView::OnTakePhoto(std::string pose) {
  Random::Shared().Shuffle(stageIDList);
  const auto count = stageIDList.size();
  for (size_t taken = 0; taken < count; ++taken) {
    ContestRivalPhoto photo;
    auto& role = *m_CurRole;
    if (!rivals.empty()) {
      // Fewer rivals than photos are used in turn: three rivals and five photos give 0 1 2 0 1.
      const auto& rival = rivals[taken % rivals.size()];
      photo.RoleId = rival.RoleId;
      DressAnew(role, rival);
    }
    const auto known = ContestAnimationData::GetNPCAnimDataByName(pose);
    role.Animation().Play(known ? *known : ContestAnimationData::GetNPCRandomAnimData());
    LoadStage(stageIDList[taken]);
    // Comes after dressing, so that parts added by it are included.
    role.GetObject().SetLayerOfAll(RoleParent->layer);
    for (int frame = 0; frame < 2; ++frame) co_yield Engine::NextFrame();
    // The camera must stand before Shoot and FaceOf, as both look through it. No yield lies
    // between them, so the face is measured in the pose that was photographed.
    SetCameraPos(Random::Shared().Real(0.1f, 0.95f));
    photo.picture = Shoot();
    photo.filter = ContestData::getRandomFilterType();
    photo.stickers = ContestData::getRandomStickerSaveInfos(FaceOf(role));
    contestData->votePhotoTextureList.push_back(std::move(photo));
    co_yield Engine::EndOfFrame();
    // Counts this shoot alone: with four photos to take it sends 0.25, 0.5, 0.75 and 1.
    contestData->signalCreateFactoryPhotoProgress.Dispatch(static_cast<float>(taken + 1) / static_cast<float>(count));
  }
  GetWorld().Destroy(m_CurRole->GetObject());
  ClearStage();
}

std::shared_ptr<Engine::Texture> ContestPhotoFactoryView::Shoot() {
  // Ten of them are kept.
  constexpr float scale = 0.5f;
  constexpr int samples = 4;
  auto photo = RezeZedi::LumoShot::CaptureScreen(LMShot::MiddleOfScreen(ContestData::PHOTO_SHOOT_W), CameraPhoto.Get(),
                                                 scale, Engine::PixelFormat::Rgb24, samples);
  photo->ForgetPixels();
  return photo;
}

// Takes a point 0.1 above the head bone, moves the origin to the middle of the photo and scales by
// height. In a cut 768 high, a point 192 above the middle ends up at 192 * 316 / 768 = 79.
glm::vec2 ContestPhotoFactoryView::FaceOf(RezeZedi::LumoRoleEntity& role) const {
  const auto face = role.Body()->GetBone(LumoRoleBoneID::Head)->Position() + glm::vec3(0, 0.1f, 0);
  const auto [corner, size] = LMShot::MiddleOfScreen(ContestData::PHOTO_SHOOT_W);
  return (glm::vec2(CameraPhoto->WorldToScreen(face)) - corner - size / 2.0f) * ContestData::photoSize.y / size.y;
}

// The random suit goes on first and the rival's own wear last, after the clothes of the photo
// before are off.
void ContestPhotoFactoryView::DressAnew(RezeZedi::LumoRoleEntity& role,
                                        const GLD::GLDLeaderboardRoleConfigData& rival) {
  auto& dress = *role.Dress();
  dress.RemoveDressItem(dress.GetAllNonMainItemIds());
  dress.AddDressItem(RezeZedi::IdsOf(dress.DressHolder()->GetRandomSuitItemHolders(false)));
  dress.AddDressItem(rival.Wears);
  shapingRoleData->SetRoleData(role, rival.Look);
}

void ContestPhotoFactoryView::DressAsPlayer(RezeZedi::LumoRoleEntity& role) {
  // Without a current role the temporary one keeps the clothes it was made with and gets only the
  // look.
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
  // The result is used without a check, so the id has to be one of a built stage; ChooseStages
  // picks from a fixed list.
  auto& stage =
      RezeZedi::LumoLoad::InstantiateOrCreate(contestData->getStageInfoByID(id)->sceneModelPath, SceneParent.Get());
  stage.SetLayerOfAll(SceneParent->layer);
  stage.Visit([](Engine::Object& part) {
    if (part.name == ContestData::SceneLightCameraName) part.SetActive(false);
    return true;
  });
}

// Forgetting the id matters as much as destroying the parts: otherwise LoadStage would take the
// same stage for loaded and leave the scene empty.
void ContestPhotoFactoryView::ClearStage() {
  for (auto& part : SceneParent->Children()) GetWorld().Destroy(*part);
  m_LastStageID = ContestStageID::None;
}

// 0 is the far end and 1 the near one; 0.5 puts the camera at a height of 1.505 and a depth of
// 2.17.
void ContestPhotoFactoryView::SetCameraPos(float place) {
  auto& camera = CameraPhoto->GetObject();
  camera.SetLocalPosition(glm::mix(ContestData::CameraFarPos, ContestData::CameraNearPos, place));
  camera.SetLocalAngles({11.56f, 180, 0});
}

}  // namespace Game
