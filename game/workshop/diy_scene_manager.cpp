/*
 * Leads the player through the steps of making a garment, from the first choice to the finished
 * piece. The sequence is built from what is asked for and what the scene has; SwitchIn sets up a
 * step and the camera, and the routine Switch leaves one step and enters the next. Buttons, the
 * back key and the start all end in Switch, and isStepSwitching keeps a second one from beginning
 * meanwhile. Past the last step the garment is committed and the next scene follows; before the
 * first, the scene is left, after a question if work would be lost.
 */
#include "game/workshop/diy_scene_manager.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/draw/screen.h"
#include "engine/touch/input.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "framework/data/i_game_db.h"
#include "game/analytics/game_ddna.h"
#include "game/orders/diy_request_reminder.h"
#include "game/social/gld_control.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "game/workshop/camera/cutscene_control.h"
#include "game/workshop/diy_scene_target_group.h"
#include "game/workshop/diy_step_progress.h"
#include "game/workshop/ftue_guide_control.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneManager);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using RezeZedi::LumoMainController;

void DIYSceneManager::OnRegister() {
  GameGenericSceneBase::OnRegister();
  // One finger counts here, as nearly everywhere: a second would cut pieces off, and drop what the first one carries.

  if (configData->CurrSceneType == DIYSceneType::None) configData->CurrSceneType = _initSceneType;
  targetGroup->SetCurrSceneType(configData->CurrSceneType);
  if (!GetTargetItemParent())
    Engine::Log::Error("{}->InitSceneTargets: scene [{}] target NOT found!", Tag(),
                       Engine::NameOf(configData->CurrSceneType));
  BuildStepSequence();
  // Without an order the scene plays all the same; only the start and end of a mission go
  // unreported.
  const auto* order = requestData->CurrContentData();
  if (!order) return;
  std::vector<std::string> wishes;
  for (auto& step : order->StepDatas) wishes.push_back(step.ContentId);
  DDNA::GameDDNAMissionStartData::LunchDDNA(order->Id, wishes);
}

void DIYSceneManager::PlayEnd() {
  // Later the reminder may be gone, and with it what was used.
  if (const auto* order = requestData->CurrContentData())
    DDNA::GameDDNAMissionEndData::LunchDDNAFactory(isFinished, order->Id, requestReminder->GetContentUsage());
  GameGenericSceneBase::PlayEnd();
}

void DIYSceneManager::BuildStepSequence() {
  for (auto* step : GetObject().GetAllInChildren<DIYStepBase>()) {
    // Of two steps with the same type, only the first can be reached by it, though both are
    // registered.
    steps.emplace(step->Kind().StepType, step);
    step->RegisterStep(*this);
  }
  // First what orders and chance ask for, then what the scene always has.
  auto wanted = gldControl->MissionUnit().GenerateSceneStepSequence(requestData->CurrContentData());
  wanted.insert(wanted.end(), stepSequence.begin(), stepSequence.end());
  stepSequence.clear();
  // Keeps the first of each type, and only types that have a step here: Style, Cut and then Cut,
  // Sticker become Style, Cut, Sticker.
  for (auto step : wanted)
    if (steps.contains(step) && std::ranges::find(stepSequence, step) == stepSequence.end())
      stepSequence.push_back(step);
}

void DIYSceneManager::initCharacter() {
  GameGenericSceneBase::initCharacter();
  const auto* garments = configData->CurrSceneConfigData();
  if (!garments || garments->ItemDatas.empty())
    return Engine::Log::Error("{}->InitSceneTargets: scene config data NOT found!", Tag());
  if (!GetTargetItemParent()) return Engine::Log::Error("{}->InitDress: scene target NOT exist!", Tag());
  // The first garment in the scene's list is on the form until another is chosen.
  SetDressItemData(&garments->ItemDatas.front().second);
}

void DIYSceneManager::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On(LumoUIButtonID::DIY_StepNext, [this] { SwitchNextStep(); });
  buttons.On(LumoUIButtonID::DIY_StepPrev, [this] { SwitchPrevStep(); });
  buttons.On(LumoUIButtonID::DIY_StepCleanContent, [this] {
    if (currStep && !isStepSwitching) currStep->CleanContent();
  });
  if (!GetTargetItemParent()) return Engine::Log::Error("{}->InitCamera: scene target NOT exist!", Tag());
  // Whoever opens the workshop sees a garment at once.
  cutsceneControl->TargetCamera = sceneCamera;
  cameraControl->Camera = sceneCamera;
  // With no garment or no step, currStep stays empty, and PlayStart then starts nothing.
  if (!dressItemData || stepSequence.empty()) return;
  auto& first = *steps[stepSequence.front()];
  sceneCamera->GetObject().SetParent(targetGroup->GetPointTrans(first.Kind().CameraPoint), Engine::Keep::Nothing);
  // This only sets the step up. PlayStart runs Switch(0) later, which finds the index unchanged
  // and goes straight to entering it.
  SwitchIn(first, 0);
}

void DIYSceneManager::PlayStart() {
  GameGenericSceneBase::PlayStart();
  // The first order opens the whole game.
  if (gameRecordStateModel->GameFlowStep() == 4) {
    gameRecordStateModel->SetGameFlowStep(5);
    gameRecordStateModel->SetIsFTUEFinished(true);
  }
  if (!currStep) return;
  // Set by hand, as this way round SwitchStep has to lock out the buttons too.
  isStepSwitching = true;
  switching = StartRoutine(Switch(0));
}

void DIYSceneManager::SetDressItemData(const DIYItemData* garment) {
  // Choosing the same garment again must not open another record.
  if (dressItemData == garment) return;
  dressItemData = garment;
  targetGroup->UpdateDressIdByData(garment);
  if (garment) initRecord->Dispatch(configData->CurrSceneType, garment->Id);
}

void DIYSceneManager::SwitchPrevStep() {
  if (isStepSwitching) return;
  // Below 0 there is no step to return to, and the same question then stands before leaving the
  // scene.
  const int index = PrevStepIndex();
  // Whoever chooses anew begins with whole cloth.
  if (index >= 0 && stepSequence[index] != DIYStepType::Style) return SwitchStep(index);
  // The answer may come when the scene is gone, so it is held by a Ref and looked at first.
  AskToLose({"txt_diy_anew", "txt_diy_anew_go", "txt_diy_leave_stay"}, [this, index, scene = Ref(*this)] {
    if (scene) SwitchStep(index);
  });
}

// Passes over steps that are not to be visited on the way back. If the middle one of three is such
// a step, the last leads to 0; from 0 the result is -1.
int DIYSceneManager::PrevStepIndex() const {
  int index = currStepIndex - 1;
  while (index >= 0 && steps.at(stepSequence[index])->Kind().ShouldSkipBack) --index;
  return index;
}

void DIYSceneManager::SwitchStep(int index) {
  // Takes the lock and tests it in one go. Switch gives it back once the new step is entered, and
  // keeps it when the scene is left.
  if (!currStep || std::exchange(isStepSwitching, true)) return;
  ftueGuide->Dispatch(FTUEGuide::Next, false);
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  switching = StartRoutine(Switch(index));
}

// The index says what happens: the current one only enters its step, another one changes to it,
// one past the end finishes the garment, and a negative one leaves the scene.
Routine DIYSceneManager::Switch(int index) {
  prevButton->Hide();
  ShowNextButton(false);
  const int count = static_cast<int>(stepSequence.size());
  // Whoever goes back hasn't finished it, nor begins anew.
  const bool goesOn = index >= currStepIndex;
  if (index != currStepIndex) {
    // Here currStep is still the step that ends; further down, after the change, the same call
    // tells of the new one.
    if (goesOn) TellStep(currStep->Kind().StepType, false);
    const bool isDone = index >= count;
    // The picture is taken before ExitStep starts to clear anything away.
    if (isDone) CaptureCover();
    // It ends whatever a finger was doing, and then the list slides away.
    const auto leaving = StartRoutine(currStep->ExitStep());
    // The cover has filled this frame.
    if (isDone) co_yield Engine::NextFrame();
    // The exit is already under way beside this; it is waited for only after the work has been
    // handed on and, at the end, committed.
    endStepRecord->Dispatch();
    currStep->PushStep();
    // The game may be closed meanwhile.
    if (isDone) CommitGarment();
    co_yield leaving;
    // The scene is left; no further step begins.
    if (index < 0) co_return GameGenericSceneBase::OnBackButtonClick();
    if (isDone) co_return GameGenericSceneBase::EnterNextScene();

    auto& next = *steps[stepSequence[index]];
    auto switchIn = [this, &next, index] {
      // SwitchIn replaces currStep, so the old step has to be cleaned before it.
      currStep->CleanStep();
      SwitchIn(next, index);
    };
    const auto point = next.Kind().CameraPoint;
    // From the same camera point there is no way to travel, so the steps change at once; otherwise
    // the transition is given the change to carry out.
    if (point == currStep->Kind().CameraPoint) switchIn();
    else co_yield cutsceneControl->PlayTransition(targetGroup->GetPointTrans(point), "", switchIn);
  }
  if (goesOn) TellStep(currStep->Kind().StepType, true);
  startStepRecord->Dispatch(currStep->Kind().StepType);
  guide->ShowGuide(currStep->Kind().StepType);
  co_yield currStep->EnterStep();
  // At the first step, or where all earlier ones are passed over, there is nothing to go back to;
  // a new player doesn't get the button at all.
  if (PrevStepIndex() >= 0 && gameRecordStateModel->IsFTUEFinished()) prevButton->Show();
  isStepSwitching = false;
}

void DIYSceneManager::SwitchIn(DIYStepBase& step, int index) {
  // Set before all else, since ResetCameraPosition below asks currStep for its panel, its target
  // and its renderers.
  currStep = &step;
  currStepIndex = index;
  // Coming back to the first step counts as a new garment, so what was used so far is forgotten.
  if (index == 0) resetContentUsage->Dispatch();
  if (const auto* room = configData->GetBackgroundData(step.Kind().StepType))
    targetGroup->SwitchBackground(room->BgAssetPath);
  // Each step begins at the front, wherever the last one has turned the form.
  GetTargetItemParent()->SetLocalRotation(glm::quat(1, 0, 0, 0));
  // The step takes over what the one before has pushed before it sets itself up; the camera comes
  // after both, as it aligns to what the step then shows.
  step.PullStep();
  targetGroup->ActivateTargetLocation(step.Kind().TargetItemType);
  step.InitStep();
  // However far down the last list was.
  if (step.HasPanel()) panel->List().Control().m_ScrollRect->SetPosition({0, 1});
  ResetCameraPosition();
  progress->Show(stepSequence, index);
  const bool isLast = index + 1 == static_cast<int>(stepSequence.size());
  nextFace->SetActive(!isLast);
  okFace->SetActive(isLast);
}

void DIYSceneManager::OnUpdate() {
  // The size is noted only once there is a step, as the first test ends the line otherwise. After
  // that, work is done only when the window has changed.
  if (!currStep || std::exchange(screen, Engine::Screen::Size()) == Engine::Screen::Size()) return;
  ResetCameraPosition();
  currStep->OnViewChanged();
}

void DIYSceneManager::ResetCameraPosition() {
  if (!currStep) return;
  const auto* dress = targetGroup->GetTargetItemDress(currStep->Kind().TargetItemType);
  // The column with the steps stands at the left.
  constexpr float columnShare = 0.1f;
  // The right edge leaves room for the panel, or as much as at the left when the step has none,
  // which puts the garment in the middle.
  cameraControl->EdgeXRatio = {columnShare, currStep->HasPanel() ? panel->ShareOfScreen() : columnShare};
  cameraControl->AlignTargetEdgeXRatio = dress ? dress->EdgeXRatio : glm::vec2(0);
  cameraControl->AlignTargetEdgeYRatio = dress ? dress->EdgeYRatio : glm::vec2(0);
  cameraControl->AlignTargetRenderers = currStep->AlignTargetRenderers();
  cameraControl->Align();
  // The arrows stay below the form.
  auto& hint = rotateHint->GetObject();
  // Goes from the world to the screen and on to the canvas, which is right only after Align has
  // moved the camera. Just x is taken over; the height stays.
  const auto form = sceneCamera->WorldToScreen(GetTargetItemParent()->Position());
  const auto place = Engine::Canvas::Of(hint)->ScreenToWorld(form);
  hint.SetPosition({place.x, hint.Position().y, hint.Position().z});
}

void DIYSceneManager::CaptureCover() {
  // From the front, however she has turned it.
  auto& form = *targetGroup->GetTargetItemParent();
  const glm::quat turned = form.LocalRotation();
  // The turn is put back after the capture, so the form doesn't jump while the step slides away.
  form.SetLocalRotation(glm::quat(1, 0, 0, 0));
  captureRecordCover->Dispatch(*cameraControl);
  form.SetLocalRotation(turned);
}

void DIYSceneManager::CommitGarment() {
  // Wherever the game is ended: she wears no garment that isn't kept, nor is there a film of one.
  gameDB->ChangeTogether([this] {
    const auto* dress = targetGroup->GetTargetItemDress(DIYTargetItemType::Final);
    const std::string id =
        dress ? customizedControl->CommitDressData(dress->DressId, LoadTargetItemGo(DIYTargetItemType::Final)) : "";
    // An empty id means that nothing was kept, and then nobody is dressed in it.
    if (!id.empty() && CurRole()) customizedControl->AddDressToRole(id, *CurRole());
    // Whoever is interrupted before here makes her first garment again.
    if (gameRecordStateModel->GameFlowStep() == 0) {
      gameRecordStateModel->SetIsIntroFinished(true);
      gameRecordStateModel->SetGameFlowStep(1);
    }
    commitContentUsage->Dispatch();
    customizedControl->SaveDressDatas();
    commitRecord->Dispatch();
  });
  if (auto* order = requestData->CurrContentData()) {
    order->isFinish = true;
    requestData->SaveData();
  }
  gldControl->StatisticsUnit().IncreaseCount(GLD::GLDStatisticsCountType::CompleteDIY);
  // From here on the back button asks nothing more, PlayEnd reports success, and the exit counts
  // one step more.
  isFinished = true;
}

bool DIYSceneManager::OnBackButtonPress() {
  // An open question takes the press for itself, before anything beneath it.
  if (question.Close()) return true;
  if (!LumoMainController::TouchEnable() || LumoMainController::IsPopupShowing())
    return GameGenericSceneBase::OnBackButtonPress();
  // While a switch is running the press is swallowed; the way out opens only when no routine is
  // left that could end it.
  if (isStepSwitching || !currStep) {
    // A step that broke off, or never began, must not keep her here.
    if (!switching) OnBackButtonClick();
    return true;
  }
  StartRoutine(GoBack());
  return true;
}

Routine DIYSceneManager::GoBack() {
  // A finger may be at work. Under a question, or once its list is filled anew, nobody would hear that it ends.
  Engine::Input::CancelTouches();
  co_yield Engine::NextFrame();
  // A new player is led by the hand: there is no step back, only the way out.
  if (gameRecordStateModel->IsFTUEFinished()) SwitchPrevStep();
  else OnBackButtonClick();
}

void DIYSceneManager::OnBackButtonClick() {
  if (isFinished) return;
  AskToLose({"txt_diy_leave", "txt_diy_leave_go", "txt_diy_leave_stay"}, [this, scene = Ref(*this)] {
    // The garment may have been finished between question and answer, so this is tested again.
    if (scene && !isFinished) GameGenericSceneBase::OnBackButtonClick();
  });
}

void DIYSceneManager::AskToLose(const LeaveQuestion::Words& words, std::function<void()> leave) {
  // At the first step or without work it leaves at once. SwitchIn sets step and index together, so
  // an index above 0 means that currStep is there.
  if (currStepIndex <= 0 || !currStep->HasWork()) return leave();
  question.Ask(words, std::move(leave));
}

void DIYSceneManager::FadeControls(const std::string& popup, float alpha) {
  if (popup == "DrawingBoard") Tweens::Alpha(*controls, alpha, 0.2);
}

void DIYSceneManager::ShowNextButton(bool show) {
  if (!show) return nextButton->Hide();
  // Asked before Show changes it: sparks and guide come only when the button was hidden, not each
  // time a step confirms it.
  const bool isNew = nextButton->IsHided();
  nextButton->Show([this, isNew] {
    if (!isNew) return;
    nextSparks->Play();
    ftueGuide->Dispatch(FTUEGuide::Next, true);
  });
}

void DIYSceneManager::ShowCleanButton(bool show) {
  if (show) cleanButton->Show();
  else cleanButton->Hide();
}

void DIYSceneManager::ShowRotateHint(bool show) {
  if (isRotateHintUsed) return;
  if (show) rotateHint->Show();
  else rotateHint->Hide();
}

void DIYSceneManager::OnRotateHintUsed() {
  // Has to come before the flag, which makes ShowRotateHint return early and would leave the
  // arrows on the screen.
  ShowRotateHint(false);
  isRotateHintUsed = true;
}

DIYStepUIControl& DIYSceneManager::Panel() const { return *panel; }
Engine::Camera& DIYSceneManager::MainCamera() const { return *sceneCamera; }
DIYConfigData& DIYSceneManager::ConfigData() const { return *configData; }
Customized::DIYCustomizedControl& DIYSceneManager::CustomizedControl() const { return *customizedControl; }

Engine::Object* DIYSceneManager::LoadTargetItemGo(DIYTargetItemType type) {
  return targetGroup->LoadTargetItemGo(type);
}
void DIYSceneManager::UnloadTargetItemGo(DIYTargetItemType type) { targetGroup->UnloadTargetItemGo(type); }
Engine::Object* DIYSceneManager::GetTargetItemParent() const { return targetGroup->GetTargetItemParent(); }

void DIYSceneManager::OnRVItemUsed() { gldControl->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::UseRV); }

void DIYSceneManager::IncreaseSceneNumber() {
  gameRecordStateModel->AddOneSceneEnter(DDNA::DDNADefine::DDNASceneName(SceneID(), configData->CurrSceneType));
}

void DIYSceneManager::DDNASceneEnter() {
  DDNA::GameDDNASceneEnterData::LunchDDNA(SceneID(), configData->CurrSceneType);
}

void DIYSceneManager::DDNASceneExit() {
  const auto step = currStep ? currStep->Kind().StepType : DIYStepType::None;
  // Tells how far she came: of five steps, leaving at the third gives 2 of 5, and finishing the
  // last gives 5 of 5.
  DDNA::GameDDNASceneExitData::LunchDDNA(step == DIYStepType::None ? "DIY_ERROR" : "DIY_" + Engine::NameOf(step),
                                         {currStepIndex + (isFinished ? 1 : 0), static_cast<int>(stepSequence.size())});
}

void DIYSceneManager::TellStep(DIYStepType step, bool begins) const {
  struct Told {
    DIYStepType step;
    // Such a row is passed over until the guided first part of the game is finished.
    bool begins, onlyWhenKnown;
    GameDDNAStepType moment;
  };
  using enum GameDDNAStepType;
  // One step may match several rows, and each is sent. The end of Cut sends Shirt_cut_end to begin
  // with, and Skirt_cut_end as well once she knows her way.
  static constexpr Told table[]{
      {DIYStepType::Style, false, false, Shirt_design_end},   {DIYStepType::Cut, false, false, Shirt_cut_end},
      {DIYStepType::Cut, false, true, Skirt_cut_end},         {DIYStepType::Pattern, false, true, Skirt_fabric_end},
      {DIYStepType::Sticker, false, false, Shirt_patch_end},  {DIYStepType::Sticker, false, true, Skirt_patch_end},
      {DIYStepType::Custom, false, false, Shirt_pattern_end}, {DIYStepType::Sticker, true, false, Shirt_patch_start},
      {DIYStepType::Sticker, true, true, Skirt_patch_start},  {DIYStepType::Custom, true, false, Shirt_pattern_start},
  };
  const bool knowsHerWay = gameRecordStateModel->IsFTUEFinished();
  for (auto& told : table)
    if (told.step == step && told.begins == begins && (knowsHerWay || !told.onlyWhenKnown))
      GameDDNAFlowStepData::LunchDDNA(told.moment);
  // Depends on the garment as well as the step, so it can't be a row of the table.
  if (step == DIYStepType::Style && !begins && knowsHerWay && dressItemData && dressItemData->Id == "bottom_001")
    GameDDNAFlowStepData::LunchDDNA(Skirt_pinkstripe_select);
}

}  // namespace Game::DIY
