/*
 * Runs a contest as a chain of steps, each a screen that ChangeStep puts in place of the last. A
 * chosen stage leads to the catwalk, the buttons lead on through filter and stickers, and closing
 * pop-ups leads to the vote and, after the result, out of the scene. Two flags guard the way:
 * isLeaving stops delayed steps once she goes, and isVoted marks a contest that is already
 * committed. The screens share photos, stickers and the chosen stage through contestData, until
 * PlayEnd clears it.
 */
#include "game/contest/contest_scene_manager.h"

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/touch/input.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "framework/publishing/rate_us_service.h"
#include "game/analytics/game_ddna.h"
#include "game/contest/contest_bonus_panel.h"
#include "game/contest/contest_step_view.h"
#include "game/data/game_record_state_model.h"
#include "game/guides/guide_key.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/scenes/game_avatar_camera.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"
#include "shell/scenes/scene_signals.h"
#include "shell/toolkit/capture/lm_shot.h"
#include "shell/toolkit/lumo_transform_info.h"
#include "shell/toolkit/lumo_wait.h"

namespace Game {

LUMO_CLASS(ContestSceneManager);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Quarvel::IModalMaskType;
using RezeZedi::LumoMainController;
using RezeZedi::LumoWait;

void ContestSceneManager::AddListeners() {
  GameGenericSceneBase::AddListeners();
  contestData->signalSelectStage.AddListener(this, &ContestSceneManager::OnSelectStage);
}

// She is active while her animation and her phone are set up, and hidden again at the end;
// ChangeToCatWalk shows her. The phone hangs on the bone of her hand, so it follows her poses, and
// it takes her layer so that the two are drawn alike.
void ContestSceneManager::initCharacter() {
  GameGenericSceneBase::initCharacter();
  auto* lumo = CurRole();
  if (!lumo) return;
  lumo->GetObject().SetActive(true);
  auto& moves = lumo->Animation();
  moves.BeginScene("ContestAnimator",
                   std::make_shared<ContestAnimationData>(ContestAnimationData::AnimationType::ReadyUI));
  moves.m_OnPlayAnimation.AddListener(this, &ContestSceneManager::OnPose);
  phone->SetParent(lumo->Dress()->GetBone("Hand_R"), Engine::Keep::Local);
  phone->SetLayerOfAll(lumo->GetObject().layer);
  lumo->GetObject().SetActive(false);
}

void ContestSceneManager::cleanCharacter() {
  if (auto* lumo = CurRole()) {
    auto& moves = lumo->Animation();
    moves.EndScene();
    moves.m_OnPlayAnimation.RemoveListeners(this);
    // She goes on without it.
    GetWorld().Destroy(*phone);
  }
  GameGenericSceneBase::cleanCharacter();
}

void ContestSceneManager::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On("TakePhoto", [this](RezeZedi::LumoUINormalButton& button) {
    // A camera needs a moment for the next picture.
    button.handleClick = false;
    // Holds a reference that can be checked, as the screen with the button may be gone half a
    // second later.
    StartRoutine(LumoWait::WaitForTime(0.5, [button = Ref(button)] {
      if (button) button->handleClick = true;
    }));
    contestData->signalTakePhoto.Dispatch();
  });
  OnceThen("btnSelectPhotoNext", [this] {
    OnChangeToFilter();
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_photo_end);
  });
  OnceThen("btnFilterNext", [this] {
    // Filter and stickers share one screen, so the step is set and announced by hand. ChangeStep
    // would destroy that screen and build it anew.
    contestData->currentStep = ContestStep::Sticker;
    contestData->signalChangeStep.Dispatch(ContestStep::Sticker);
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_filter_end);
  });
  OnceThen("btnStickerNext", [this] {
    OnUploading();
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Selfie_sticker_end);
  });

  if (contestData->contestSaveData.isNeedResult) PhotographAwaited();

  // A second finger would press two buttons at once.
  hadMultiTouch = std::exchange(Engine::Input::multiTouch, false);
  // Has to be known before ChangeStep builds the stage cards, as they read it when they start.
  contestData->InFirstGuide = gameRecordStateModel->GetGuideEnable(GuideKey::Map_Contest);
  ChangeStep(ContestStep::SelectScene);
}

void ContestSceneManager::PhotographAwaited() {
  sceneInitFinished->Dispatch(false);
  // Listens before it asks, so that no progress is missed. The scene counts as unfinished until
  // the progress reaches 1.
  contestData->signalCreateFactoryPhotoProgress.AddListener(this, [this](float progress) {
    if (progress >= 1) sceneInitFinished->Dispatch(true);
  });
  contestData->signalPhotoFactoryCreatePhoto.Dispatch(2, ContestPhotoFactoryType::Random, "");
}

void ContestSceneManager::OnceThen(const char* key, std::function<void()> then) {
  buttons.On(key, [this, then](RezeZedi::LumoUINormalButton& button) {
    // The exchange lets the first press through and drops later ones. The step itself comes 0.3
    // seconds after it, unless she is leaving by then, and OnBackButtonClick looks at changing so
    // that she can't turn back in between.
    if (!std::exchange(button.handleClick, false)) return;
    if (auto* pulsing = button.Get<LumoUITweenScaleButton>()) pulsing->StopTweenScale();
    changing = StartRoutine(LumoWait::WaitForTime(0.3, [this, then] {
      if (isLeaving) return;
      OnNextStep();
      then();
    }));
  });
}

void ContestSceneManager::PlayStart() {
  GameGenericSceneBase::PlayStart();
  GlobalData->BackToSceneID = LumoSceneID::None;
  // She comes back from a styling room, to the stage that she had chosen.
  if (std::exchange(ContestData::InReady, false) && contestData->currentSelectStageInfo)
    OnSelectStage(*contestData->currentSelectStageInfo);
}

void ContestSceneManager::PlayEnd() {
  GameGenericSceneBase::PlayEnd();
  // Undoes what initUI set, as this switch belongs to the whole game and not to the scene.
  Engine::Input::multiTouch = hadMultiTouch;
  contestData->Clear();
}

void ContestSceneManager::ChangeStep(ContestStep step) {
  struct Screen {
    const char *screen, *room;
  };
  // The number of the step is the index, so the rows must keep the order of ContestStep. The
  // second word is the painted room; where it is empty, as on the catwalk, the stage itself is
  // seen.
  static constexpr Screen screens[]{{"", ""},
                                    {"Prefab_SelectTheme", "stage"},
                                    {"Prefab_Contest", ""},
                                    {"Prefab_FilterSticker", "studio"},
                                    {"Prefab_FilterSticker", "studio"},
                                    {"Prefab_Vote", "vote"},
                                    {"Prefab_Result", "result"}};
  contestData->currentStep = step;
  const auto& [screen, picture] = screens[static_cast<int>(step)];
  if (curStepTemplate) GetWorld().Destroy(*curStepTemplate);
  // A screen that waits in StepFilterSticker is taken over and the slot emptied; else the prefab
  // of the step is loaded.
  curStepTemplate = std::exchange(contestData->StepFilterSticker, nullptr);
  if (!curStepTemplate)
    curStepTemplate =
        RezeZedi::LumoLoad::Instantiate(std::string("UIPrefabs/") + screen, m_SceneUIPreant.Get(), Engine::Keep::Local);
  ShowRoom(picture);
  if (auto* view = curStepTemplate ? curStepTemplate->GetInChildren<ContestStepView>(true) : nullptr)
    view->Begin(*this);
}

void ContestSceneManager::ShowRoom(const std::string& picture) {
  // Room and main camera exclude each other: behind a painted room the camera is off, and without
  // one it is on.
  room->GetObject().SetActive(!picture.empty());
  mainCamera->SetEnabled(picture.empty());
  if (!picture.empty()) RezeZedi::LumoSprite::SetSprite(*room, picture);
}

void ContestSceneManager::OnSelectStage(const ContestStageInfo& stage) {
  // The address is kept and not a copy, so the stage info must live for as long as the contest
  // uses it.
  contestData->currentSelectStageInfo = &stage;
  auto* panel = LumoMainController::ShowPopup<ContestBonusPanel>("UIPrefabs/Panel_Bonus", IModalMaskType::Masked);
  if (!panel) return;
  panel->OnReady = [scene = Ref(*this)] {
    // The tools of those who make the game lead away from under it.
    if (!scene) return;
    scene->OnNextStep();
    scene->ChangeToCatWalk();
  };
}

void ContestSceneManager::ChangeToCatWalk() {
  gldControl->LeaderboardUnit().ResetRoleLastRankings();
  LoadStage();
  if (auto* lumo = CurRole()) {
    RezeZedi::LumoTransformInfo().ApplyToTransform(lumo->GetObject());
    lumo->GetObject().SetActive(true);
    contestAnimData = std::make_shared<ContestAnimationData>(ContestAnimationData::AnimationType::Game);
    // Her animation gets the same data that is kept here, so that OnChangeToFilter can mark it as
    // finished later.
    lumo->Animation().m_AniData = contestAnimData;
    lumo->Animation().SwitchAnimation();
  }
  ChangeStep(ContestStep::Catwalk);
}

void ContestSceneManager::LoadStage() {
  // What stood here goes first, or the new stage would stand in the old one.
  for (auto& part : SceneParent->Children()) GetWorld().Destroy(*part);
  auto& stage =
      RezeZedi::LumoLoad::InstantiateOrCreate(contestData->currentSelectStageInfo->sceneModelPath, SceneParent.Get());
  RezeZedi::LumoLoad::Instantiate("contest/hall", SceneParent.Get());
  stage.Visit([this](Engine::Object& part) {
    if (part.name == ContestData::SceneLightCameraName) contestData->SceneLightCamera = part;
    return true;
  });
}

void ContestSceneManager::OnPose(const LMAnimationData& pose) {
  const bool isHeld = ContestAnimationData::GetPhoneIndex(pose.AnimName) >= 0;
  // A quick change of pose would otherwise leave two tweens pulling at the scale, which goes to 1
  // when the phone is held and to 0 when not.
  Tweens::CancelAll(*phone);
  // The hand comes up first.
  Tweens::Scale(*phone, isHeld, 0.15).Delay(isHeld ? 0.15 : 0);
}

void ContestSceneManager::OnChangeToFilter() {
  if (contestAnimData) contestAnimData->isFinish = true;
  for (int shot = 1; shot <= 3; ++shot) {
    auto& photo = contestData->playerPhotoDict[shot];
    // The photo she goes on with lies under 0 and may also be one of the three, so it must not be
    // released with them. Reading a missing shot makes an empty entry, which the erase takes away
    // again.
    if (photo && photo != contestData->playerPhotoDict[0]) photo->Release();
    contestData->playerPhotoDict.erase(shot);
  }
  ChangeStep(ContestStep::ApplyFilter);
  // Nobody sees the stage any more.
  for (auto& part : SceneParent->Children()) GetWorld().Destroy(*part);
  OnPose({});
  StartRoutine(SnapshotRoleAvatar());
}

// When closing the question uses up the press, the base doesn't get it, so one press doesn't do
// two things.
bool ContestSceneManager::OnBackButtonPress() { return question.Close() || GameGenericSceneBase::OnBackButtonPress(); }

void ContestSceneManager::OnBackButtonClick() {
  // What she chose first holds.
  if (isLeaving || changing) return;
  // The exchange lets her leave once, and the reference covers an answer that comes after the
  // scene has gone.
  const auto leave = [scene = Ref(*this)] {
    if (scene && !std::exchange(scene->isLeaving, true)) scene->GameGenericSceneBase::OnBackButtonClick();
  };
  // Without photos there is nothing to lose, and after the vote the result is already committed,
  // so in both cases she goes unasked.
  if (contestData->playerPhotoDict.empty() || isVoted) return leave();
  question.Ask({"txt_contest_leave", "txt_diy_leave_go", "txt_contest_leave_stay"}, leave);
}

Routine ContestSceneManager::SnapshotRoleAvatar() {
  auto* lumo = CurRole();
  if (!lumo) co_return;
  auto& her = lumo->GetObject();
  lumo->Animation().Play(LMAnimationData{.AnimName = "photo_standby2", .normalizedTime = 0.5f});
  // Once nothing falls: a portrait takes a moment.
  co_yield Engine::Seconds(0.7);
  co_yield Engine::EndOfFrame();
  constexpr int alone = 9;
  const int layer = her.layer;
  her.SetLayerOfAll(alone);
  auto& camera = *RezeZedi::LumoLoad::Instantiate<GameAvatarCamera>("contest/avatar_camera", &her, Engine::Keep::Local);
  std::shared_ptr<Engine::Texture> portrait;
  // It is drawn with the first step.
  const auto taking = StartRoutine(camera.TakePortrait(portrait));
  // The drawing is over when StartRoutine returns, so the camera can go and she gets her layer
  // back at once. The portrait is passed by reference and lives in this routine, which therefore
  // waits for the taking to end before it saves.
  GetWorld().Destroy(camera.GetObject());
  her.SetLayerOfAll(layer);
  her.SetActive(false);
  co_yield taking;
  co_yield GameAvatarCamera::Save(portrait);
}

void ContestSceneManager::OnUploading() {
  // The step ends first, so the stickers are copied as the screen leaves them. From here
  // OnPopupClose leads on, once the uploading panel has closed.
  curStepTemplate->Get<ContestStepView>()->EndStep();
  contestData->contestSaveData.VIPStickerInfos = contestData->playerStickerSaveInfos;
  LumoMainController::ShowPopup("UIPrefabs/Panel_Uploading", IModalMaskType::Masked);
  constexpr int others = 10;
  contestData->signalPhotoFactoryCreatePhoto.Dispatch(others, ContestPhotoFactoryType::Random, "");
}

// Closing one pop-up opens the next or changes the step: uploading, preview, vote, and later
// ranking, stars, home. The preview and the ranking are tied to their step, so closing them at
// another time moves nothing.
void ContestSceneManager::OnPopupClose(const std::string& key) {
  if (isLeaving) return;
  if (key == "ContestUploading") LumoMainController::ShowPopup("UIPrefabs/Panel_Preview", IModalMaskType::Masked);
  if (key == "PanelPreview" && contestData->currentStep == ContestStep::Sticker) ChangeStep(ContestStep::Vote);
  if (key == "RankPopup" && contestData->currentStep == ContestStep::Result) AfterRanking();
  if (key == "RateUSPanel") EnterNextScene();
}

// The result shows two rivals, so two photos are kept before ChangeStep builds its screen.
void ContestSceneManager::EndVote() {
  StartRoutine(LumoWait::WaitForTime(0.3, [this] {
    if (isLeaving) return;
    OnNextStep();
    // The last pair goes on with her.
    contestData->KeepRivalPhotos(2);
    ChangeStep(ContestStep::Result);
  }));
}

void ContestSceneManager::OnFinishGame() {
  // A second call does nothing, so a contest is committed and saved once.
  if (std::exchange(isVoted, true)) return;
  question.Close();
  // Taken before the commit, since ContestResultView and AfterRanking still read it later.
  Result = gldControl->VoteUnit().CurrResultData();
  gldControl->VoteUnit().CommitContestResult();
  auto& saved = contestData->contestSaveData;
  const auto type = contestData->currentSelectStageInfo->type;
  // A normal or VIP stage that was played makes room for a random one of its type, which OnSave
  // then stores; for a free one no new stage is drawn.
  if (type == ContestStageType::Normal) saved.normalStageID = contestData->getRandomStageInfo(type).stageID;
  if (type == ContestStageType::VIP) saved.vipStageID = contestData->getRandomStageInfo(type).stageID;
  contestData->OnSave();
  if (contestData->InFirstGuide) gameRecordStateModel->SetGuideFinished(GuideKey::Map_Contest);
  if (gameRecordStateModel->GameFlowStep() == 3) gameRecordStateModel->SetGameFlowStep(4);
}

// She may be asked if the saved flag is set or she has won now, and the win sets that flag. The
// flag in contestData is used up by the first try, even when the service then says no. A second
// place without the saved flag leads straight on.
void ContestSceneManager::AfterRanking() {
  const bool wasAsked = gameRecordStateModel->IsGameShowedRateUs();
  const bool mayAsk = wasAsked || Result.Place == GLD::GLDVotePlace::First;
  if (mayAsk && !wasAsked) gameRecordStateModel->SetIsGameShowedRateUs(true);
  // She leaves once it has closed.
  if (mayAsk && !std::exchange(contestData->isShowedRateUS, true) && rateUsService->ShouldShowRateUs())
    LumoMainController::ShowPopup("Panel_RateUSPop");
  else EnterNextScene();
}

void ContestSceneManager::OnUpdate() {
  struct Photo {
    Engine::Key key;
    float size;
    const char* file;
  };
  static constexpr Photo photos[]{{Engine::Key::A, 100, "file_{0}.png"}, {Engine::Key::B, 200, "{0}.png"}};
  if (!Engine::Device::Facts().isDebugBuild) return;
  // Each key takes a square from the same corner, A with a side of 100 and B with 200. The game
  // time goes into the name, so that pictures from different moments don't replace each other.
  for (auto& [key, size, file] : photos) {
    if (!Engine::Input::WentDown(key)) continue;
    const auto photo = LMShot::GetScreenShotWithRect({{0, 0}, glm::vec2(size)}, LumoMainController::UICamera());
    Engine::Log::Error("{}", LMShot::SaveTexture(Engine::Format(file, GetWorld().clock.GameSeconds()), photo.get()));
  }
}

void ContestSceneManager::OnNextStep() { ++finishStepCount; }

void ContestSceneManager::EnterNextScene() {
  // The first call leaves and counts one more step; later ones end here.
  if (std::exchange(isLeaving, true)) return;
  OnNextStep();
  GameGenericSceneBase::EnterNextScene();
}

void ContestSceneManager::DDNASceneExit() {
  constexpr int steps = 7;
  // Names the step that she was in, one after those done and at most the seventh: with 2 done it
  // is Content_Step003, with 7 still Content_Step007.
  const auto name = Engine::Format("Content_Step{0:D3}", std::min(finishStepCount + 1, steps));
  DDNA::GameDDNASceneExitData::LunchDDNA(name, {finishStepCount, steps});
}

}  // namespace Game
