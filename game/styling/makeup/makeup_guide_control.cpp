/*
 * Times and steers the hand that shows the way to her face. WaitFor starts one routine that waits
 * and raises Coming, and this starts a second one, Lead, which repeats the gesture; a finger that
 * comes down stops both and hides the marks.
 */
#include "game/styling/makeup/makeup_guide_control.h"

#include "shell/lists/lumo_shelf_list.h"

namespace Game {

LUMO_CLASS(MakeupGuideControl);

using RezeZedi::LumoShelfButton;

namespace {
constexpr double idleSeconds = 5, turnSeconds = 0.5;
}  // namespace

void MakeupGuideControl::AddListeners() {
  GameView::AddListeners();
  down->AddListener(this, [this](const Engine::FingerEvent&) { Stop(); });
  up->AddListener(this, [this](const Engine::FingerEvent&) {
    // With a tool in hand, lifting another finger must not start the idle hint.
    if (!isToolHeld) WaitFor(idleSeconds);
  });
  things->Pulled.AddListener(
      this, [this](auto&, Engine::GesturePhase phase, auto&) { isToolHeld = phase != Engine::GesturePhase::Ended; });
}

void MakeupGuideControl::SetCategory(RezeZedi::LumoMakeupCategory next) {
  category = next;
  WaitFor(std::exchange(wasShown, true) ? idleSeconds : 1.5);
}

void MakeupGuideControl::WaitFor(double seconds) {
  Stop();
  hand = StartRoutine(StartKeepTime(seconds));
}

void MakeupGuideControl::PlayPosGuide() {
  effects->SetPlaces(category);
  effects->Mark();
}

void MakeupGuideControl::PlayFinger(const LumoShelfButton& held) {
  finger.Stop();
  finger = StartRoutine(Lead(held, 7));
}

void MakeupGuideControl::StopFinger() {
  finger.Stop();
  // There is no guide until Lead has first run.
  if (guide) guide->HideFinger();
}

void MakeupGuideControl::Stop() {
  hand.Stop();
  StopFinger();
  effects->HideMarks();
}

Routine MakeupGuideControl::StartKeepTime(double wait) {
  // The wait must not be shorter than turnSeconds. With 1.5 Coming is raised after 1 second and
  // the hand follows at 1.5.
  co_yield Engine::Seconds(wait - turnSeconds);
  Coming.Raise();
  co_yield Engine::Seconds(turnSeconds);
  effects->SetPlaces(category);
  if (auto* button = things->Middle()) finger = StartRoutine(Lead(*button, 14));
}

Routine MakeupGuideControl::Lead(Ref<const LumoShelfButton> button, double every) {
  if (!guide) guide = LMGuideManager::Create();
  // Both ends are worked out anew each round, so the hand follows a moved button or face.
  for (; button; co_yield Engine::Seconds(every)) {
    const auto to = guide->Over(effects->Place()) + button->TipToFinger();
    guide->ShowFinger(LMGuideManager::WayOut(guide->Over(button->Carried()), to), false);
  }
}

}  // namespace Game
