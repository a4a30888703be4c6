#include "game/workshop/cut/diy_step_cut.h"

#include "engine/base/random.h"
#include "engine/world/world.h"
#include "game/gold/effects.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepCut);

using Engine::GesturePhase;
using RezeZedi::LumoGestureType;
using RezeZedi::LumoLoad;
using RezeZedi::LumoMainController;

namespace {
/// From the finger to the blades, at a screen height of 768.
constexpr glm::vec2 cutOffset{-40, 60};
}  // namespace

DIYStepCut::DIYStepCut()
    : DIYStepCutterOwner({.StepType = DIYStepType::Cut,
                          .CameraPoint = CameraCutscene::CameraPoint::Cut,
                          .TargetItemType = DIYTargetItemType::Rough,
                          .ShouldSkipBack = true,
                          .StepAchievementId = "achievement_cut"}) {}

void DIYStepCut::InitStep() {
  hasCut = false;
  InitCutters();
  for (auto& cutter : cutters) cutter->OnMoveOut.AddListener(this, &DIYStepCut::OnCutterMovedOut);
  if (!scissor) scissor = LumoLoad::Instantiate<DIYCutUIScissor>(scissorTemplate, LumoMainController::Canvas_UI(), Engine::Keep::Local);
}

void DIYStepCut::CleanStep() {
  CleanCutters();
  if (auto last = std::exchange(scissor, nullptr)) GetWorld().Destroy(last->GetObject());
}

void DIYStepCut::OnStepEntered() {
  touchPriorityControl->EnableGesture(LumoGestureType::Drag, this, &DIYStepCut::OnSceneDrag);
  touchPriorityControl->EnableGesture(LumoGestureType::FingerDown, this, &DIYStepCut::OnSceneFingerDown);
  touchPriorityControl->EnableGesture(LumoGestureType::FingerUp, this, &DIYStepCut::OnSceneFingerUp);
}

void DIYStepCut::OnStepWillExit() {
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYStepCut::OnSceneDrag);
  touchPriorityControl->DisableGesture(LumoGestureType::FingerDown, this, &DIYStepCut::OnSceneFingerDown);
  touchPriorityControl->DisableGesture(LumoGestureType::FingerUp, this, &DIYStepCut::OnSceneFingerUp);
}

glm::vec2 DIYStepCut::BladesFor(const glm::vec2& finger) const {
  return finger + cutOffset * (Owner().MainCamera().PixelSize().y / 768);
}

std::optional<std::pair<glm::vec2, glm::vec2>> DIYStepCut::FingerWay() const {
  if (cutters.empty()) return {};
  const auto [from, to] = cutters.front()->Ends();
  const glm::vec2 finger = BladesFor({0, 0});
  return std::pair(from - finger, to - finger);
}

void DIYStepCut::OnSceneFingerDown(const Engine::FingerEvent& finger) {
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  Prepare(BladesFor(finger.position));
  ShowScissor(BladesFor(finger.position));
}

void DIYStepCut::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase != GesturePhase::Started && drag.phase != GesturePhase::Updated) return;
  const glm::vec2 blades = BladesFor(drag.position);
  if (!Cut(blades)) Prepare(blades);
  ShowScissor(blades);
}

void DIYStepCut::OnSceneFingerUp(const Engine::FingerEvent&) {
  EndCut();
  if (scissor) scissor->EndCutting();
}

void DIYStepCut::Prepare(const glm::vec2& blades) {
  EndCut();
  for (auto& cutter : cutters)
    if (cutter && cutter->PrepareCut(blades)) preparedCutters.push_back(cutter);
}

bool DIYStepCut::Cut(const glm::vec2& blades) {
  if (!currCutter) {
    // Of pieces that begin together, the one whose line lies nearest.
    float nearest = DIYMeshCutLine::nothingNear;
    for (auto& cutter : preparedCutters) {
      const float distance = cutter->DecideCut(blades);
      if (distance >= nearest) continue;
      nearest = distance;
      currCutter = cutter;
    }
    for (auto& cutter : std::exchange(preparedCutters, {}))
      if (cutter != currCutter) cutter->CancelCut();
  }
  if (!currCutter) return false;
  hasCut = true;
  if (!currCutter->Cut(blades)) return false;
  // The same stroke may go on at the next piece.
  if (currCutter->IsCutOver()) Prepare(blades);
  return true;
}

void DIYStepCut::EndCut() {
  if (auto cutter = std::exchange(currCutter, nullptr)) cutter->CutEnd();
  preparedCutters.clear();
}

void DIYStepCut::ShowScissor(const glm::vec2& blades) {
  if (!scissor) return;
  glm::vec3 place, direction;
  if (currCutter && currCutter->Blades(place, direction)) scissor->CutPoint(Owner().MainCamera(), place, direction);
  else scissor->PrepareCutting(LumoMainController::UICamera()->ScreenToWorld(glm::vec3(blades, 1)));
}

void DIYStepCut::OnCutterMovedOut(DIYMeshCutter& cutter) {
  std::erase(cutters, &cutter);
  GetWorld().Destroy(cutter.GetObject());
  if (cutters.empty()) StartRoutine(Finish());
}

Routine DIYStepCut::Finish() {
  if (const auto* garment = Owner().DressItemData()) UseStepItem(garment->Id);
  PlayFinishEffect();
  co_yield Engine::Seconds(1.25);
  // She may have gone back meanwhile.
  if (IsOpen()) Owner().SwitchNextStep();
}

void DIYStepCut::PlayFinishEffect() const {
  const auto* config = Owner().ConfigData().CutConfigData();
  if (!config || config->FinishEffectAssetPaths.empty()) return;
  PlayEffect(Engine::Random::Shared().Pick(config->FinishEffectAssetPaths), *LumoMainController::Canvas_UI());
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_05);
}

}  // namespace Game::DIY
