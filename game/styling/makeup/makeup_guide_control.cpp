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
  up->AddListener(this, [this](const Engine::FingerEvent&) { hand = StartRoutine(StartKeepTime(idleSeconds)); });
}

void MakeupGuideControl::SetCategory(RezeZedi::LumoMakeupCategory next) {
  category = next;
  Stop();
  hand = StartRoutine(StartKeepTime(std::exchange(wasShown, true) ? idleSeconds : 1.5));
}

void MakeupGuideControl::PlayPosGuide(const LumoShelfButton& button, std::optional<int> item, double wait) {
  effects->SetPlaces(category, item);
  effects->Mark();
  finger.Stop();
  finger = StartRoutine(PlayFinger(button, wait));
}

void MakeupGuideControl::StopFinger() {
  finger.Stop();
  effects->HideMarks();
  if (guide) guide->HideFinger();
}

void MakeupGuideControl::Stop() {
  hand.Stop();
  StopFinger();
}

Routine MakeupGuideControl::StartKeepTime(double wait) {
  co_yield Engine::Seconds(wait - turnSeconds);
  Coming.Raise();
  co_yield Engine::Seconds(turnSeconds);
  while (auto* button = things->Middle()) {
    effects->SetPlaces(category);
    Lead(*button);
    co_yield Engine::Seconds(14);
  }
}

Routine MakeupGuideControl::PlayFinger(Ref<const LumoShelfButton> button, double wait) {
  for (co_yield Engine::Seconds(wait); button; co_yield Engine::Seconds(7)) Lead(*button);
}

void MakeupGuideControl::Lead(const LumoShelfButton& button) {
  if (!guide) guide = LMGuideManager::Create();
  guide->ShowFinger(guide->Over(button.Carried()), guide->Over(effects->Place()) + button.TipToFinger(), false);
}

}  // namespace Game
