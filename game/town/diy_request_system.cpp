/*
 * Runs the map's orders and the film page from two signals and the button clicks. Startup tidies
 * old orders, sets off the wait for a new one and either reports at once that it is finished or
 * opens the film page, which reports when it closes. An order goes from an avatar to a panel and
 * on to the workshop; on the film page its result comes before the film's status. _currContentData
 * carries the order between these steps, and _isPanelProcessing keeps the film page and new orders
 * back while something lies over the town.
 */
#include "game/town/diy_request_system.h"

#include "engine/base/random.h"
#include "engine/world/world.h"
#include "framework/util/qv_preferences.h"
#include "game/analytics/game_ddna.h"
#include "game/feed/films/diy_video_likes.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestSystem);

using DDNA::GameDDNASceneDataBase;
using DDNA::GameDDNASceneExitData;
using Engine::Random;
using Video::DIYVideoUICommentLevel;

namespace {

constexpr size_t CONTENT_MAX_COUNT = 3;

// The film page counts as a scene of its own: opening it enters Video, and closing it enters Map
// again.
void CountEntry(GameRecordStateModel& record, LumoSceneID scene) {
  record.AddOneSceneEnter(DDNA::DDNADefine::DDNASceneName(scene));
  DDNA::GameDDNASceneEnterData::LunchDDNA(scene);
}

}  // namespace

void DIYRequestSystem::AddListeners() {
  GameView::AddListeners();
  // By then her new portrait is there, which the page shows.
  SceneInitFinishSignal->AddListener(this, [this](bool) { PrepareFilm(); });
  RequestSystemStartupSignal->AddListener(this, &DIYRequestSystem::Startup);
  ButtonClickSignal->AddListener(this, &DIYRequestSystem::OnButtonClick);
}

void DIYRequestSystem::PrepareFilm() {
  // ShowVideoPopup reuses the page made here. Until it is closed, SwitchContentPanel opens no
  // order.
  if (_videoPopup || !VideoRecordData->CurrVideoData) return;
  CreateVideoPopup();
  if (_videoPopup) _videoPopup->Lay();
}

void DIYRequestSystem::Startup() {
  const bool hasCurrVideo = VideoRecordData->CurrVideoData != nullptr;
  // With a film waiting, the order it was sewn for has to stay, because ShowRequestResult still
  // needs it.
  if (!hasCurrVideo) {
    RequestData->ProcessingContentId = -1;
    RemoveObsolete();
  }
  StartRoutine(WaitForContent());
  if (!hasCurrVideo) return RequestSystemProcessFinishSignal->Dispatch();
  GameDDNASceneDataBase::EnterInfo("FromMapAuto", false);
  GameDDNASceneExitData::LunchDDNA("Map");
  ShowVideoPopup();
}

void DIYRequestSystem::RemoveObsolete() {
  // The ids are gathered first, since removing an order inside the loop would change the list
  // being walked. One signal then tells of all removals together.
  std::vector<int> ids;
  for (auto& order : RequestData->ContentDatas) {
    // The game was ended before the result.
    if (order.isFinish && std::ranges::all_of(order.StepDatas, &DIYRequestContentStepData::IsFinished))
      GLDControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::CompleteRequest);
    if (order.isFinish || !GLDControl->MissionUnit().CanBeSewn(order)) ids.push_back(order.Id);
  }
  for (int id : ids) RequestData->RemoveContentData(id);
  if (!ids.empty()) ContentAmountChangedSignal->Dispatch();
}

Routine DIYRequestSystem::WaitForContent() {
  if (!RecordStateModel->IsFTUEFinished()) {
    // During the tutorial an order comes without delay, but only past step 3 and if there is none
    // yet.
    if (RequestData->ContentDatas.empty() && RecordStateModel->GameFlowStep() > 3) GenerateContent();
    co_return;
  }
  double left = Random::Shared().Real(_contentGenerateDelayTime.From, _contentGenerateDelayTime.To);
  while (left > 0) {
    co_yield Engine::NextFrame();
    // The wait stands still while a panel or the film page is open. A delay of 1.5 with a panel
    // open for 10 ends after 11.5.
    if (!_isPanelProcessing) left -= GetWorld().clock.Delta();
  }
  GenerateContent();
}

std::vector<std::string> DIYRequestSystem::WaitingFollowerIds() const {
  std::vector<std::string> ids;
  for (auto& follower : ConfigData->FollowerDatas)
    if (std::ranges::find(RequestData->ContentDatas, follower.Id, &DIYRequestContentData::FollowerId) ==
        RequestData->ContentDatas.end())
      ids.push_back(follower.Id);
  return ids;
}

void DIYRequestSystem::GenerateContent() {
  if (RequestData->ContentDatas.size() >= CONTENT_MAX_COUNT || ConfigData->FollowerDatas.empty()) return;
  // Followers without an order go first; once each has one, anybody may order again.
  const auto waiting = WaitingFollowerIds();
  const auto follower =
      waiting.empty() ? Random::Shared().Pick(ConfigData->FollowerDatas).Id : Random::Shared().Pick(waiting);
  const auto& missions = GLDControl->MissionUnit();
  // The id is used up even if the order is dropped on the next line, so ids can have gaps.
  auto order = missions.GenerateRequestContent(RequestData->NextContentId++, follower);
  if (!missions.CanBeSewn(order)) return;
  RequestData->AddContentData(std::move(order));
  ContentAmountChangedSignal->Dispatch();
}

void DIYRequestSystem::OnButtonClick(RezeZedi::LumoUINormalButton& button) {
  switch (button.ButtonID()) {
    case LumoUIButtonID::Map_Btn_Video:
      // Checked before the analytics calls, so that a click without effect isn't recorded as
      // leaving the map.
      if (_isPanelProcessing) return;
      GameDDNASceneDataBase::EnterInfo("FromMapAudio", false);
      GameDDNASceneExitData::LunchDDNA("Map");
      return ShowVideoPopup();
    case LumoUIButtonID::Map_Btn_Order: return SwitchContentPanel(missions->First());
    case LumoUIButtonID::DIY_Request_Avatar:
      return SwitchContentPanel(dynamic_cast<DIYRequestFollowerAvatar*>(&button));
    case LumoUIButtonID::DIY_Request_Content_Go: return HideContentPanel([this] { GoToWorkshop(); });
    // Forgetting the order lets the same avatar open it again, which SwitchContentPanel would
    // otherwise take for the one already shown.
    case LumoUIButtonID::DIY_Request_Content_Close: return HideContentPanel([this] { _currContentData.reset(); });
    case LumoUIButtonID::DIY_VideoPost:
      DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Video_post);
      return PostCurrVideo();
    case LumoUIButtonID::DIY_VideoPopupClose: return CloseVideoPopup();
    default: return;
  }
}

// Takes null, which a button that is no avatar gives after the cast. The order already open is
// left alone, and another one is shown once the open panel has gone.
void DIYRequestSystem::SwitchContentPanel(DIYRequestFollowerAvatar* avatar) {
  if (!avatar || !avatar->ContentData() || _videoPopup) return;
  if (_currContentData && _currContentData->Id == avatar->ContentData()->Id) return;
  if (!_contentPanel) return ShowContentPanel(*avatar);
  _isSwitching = true;
  // The avatar may vanish while the old panel is hiding, so it is held by a Ref and checked before
  // use.
  HideContentPanel([this, next = Ref(*avatar)] {
    if (next) ShowContentPanel(*next);
  });
  _isSwitching = false;
}

void DIYRequestSystem::ShowContentPanel(DIYRequestFollowerAvatar& avatar) {
  _contentPanel = RezeZedi::LumoLoad::Instantiate<DIYRequestContentPanel>("request/content/diy_request_content_panel",
                                                                          _panelParent.Get(), Engine::Keep::Local);
  if (!_contentPanel) return;
  // Set after the panel has loaded, so that a failed load doesn't leave the town marked as
  // covered.
  _isPanelProcessing = true;
  _currContentData = avatar.ContentData();
  ContentShowSignal->Dispatch(*_currContentData);
  _contentPanel->Show(*_currContentData, avatar.GetObject().Position());
}

// Calls then after the panel is destroyed and the flag cleared, so then may open another panel or
// leave the scene. Without a panel it isn't called.
void DIYRequestSystem::HideContentPanel(std::function<void()> then) {
  if (!_contentPanel) return;
  const bool hides = _contentPanel->Hide([this, then = std::move(then)] {
    GetWorld().Destroy(_contentPanel->GetObject());
    _contentPanel = nullptr;
    _isPanelProcessing = false;
    then();
  });
  if (hides) ContentShowHideSignal->Dispatch(*_currContentData);
}

void DIYRequestSystem::GoToWorkshop() {
  if (!_currContentData) return;
  workshop->CurrSceneType = _currContentData->SceneType;
  // Remembers which order is being sewn while the player is in the workshop.
  RequestData->ProcessingContentId = _currContentData->Id;
  constexpr const char* known = "ISSTARTMISSION";
  const bool isFirst = !Quarvel::QVPreferences::HasKey(known);
  // The key is written at the first departure, so isFirst is true just once for these preferences.
  if (isFirst) Quarvel::QVPreferences::SetValue(known, 1);
  GameDDNASceneDataBase::EnterInfo("MissionPopup", isFirst);
  GameDDNASceneExitData::LunchDDNA("Map_MissionPopup");
  RezeZedi::LumoMainController::EnterScene(LumoSceneID::DIY);
}

void DIYRequestSystem::CreateVideoPopup() {
  _videoPopup = RezeZedi::LumoLoad::Instantiate<Video::DIYVideoUIPopup>(
      Video::DIYVideoConfigData::VIDEO_POPUP_ASSET_PATH, RezeZedi::LumoMainController::Canvas_UI(),
      Engine::Keep::Local);
}

void DIYRequestSystem::ShowVideoPopup() {
  if (_isPanelProcessing) return;
  if (!_videoPopup) CreateVideoPopup();
  // The map goes on whatever happens to the film.
  if (!_videoPopup) {
    // Without a page there is nothing to close later, so the film is dropped and the finish
    // reported here.
    VideoRecordData->CurrVideoData = nullptr;
    return RequestSystemProcessFinishSignal->Dispatch();
  }
  _isPanelProcessing = true;
  CountEntry(*RecordStateModel, LumoSceneID::Video);
  _videoPopup->Show([this] {
    const auto* order = RequestData->CurrContentData();
    if (order) ShowRequestResult(*order);
    else ShowVideoStatus();
  });
}

void DIYRequestSystem::ShowRequestResult(const DIYRequestContentData& order) {
  _currContentData = order;
  auto* panel = RezeZedi::LumoLoad::Instantiate<DIYRequestResultPanel>(
      "request/content/diy_request_result_panel", &_videoPopup->PanelCanvas(), Engine::Keep::Local);
  const auto then = [this, shown = Ref(panel)](int fulfilled) {
    if (shown) GetWorld().Destroy(shown->GetObject());
    FinishCurrContent(fulfilled);
    ShowVideoStatus();
  };
  // If the panel can't be loaded, the order is still closed, with 0 steps fulfilled, and the
  // status follows.
  if (panel) panel->Show(order, _videoPopup->CommentAreaWorldPos(), then);
  else then(0);
}

void DIYRequestSystem::FinishCurrContent(int stepCompleteCount) {
  if (!_currContentData) return;
  // Takes a copy out and empties the member: a second call returns early, and the order stays
  // readable after its removal below.
  const auto order = *std::exchange(_currContentData, std::nullopt);
  // With three steps, 3 fulfilled bring a good comment and the completion flag, while 2 bring a
  // bad comment. The order is removed either way.
  const bool allDone = stepCompleteCount >= static_cast<int>(order.StepDatas.size());
  const auto comment = VideoRecordData->GenerateContentCommentData(
      allDone ? DIYVideoUICommentLevel::Good : DIYVideoUICommentLevel::Bad, order.FollowerId);
  if (comment && VideoRecordData->CurrVideoData) {
    VideoRecordData->CurrVideoData->CommentDatas.push_back(*comment);
    _videoPopup->AddComment(*comment);
  }
  if (allDone) GLDControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::CompleteRequest);
  RequestData->ProcessingContentId = -1;
  RequestData->RemoveContentData(order.Id);
  ContentAmountChangedSignal->Dispatch();
}

void DIYRequestSystem::ShowVideoStatus() {
  const auto film = VideoRecordData->CurrVideoData;
  const bool isFirst = film && !film->IsStatusShowed;
  // The gold is announced only while the film's status has not been shown; without a film isFirst
  // is false.
  if (isFirst) goldUpdate->Dispatch(likes->Count(), false);
  _videoPopup->ShowStatus(isFirst);
}

void DIYRequestSystem::PostCurrVideo() {
  auto film = VideoRecordData->CurrVideoData;
  // CanLeavePage is asked before the film is marked, so a click that can't close the page doesn't
  // post it either.
  if (!film || film->IsPosted || !CanLeavePage()) return;
  film->IsPosted = true;
  // Saved before closing, because CloseVideoPopup lets go of the current film.
  VideoRecordData->Save();
  CloseVideoPopup();
}

bool DIYRequestSystem::CanLeavePage() const {
  return _videoPopup && _videoPopup->IsShowed() && !_videoPopup->IsInFullScreenMode();
}

void DIYRequestSystem::CloseVideoPopup() {
  if (!CanLeavePage()) return;
  // Emptied at once, so a second click during the closing fails in CanLeavePage. The town stays
  // covered until the callback has destroyed the page.
  auto popup = std::exchange(_videoPopup, nullptr);
  VideoRecordData->CurrVideoData = nullptr;
  popup->Close([this, popup] {
    if (popup) GetWorld().Destroy(popup->GetObject());
    _isPanelProcessing = false;
    GameDDNASceneDataBase::EnterInfo("CloseVideo", false);
    GameDDNASceneExitData::LunchDDNA("Video");
    CountEntry(*RecordStateModel, LumoSceneID::Map);
    RequestSystemProcessFinishSignal->Dispatch();
  });
}

}  // namespace Game::DIY::Request
