#include "game/town/game_map_scene_manager.h"

#include <algorithm>

#include "engine/animate/clip_player.h"
#include "engine/base/spare_time.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "game/data/game_record_state_model.h"
#include "game/guides/guide_key.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "game/town/diy_request_system.h"
#include "game/town/intro_idea_popup.h"
#include "game/town/intro_transition_view.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/ids/scene_id.h"
#include "shell/scenes/scene_signals.h"
#include "shell/state/lumo_global_data.h"

LUMO_CLASS(GameMapSceneManager);

using Engine::Ease;
using Engine::Seconds;
using Game::LumoSceneID;
using Game::LumoUIButtonID;
using Game::MapHouse;
using Game::DDNA::GameDDNAFlowStepData;
using Game::DDNA::GameDDNAStepType;
using Game::DIY::Request::DIYRequestSystem;
using Quarvel::IModalMaskType;
using RezeZedi::LumoMainController;
using RezeZedi::LumoUINormalButton;

void GameMapSceneManager::AddListeners() {
  GameGenericSceneBase::AddListeners();
  requestSystemFinished->AddListener(this, &GameMapSceneManager::OnRequestSystemProcessFinish);
  updateAvatarImage->AddListener(this, &GameMapSceneManager::UpdateAvatarImage);
  orderShown->AddListener(this, [this](auto&) { FollowOrderPanel(true); });
  orderHidden->AddListener(this, [this](auto&) { FollowOrderPanel(false); });
}

void GameMapSceneManager::initCharacter() {
  GameGenericSceneBase::initCharacter();
  if (CurRole()) mapRoleControl->Init(*CurRole());
  UpdateAvatarImage();
}

void GameMapSceneManager::cleanCharacter() {
  mapRoleControl->CleanRole();
  GameGenericSceneBase::cleanCharacter();
}

void GameMapSceneManager::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On("btnMapSettings", [this] { ShowSettings(); });
  buttons.On(LumoUIButtonID::Map_DailyBonus,
             [] { LumoMainController::ShowPopup("GamePopups/DailyBonus", IModalMaskType::Masked); });
  buttons.On("Rank", [] { LumoMainController::ShowPopup("RankPopup"); });
  buttons.On("Profile", [] { LumoMainController::ShowPopup("ProfilePopup"); });
  for (auto& house : Game::mapHouses)
    buttons.On(std::string(house.key), [&](LumoUINormalButton& button) { Enter(house, button); });
  MapUpdateRank();

  if (CurRole() && !gameRecordStateModel->KnowsStory()) story = IntroManager::Create();
  menu->SetActive(!story);
}

void GameMapSceneManager::PlayStart() {
  GameGenericSceneBase::PlayStart();
  requestSystemStartup->Dispatch();
  if (story) {
    StartRoutine(PlayIntro());
    return;
  }
  if (gameRecordStateModel->IsIntroFinished()) signs->Show();
}

void GameMapSceneManager::PlayEnd() {
  GameGenericSceneBase::PlayEnd();
  modalityManager->CloseAllModals();
}

Routine GameMapSceneManager::PlayIntro() {
  // She is seen from near first, and the painted town grows with her.
  constexpr float nearest = 0.5f;
  const glm::vec3 waist = mapRoleControl->GetObject().ToWorld({0, 0.9f, 0}), home = camera->GetObject().Position();
  const auto look = [this, waist, home](float away) {
    camera->GetObject().SetPosition(glm::mix(waist, home, away));
    town->SetLocalScale(glm::vec3(1 / away));
  };

  // Whoever taps her way through it would be in some house before she has seen the town.
  LumoMainController::SetTouchEnable(*this, false);
  co_yield story->Play();
  auto* curtain = IntroTransitionView::Create(*storyRoot);
  co_yield curtain->PlayIn();
  GetWorld().Destroy(story->GetObject());
  camera->SetEnabled(false);
  look(nearest);
  mapRoleControl->Arrive();
  co_yield curtain->PlayOut();
  GetWorld().Destroy(curtain->GetObject());
  co_yield Seconds(1);
  IntroIdeaPopup::Create(*thought);
  co_yield Seconds(1);
  auto drawingBack = Tweens::Value(GetObject(), nearest, 1, 1, look).Ease(Ease::InSine);
  co_yield drawingBack;
  camera->SetEnabled(true);
  menu->SetActive(true);
  LumoMainController::SetTouchEnable(*this, true);
  gameRecordStateModel->SetGuideFinished(GuideKey::Map_Story);
  if (!std::exchange(GlobalData->m_GamePlayIsStarted, true)) sessionStart->Dispatch();
  PlayFTUEGuide();
}

void GameMapSceneManager::PlayFTUEGuide() {
  // The followers may have been quicker.
  if (guidedHouse) return;
  auto& record = *gameRecordStateModel;
  if (record.IsFTUEFinished()) {
    if (record.IsRegisterNotifications()) return;
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Notification_request);
    record.SetIsRegisterNotifications(true);
    LumoMainController::PluginManager()->RegisterNotifications();
    return;
  }
  // Whoever has seen the story in other ways knows the workshop.
  if (record.GameFlowStep() == 0 && record.IsIntroFinished()) return;
  if (const auto* house = Game::GuidedHouse(record.GameFlowStep()); house && PointAt(house->key)) guidedHouse = house;
  if (record.GameFlowStep() == 4) {
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Mission_start);
    StartRoutine(ShowGuideOrder());
  }
  if (record.GameFlowStep() == 5) record.SetIsFTUEFinished(true);
}

bool GameMapSceneManager::PointAt(std::string_view buttonKey) {
  const auto buttons = GetWorld().FindAll<LumoUINormalButton>();
  const auto button = std::ranges::find(buttons, buttonKey, &LumoUINormalButton::FindKey);
  if (button == buttons.end()) return false;
  if (!guide) guide = LMGuideManager::Create();
  const auto& target = (*button)->GetObject();
  const auto* tip = target.Find("Tip");
  if (!isOrderPanelShowing) guide->ShowTouch(guide->Over(target));
  guide->ShowHandClick(tip ? *tip : target);
  return true;
}

Routine GameMapSceneManager::ShowGuideOrder(double delay) {
  if (delay > 0) co_yield Seconds(delay);
  // The follower may take a while; the hand slides in with the face.
  while (!isOrderPanelShowing) {
    PointAt("DIY_Request_Avatar");
    co_yield Engine::NextFrame();
  }
}

void GameMapSceneManager::FollowOrderPanel(bool opens) {
  isOrderPanelShowing = opens;
  // The town doesn't light up between two orders.
  missionMask->SetActive(opens || GetObject().Get<DIYRequestSystem>()->IsSwitching());
  if (gameRecordStateModel->IsFTUEFinished()) return;
  if (guide) guide->Stop();
  // She may be on her way to sew it.
  StartRoutine(opens ? ShowGuideOrderStart() : ShowGuideOrder(1));
}

Routine GameMapSceneManager::ShowGuideOrderStart() {
  // Its panel grows first.
  co_yield Seconds(1);
  if (isOrderPanelShowing) PointAt("DIY_Request_Content_Go");
}

void GameMapSceneManager::OnButtonClick(LumoUINormalButton& button) {
  if (hearsButtons) GameGenericSceneBase::OnButtonClick(button);
}

void GameMapSceneManager::Enter(const MapHouse& house, LumoUINormalButton& button) {
  if (auto* bounce = button.Get<Engine::ClipPlayer>()) {
    bounce->Stop();
    bounce->Play();
  }
  const bool isLed = guidedHouse == &house;
  if (isLed) guide->Stop();
  // A sign has said what will be sewn, the door leads on to the same; the first garment is a T-shirt.
  using Game::DIY::DIYSceneType;
  auto& garment = DIYConfigData->CurrSceneType;
  if (isLed || garment == DIYSceneType::None) garment = DIYSceneType::Top;
  mapRoleControl->StandStill();
  // Her way to the wardrobe is told as well when she finds it by herself.
  if (!isLed && house.scene == LumoSceneID::DressupDesigner) GameDDNAFlowStepData::LunchDDNA(house.told);
  Game::DDNA::GameDDNASceneDataBase::EnterInfo(isLed ? "FromMapFTUE" : "FromMapBubble", isLed);
  Game::DDNA::GameDDNASceneExitData::LunchDDNA("Map");
  LumoMainController::EnterScene(house.scene);
  if (isLed) GameDDNAFlowStepData::LunchDDNA(house.told);
}

void GameMapSceneManager::OnRequestSystemProcessFinish() {
  const bool isArriving = !std::exchange(hearsButtons, true);
  // Nothing lies over the story; the ranking waits for her next visit.
  if (story) return;
  MapUpdateRank();
  if (gldControl->LeaderboardUnit().ShouldShowRanking) LumoMainController::ShowPopup("RankPopup");
  else OnPopupClose("RankPopup");
  if (!gameRecordStateModel->IsFTUEFinished() && gameRecordStateModel->GameFlowStep() == 1)
    gameRecordStateModel->SetGameFlowStep(2);
  // A new film lay over the town until now, and no hand points through it.
  if (isArriving) PlayFTUEGuide();
}

void GameMapSceneManager::OnPopupClose(const std::string& key) {
  // Gifts bring likes, too.
  MapUpdateRank();
  if (key == "RankPopup") StartRoutine(ShowRateUs());
}

Routine GameMapSceneManager::ShowRateUs() {
  if (!gldControl->StatisticsUnit().IsFlagCompleted(Game::GLD::GLDStatisticsFlagType::CompleteRequest)) co_return;
  co_yield Seconds(0.2);
  co_yield Engine::Until([] { return !LumoMainController::IsPopupShowing(); });
  // It isn't lost on somebody who has gone on to something else: there is a next visit.
  const bool isElsewhere = !LumoMainController::TouchEnable() || GetObject().Get<DIYRequestSystem>()->IsCoveringTown();
  if (isElsewhere || gameRecordStateModel->IsGameShowedRateUs()) co_return;
  gameRecordStateModel->SetIsGameShowedRateUs(true);
  LumoMainController::ShowPopup("Panel_RateUSPop");
}

void GameMapSceneManager::MapUpdateRank() {
  const auto& ranking = gldControl->LeaderboardUnit();
  rankingText->words = fmt::format("{}/{}", ranking.mainRoleRankData().Ranking, ranking.RankRoleTotalCount());
}

Routine GameMapSceneManager::TakeCharacterAvatarImage() {
  // Her clothes are on when the first picture is drawn. What is drawn for the first time takes its time before this.
  do {
    co_yield Engine::EndOfFrame();
  } while (Engine::SpareTime::IsLimited());
  std::shared_ptr<Engine::Texture> portrait;
  co_yield avatarCamera->TakePortrait(portrait);
  avatarImage->sprite = Engine::Sprite::Of(portrait);
  co_yield Game::GameAvatarCamera::Save(portrait);
  sceneInitFinished->Dispatch(true);
}
