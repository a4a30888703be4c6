/*
 * Shows a new player what to do in the workshop with a moving finger, a hand and a dark mask.
 * ShowGuide sets up the hint for a step, and OnGuide then shows or hides hints as signals come in.
 * The finger is driven by the routine ShowFinger, which takes its path from FingerWay according to
 * currentStep. StopFinger clears finger, mask and touch lock together, so whatever replaces the
 * finger calls it first.
 */
#include "game/workshop/ftue_guide_control.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/world/world.h"
#include "game/workshop/cloth/diy_step_element_ui_edit_box.h"
#include "game/workshop/cut/diy_step_cut.h"
#include "game/workshop/diy_scene_manager.h"
#include "game/workshop/diy_step_ui_control.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(FTUEGuideControl);

using RezeZedi::LumoMainController;

void FTUEGuideControl::AddListeners() { ftueGuideSignal->AddListener(this, &FTUEGuideControl::OnGuide); }

bool FTUEGuideControl::IsWanted() const { return !gameRecordStateModel->IsFTUEFinished(); }

void FTUEGuideControl::ShowGuide(DIYStepType step) {
  // Kept even for a player who has finished the guide, as a Step hint may still start the finger
  // for her and FingerWay goes by this value.
  currentStep = step;
  if (!IsWanted()) return;
  StopFinger();
  if (step == DIYStepType::Style) return ShowMask(*nextButton);
  // Her own pictures she sizes as she has learned it.
  isScaleShown = step == DIYStepType::Custom;
  StartFinger();
  using enum DIYStepType;
  if (step != Pattern && step != Decoration && step != Sticker) return;
  // First she is shown what the list is for.
  ShowMask(panel->List().GetObject());
  // Touch comes back after the one second that ShowFinger waits, or earlier through StopFinger.
  LumoMainController::SetTouchEnable(*this, false);
}

void FTUEGuideControl::StartFinger() {
  isFingerMoving = true;
  // This also creates the guide if there is none, which FingerWay and OnSheet rely on, since they
  // use it unchecked.
  Guide().HideHandClick();
  finger = StartRoutine(ShowFinger());
}

Routine FTUEGuideControl::ShowFinger() {
  const bool cuts = currentStep == DIYStepType::Cut;
  for (;;) {
    // She looks around first; the dashes need no look.
    if (!cuts) co_yield Engine::Seconds(1);
    LumoMainController::SetTouchEnable(*this, true);
    if (const auto way = FingerWay(); !way.empty()) {
      Guide().ShowFinger(way, !cuts, 1);
      // The scissor points along the first stretch of the way, from its first place to its second.
      if (cuts) GetInChildren<DIYStepCut>()->Scissor().LieIn(Guide().Finger(), way[1].Now() - way[0].Now());
    }
    const auto size = Engine::Screen::Size();
    // A way is worked out in pixels, so a new screen size ends the wait and the loop works it out
    // afresh. When cutting, it also begins anew after 8 game seconds: shown at 100, it is hidden
    // and shown again at 108.
    const double again = GetWorld().clock.GameSeconds() + 8;
    auto isOver = [this, size, cuts, again] {
      return Engine::Screen::Size() != size || (cuts && GetWorld().clock.GameSeconds() >= again);
    };
    co_yield Engine::Until(isOver);
    Guide().HideFinger();
  }
}

FTUEGuideControl::Way FTUEGuideControl::FingerWay() const {
  if (currentStep == DIYStepType::Cut) {
    Way way;
    for (auto& place : GetInChildren<DIYStepCut>()->FingerWay()) way.emplace_back(OnSheet(place));
    return way;
  }
  const glm::vec2 garment = Garment();
  if (currentStep == DIYStepType::Paint) {
    // The garment is as large as its room allows.
    const glm::vec2 size = Engine::Screen::Size(), edges = Get<DIYCameraControl>()->EdgeXRatio;
    // On a screen of 1000 by 600 with edges of 0.2 and 0.1, the free width is 700, the smaller
    // side is 600, and the finger strokes from 60 left and 36 below to 60 right and 36 above the
    // middle, or the other way up if y runs down.
    const glm::vec2 across = glm::vec2(0.1f, 0.06f) * std::min(size.x * (1 - edges.x - edges.y), size.y);
    return {OnSheet(garment - across), OnSheet(garment + across)};
  }
  const auto items = panel->GetObject().GetAllInChildren<RezeZedi::LumoShelfButton>();
  if (items.empty()) return {};
  const glm::vec3 from = guide->Over((hasOwnPicture ? items.back() : items.front())->GetObject());
  // Her own pictures are made by a tap.
  if (currentStep == DIYStepType::Custom && !hasOwnPicture) return {from, from};
  return LMGuideManager::WayOut(from, OnSheet(garment));
}

glm::vec2 FTUEGuideControl::Garment() const {
  const auto& free = *Get<DIYCameraControl>();
  // The middle of what the edges leave free: with 0.2 and 0.1 that is from 0.2 to 0.9 of the
  // width, so 0.55.
  return glm::vec2(Engine::Screen::Size()) * glm::vec2((1 + free.EdgeXRatio.x - free.EdgeXRatio.y) / 2, 0.5f);
}

void FTUEGuideControl::OnGuide(FTUEGuide hint, bool show) {
  // Whoever has learned it is still shown how when she has cut nothing.
  if (!IsWanted() && hint != FTUEGuide::Step) return;
  switch (hint) {
    case FTUEGuide::Next:
      if (!show) Guide().HideHandClick();
      else if (!isFingerMoving) PointAtNext();
      break;
    case FTUEGuide::Step:
      StopFinger();
      if (show) StartFinger();
      break;
    case FTUEGuide::Scale:
      if (show) return ShowScaling();
      isScaleShown = true;
      StopFinger();
      break;
    case FTUEGuide::Gallery:
      // Only the first picture gets this hint: a second show finds isGalleryShown set and leaves
      // everything as it is. Hiding skips the test and goes on to stop the finger.
      if (show && std::exchange(isGalleryShown, true)) break;
      StopFinger();
      hasOwnPicture = show;
      if (show) StartFinger();
  }
}

void FTUEGuideControl::ShowScaling() {
  if (isScaleShown) return;
  const auto* box = LumoMainController::Canvas_UI()->GetInChildren<DIYStepElementUIEditBox>();
  if (!box) return Engine::Log::Error("not get this component: DIYStepElementUIEditBox");
  const auto from = Guide().Over(box->ScaleButton());
  // Gems are made smaller, all else larger.
  const float way = currentStep == DIYStepType::Decoration ? -0.3f : 0.5f;
  StopFinger();
  Guide().HideHandClick();
  isFingerMoving = true;
  // The finger follows the line from the close button through the scale button. If they lie 200
  // apart, it ends 100 further out, or for a decoration 60 back towards the close button.
  Guide().ShowFinger(from, from + way * (from.Now() - Guide().Over(box->CloseButton()).Now()), true);
  ShowMask(box->ScaleButton());
}

void FTUEGuideControl::PointAtNext() { Guide().ShowHandClick(*nextPlace); }

void FTUEGuideControl::StopFinger() {
  isFingerMoving = false;
  finger.Stop();
  LumoMainController::SetTouchEnable(*this, true);
  if (guide) guide->HideFinger();
  auto& veil = mask->GetObject();
  // Noted only if the mask was really up, so that ShowMask can tell a mask that is replaced at the
  // same clock reading from one that comes up new.
  if (veil.IsActive()) darkUntil = GetWorld().clock.GameSeconds();
  veil.SetActive(false);
}

void FTUEGuideControl::ShowMask(const Engine::Object& free) {
  auto& veil = mask->GetObject();
  veil.SetActive(true);
  mask->LeaveFree(free);
  auto darkening = Tweens::Alpha(*veil.Get<Engine::CanvasGroup>(), 0.75f, 0.25);
  // It doesn't flash up between two hints.
  if (darkUntil != GetWorld().clock.GameSeconds()) darkening.From(0);
}

LMGuideManager& FTUEGuideControl::Guide() {
  // With the controls it goes away while the drawing board is open.
  if (!guide) guide = LMGuideManager::Create(panel->GetObject().Parent());
  return *guide;
}

glm::vec3 FTUEGuideControl::OnSheet(const glm::vec2& screen) const {
  return Engine::Canvas::Of(guide->GetObject())->ScreenToWorld(screen);
}

}  // namespace Game::DIY
