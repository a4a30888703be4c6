/*
 * Runs the cutting step: strokes over the scene are handed to the cutters, and the shears are
 * shown where the blades are. Finger down opens a stroke; drags and finger up feed Follow, which
 * seeks a cut through BeginCut until one is found and then drives `currCutter`; EndStroke closes
 * it. `finger` is set while a stroke lasts, and `hold` is the offset from it to the blades. A
 * cutter that has flown away is removed, and the last one starts Finish, which leads to the next
 * step.
 */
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
// At a screen height of 768.
/// From the finger to the blades.
constexpr glm::vec2 cutOffset{-40, 60};
/// No finger is more exact than that.
constexpr float asNear = 25;
/// From there no finger reaches a line.
constexpr float farOff = 100;
/// So far it goes before it can be told what it is after.
constexpr float setOut = 16;
}  // namespace

DIYStepCut::DIYStepCut()
    : DIYStepCutterOwner({.StepType = DIYStepType::Cut,
                          .CameraPoint = CameraCutscene::CameraPoint::Cut,
                          .TargetItemType = DIYTargetItemType::Rough,
                          .ShouldSkipBack = true,
                          .StepAchievementId = "achievement_cut"}) {}

// The cutters must be there before they are listened to. The shears are made once and kept until
// CleanStep.
void DIYStepCut::InitStep() {
  hasCut = false;
  InitCutters();
  for (auto& cutter : cutters) cutter->OnMoveOut.AddListener(this, &DIYStepCut::OnCutterMovedOut);
  if (!scissor)
    scissor =
        LumoLoad::Instantiate<DIYCutUIScissor>(scissorTemplate, LumoMainController::Canvas_UI(), Engine::Keep::Local);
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
  // Her finger may still be down.
  finger.reset();
  // `finger` is already empty, so EndStroke doesn't bring the guide back.
  EndStroke();
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYStepCut::OnSceneDrag);
  touchPriorityControl->DisableGesture(LumoGestureType::FingerDown, this, &DIYStepCut::OnSceneFingerDown);
  touchPriorityControl->DisableGesture(LumoGestureType::FingerUp, this, &DIYStepCut::OnSceneFingerUp);
}

std::vector<glm::vec2> DIYStepCut::FingerWay() const {
  for (auto& cutter : cutters)
    if (auto way = cutter->Dashes(); !way.empty()) return way;
  return {};
}

void DIYStepCut::OnSceneFingerDown(const Engine::FingerEvent& touch) {
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  EndCut();
  finger = touch.position;
  // Just a first guess for showing the shears; BeginCut chooses again.
  hold = HoldsAt(touch.position).front();
  hasStrokeCut = false;
  ShowScissor(touch.position);
}

void DIYStepCut::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase == GesturePhase::Ended) return EndStroke();
  // She may have put it down before the step was there.
  if (!finger) OnSceneFingerDown({.position = drag.startPosition});
  Follow(drag.position);
}

void DIYStepCut::OnSceneFingerUp(const Engine::FingerEvent& touch) {
  // A short stroke may have been too quick for a drag.
  Follow(touch.position);
  EndStroke();
}

// Answers with one or two offsets from finger to blades, never none, so a caller may take the
// front one. On a height of 768, a finger 30 from the lines whose blades would be 100 off points
// by itself; at 90 against 100 both are possible; at 130 only the blades' offset is left, as that
// is beyond 100.
std::vector<glm::vec2> DIYStepCut::HoldsAt(const glm::vec2& touch) const {
  const auto distance = [&](const glm::vec2& hold) {
    float nearest = DIYMeshCutLine::nothingNear;
    for (auto& cutter : cutters) nearest = std::min(nearest, cutter->DistanceTo(touch + hold));
    return nearest;
  };
  const float pixel = Owner().MainCamera().PixelSize().y / 768;
  const glm::vec2 blades = cutOffset * pixel;
  const float own = distance({0, 0}), beside = distance(blades);
  // On her way to the cloth she holds the shears by their handles.
  if (own > farOff * pixel || own > beside + asNear * pixel) return {blades};
  return own < beside - asNear * pixel ? std::vector{glm::vec2(0)} : std::vector{glm::vec2(0), blades};
}

void DIYStepCut::Follow(const glm::vec2& touch) {
  if (!finger) return;
  const float step = setOut * Owner().MainCamera().PixelSize().y / 768;
  // The move is tried in pieces, each from where the last stopped. On a height of 768, 40 pixels
  // make two tries of 16 if neither finds a line, and the other 8 count towards the next move, so
  // slow strokes add up.
  while (!currCutter && glm::distance(*finger, touch) >= step) {
    const glm::vec2 next = *finger + glm::normalize(touch - *finger) * step;
    BeginCut(*finger, next);
    finger = next;
  }
  if (currCutter) {
    // Kept at the touch, so that a stroke that leaves one piece seeks the next from here.
    finger = touch;
    // The same stroke may go on at the next piece.
    if (!currCutter->Cut(touch + hold) || currCutter->IsCutOver()) EndCut();
  }
  ShowScissor(touch);
}

void DIYStepCut::BeginCut(const glm::vec2& from, const glm::vec2& to) {
  const auto holds = HoldsAt(from);
  for (auto& one : holds) {
    hold = one;
    if ((currCutter = CutterAt(from + hold, to + hold))) break;
  }
  // A finger on the dashes may set out anywhere.
  if (!currCutter && std::ranges::find(holds, glm::vec2(0)) != holds.end()) {
    hold = {0, 0};
    // CutterAt has just refreshed the reach of the unfinished cutters, and CutFromMiddle relies on
    // it. With no cutters left, min_element gives end().
    const auto meant = std::ranges::min_element(cutters, {}, [&](auto& cutter) { return cutter->DistanceTo(to); });
    if (meant != cutters.end() && (*meant)->CutFromMiddle(from, to)) currCutter = *meant;
  }
  if (currCutter) hasCut = hasStrokeCut = true;
}

// PrepareCut and DecideCut may leave a choice behind in several cutters, so all but the winner
// must be cancelled.
DIYMeshCutter* DIYStepCut::CutterAt(const glm::vec2& from, const glm::vec2& to) const {
  DIYMeshCutter* meant = nullptr;
  float nearest = DIYMeshCutLine::nothingNear;
  for (auto& cutter : cutters) {
    const float distance = cutter->PrepareCut(from) ? cutter->DecideCut(to) : DIYMeshCutLine::nothingNear;
    if (distance >= nearest) continue;
    nearest = distance;
    meant = cutter.Get();
  }
  for (auto& cutter : cutters)
    if (cutter != meant) cutter->CancelCut();
  return meant;
}

void DIYStepCut::EndCut() {
  if (const auto cutter = std::exchange(currCutter, nullptr)) cutter->CutEnd();
}

// A stroke may end twice, by the drag and by the finger going up. The second time `finger` is
// empty, and the guide isn't called again.
void DIYStepCut::EndStroke() {
  EndCut();
  if (scissor) scissor->EndCutting();
  // There is no other way on.
  if (std::exchange(finger, std::nullopt) && !hasStrokeCut) ftueGuide->Dispatch(FTUEGuide::Step, true);
}

void DIYStepCut::ShowScissor(const glm::vec2& touch) {
  if (!scissor) return;
  glm::vec3 place, direction;
  // Once a cut runs, the shears keep to the line even where the finger strays from it.
  if (currCutter && currCutter->Blades(place, direction)) scissor->CutPoint(Owner().MainCamera(), place, direction);
  else scissor->PrepareCutting(LumoMainController::UICamera()->ScreenToWorld(glm::vec3(touch + hold, 1)));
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
  // Asked whether to begin anew, she answers first.
  co_yield Engine::Until([] { return !LumoMainController::IsPopupShowing(); });
  // She may have gone back meanwhile.
  if (IsOpen()) Owner().SwitchNextStep();
}

void DIYStepCut::PlayFinishEffect() const {
  const auto* config = Owner().ConfigData().CutConfigData();
  // Pick needs something to choose from; without effects the sound is left out too.
  if (!config || config->FinishEffectAssetPaths.empty()) return;
  PlayEffect(Engine::Random::Shared().Pick(config->FinishEffectAssetPaths), *LumoMainController::Canvas_UI());
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_05);
}

}  // namespace Game::DIY
