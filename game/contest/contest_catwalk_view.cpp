/*
 * Runs the step in which three photos are taken and one is chosen. The camera moves in, and each
 * signal makes OnTakePhoto shoot, store the picture and let it fly to its small slot. The third
 * shot moves the contest on and starts EndShoot, which swaps the catwalk for the studio and brings
 * in the big photos. The count in shots closes the shooting, and isMoving keeps Choose shut until
 * the big ones have come.
 */
#include "game/contest/contest_catwalk_view.h"

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_catwalk_camera_control.h"
#include "game/contest/contest_scene_manager.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/capture/lm_shot.h"
#include "shell/toolkit/lumo_wait.h"

namespace Game {

LUMO_CLASS(ContestCatwalkView);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Engine::Ease;

namespace {
constexpr int photoCount = 3;
}  // namespace

void ContestCatwalkView::AddListeners() {
  ContestStepView::AddListeners();
  contestData->signalTakePhoto.AddListener(this, &ContestCatwalkView::OnTakePhoto);
}

void ContestCatwalkView::BeginStep() {
  for (int i = 0; i < photoCount; ++i)
    Contest().Buttons().On("btnSelectPhoto" + std::to_string(i + 1), [this, i] { Choose(i); });

  constexpr double seconds = 2;
  auto& camera = Contest().MainCamera().GetObject();
  camera.SetLocalPosition({0, 2.29f, 8.2f});
  camera.SetLocalAngles({10, 180, 0});
  Tweens::MoveLocal(camera, ContestData::CameraFarPos, seconds).Ease(Ease::OutQuad);
  Tweens::RotateLocal(camera, {11.56f, 180, 0}, seconds).Ease(Ease::OutQuad);
  // The drift waits for the end of the move in, as both would move the same camera.
  StartRoutine(RezeZedi::LumoWait::WaitForTime(seconds, [this, &camera] {
    // After the third photo a drift must not start any more: EndShoot removes it only once, and
    // one added later would stay.
    if (shots == photoCount || !Contest().Lumo()) return;
    camera.GetOrAdd<ContestCatwalkCameraControl>().neck = Contest().Lumo()->Body()->GetBone(LumoRoleBoneID::Body);
  }));
}

void ContestCatwalkView::OnUpdate() {
  const auto screen = Engine::Rect::Of(GetObject())->Size();
  const bool isUpright = screen.y > screen.x;
  // It begins as false, so a wide screen keeps the layout it came with until it is first turned
  // upright.
  if (std::exchange(wasUpright, isUpright) != isUpright) PlacePhotos(isUpright);
  // Between the title and the way on.
  const auto room = (screen - glm::vec2(0, 330)) / photos->Size();
  // The smaller ratio, so that both directions fit. A screen of 1366 by 1024 leaves 1366 by 694;
  // over 1020 by 342 that is about 1.34 and 2.03, and 1.34 is taken.
  photos->GetObject().SetLocalScale(glm::vec3(std::min(room.x, room.y)));
}

void ContestCatwalkView::PlacePhotos(bool isUpright) {
  // Two above one are larger than three side by side.
  constexpr glm::vec3 row[]{{-336, 0, 0}, {0, 0, 0}, {336, 0, 0}}, pile[]{{-168, 186, 0}, {168, 186, 0}, {0, -186, 0}};
  photos->SetSize(isUpright ? glm::vec2(684, 714) : glm::vec2(1020, 342));
  for (int i = 0; i < photoCount; ++i) {
    auto& photo = m_BigPhotos[i]->GetObject();
    // One that still flies has arrived.
    Tweens::CancelAll(photo);
    // A cancelled flight leaves a photo half grown and on its way, so size and place are both set
    // outright.
    photo.SetLocalScale(glm::vec3(1));
    photo.SetLocalPosition((isUpright ? pile : row)[i]);
  }
}

void ContestCatwalkView::OnTakePhoto() {
  if (shots == photoCount) return;
  // The slot is found by the old count, from 0. From here on shots is the number of this photo,
  // from 1.
  auto& slot = *m_SmallPhotos[shots++];
  auto& light = contestData->SceneLightCamera;
  // Dark only while the picture is taken; it comes on again even if no photo came of it.
  if (light) light->SetActive(false);
  auto photo = LMShot::GetScreenShotWithWidth(ContestData::PHOTO_SHOOT_W, &Contest().MainCamera());
  if (light) light->SetActive(true);
  if (photo) photo->ForgetPixels();
  contestData->playerPhotoDict[shots] = photo;
  RezeZedi::LumoLoad::Instantiate("Effect/contest_effect_photo", &GetObject());
  slot.GetObject().SetActive(true);
  slot.Show(photo);
  FlyIn(slot.GetObject());
  contestData->signalCatwalkShotPhoto.Dispatch(shots);
  // The first shot adds 0 to Selfie_snap_1 and the third adds 2, so the three steps must follow
  // one another in the enum.
  GameDDNAFlowStepData::LunchDDNA(
      static_cast<GameDDNAStepType>(static_cast<int>(GameDDNAStepType::Selfie_snap_1) + shots - 1));
  if (shots < photoCount) return;
  takePhotoButton->SetActive(false);
  Contest().OnNextStep();
  StartRoutine(EndShoot());
}

void ContestCatwalkView::FlyIn(Engine::Object& slot) {
  RezeZedi::LumoAudio::PlayOnTarget(slot, LumoAudioID::Button_Click_04);
  // From the edge, wherever that is by then.
  auto& rect = *Engine::Rect::Of(slot);
  const auto home = rect.AnchoredPosition();
  // With a scale of 0.2 the photo appears at 0.6, swells to 0.8, falls back to 0.6, and then flies
  // home while it shrinks to 0.2, 1.1 seconds in all.
  const float small = slot.LocalScale().x;
  slot.SetPosition(GetObject().Position());
  slot.SetLocalScale(glm::vec3(small * 3));
  Tweens::Scale(slot, small * 4, 0.3);
  Tweens::Scale(slot, small * 3, 0.3).Delay(0.3);
  Tweens::Property(rect, &Engine::Rect::AnchoredPosition, &Engine::Rect::SetAnchoredPosition, home, 0.5).Delay(0.6);
  Tweens::Scale(slot, small, 0.5).Delay(0.6);
  // Turned by a number, since 0 and 360 degrees are the same rotation and a tween between
  // rotations would have no way to go.
  Tweens::Value(&slot, 0, 360, 0.5, [&slot](float angle) { slot.SetLocalAngles({0, 0, angle}); }).Delay(0.6);
}

Routine ContestCatwalkView::EndShoot() {
  // Long enough for the last photo, whose flight takes 1.1 seconds.
  co_yield Engine::Seconds(2);
  auto& camera = Contest().MainCamera().GetObject();
  // Both must go: the component would keep turning the camera, and its tween would keep moving it.
  if (auto* drift = camera.Get<ContestCatwalkCameraControl>()) GetWorld().Destroy(*drift);
  Tweens::CancelAll(camera);
  CatwalkParent->SetActive(false);
  Contest().ShowRoom("studio");
  for (int i = 0; i < photoCount; ++i) {
    auto& big = m_BigPhotos[i]->GetObject();
    auto& small = m_SmallPhotos[i]->GetObject();
    big.SetActive(true);
    big.GetInChildren<ContestPhoto>(true)->Show(m_SmallPhotos[i]->Photo());
    // Read before the photo is put on its small one, as this is where it has to fly. PlacePhotos
    // may have changed it during the shooting.
    const auto home = big.LocalPosition();
    big.SetPosition(small.Position());
    big.SetLocalScale(glm::vec3(0.5f));
    small.SetActive(false);
    Tweens::MoveLocal(big, home, 0.4).Ease(Ease::OutQuad);
    Tweens::Scale(big, 1, 0.4);
    co_yield Engine::Seconds(0.4);
  }
  isMoving = false;
  _textTitle->GetObject().Parent()->SetActive(true);
  _textTitle->SetKey("txt_covershoot_select_photo");
  // So that the next step opens at once.
  contestData->StepFilterSticker =
      RezeZedi::LumoLoad::Instantiate("UIPrefabs/Prefab_FilterSticker", GetObject().Parent(), Engine::Keep::Local);
  co_yield Engine::Seconds(2.5);
  // The next button is switched on by the first choice, so whoever has chosen needs no hint.
  if (m_btnNext->IsActive()) co_return;
  for (auto& photo : m_BigPhotos) {
    guideManagers.push_back(*LMGuideManager::Create(photo->GetObject().Parent()));
    guideManagers.back()->ShowHandClick(photo->GetObject());
  }
}

// Buttons count from 0 and shots from 1: photo 1 marks the second button and puts shot 2 at number
// 0, where the chosen one is kept. The shot also stays at its own number.
void ContestCatwalkView::Select(int photo, const std::vector<Ref<RezeZedi::LumoUISelectableButton>>& buttons,
                                ContestData& contest) {
  for (int i = 0; i < std::ssize(buttons); ++i) buttons[i]->SetSelected(i == photo);
  contest.playerPhotoDict[0] = contest.playerPhotoDict[photo + 1];
}

void ContestCatwalkView::Choose(int photo) {
  if (isMoving) return;
  Select(photo, m_BigPhotos, *contestData);
  for (auto& guide : guideManagers) guide->HideHandClick();
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_photo_select);
  // Only the first choice brings the next button and its hint; later ones just change the photo.
  if (m_btnNext->IsActive()) return;
  m_btnNext->SetActive(true);
  LMGuideManager::Create(m_btnNext->Parent())->ShowHandClick(*nextTip);
}

}  // namespace Game
