#include "game/styling/makeup/makeup_guide_control.h"

#include "shell/lists/lumo_shelf_list.h"

namespace Game {

LUMO_CLASS(MakeupGuideControl);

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

void MakeupGuideControl::ShowPlace(std::optional<int> item, double wait) {
  effects->SetPlaces(category, item);
  effects->Mark();
  finger.Stop();
  finger = StartRoutine(PlayFinger(wait));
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
    StopFinger();
    effects->SetPlaces(category);
    Guide().ShowFinger(Guide().Over(button->GetObject()), Guide().Over(effects->Place()), false);
    co_yield Engine::Seconds(14);
  }
}

Routine MakeupGuideControl::PlayFinger(double wait) {
  // Units of the interface.
  constexpr glm::vec3 aside{0.8f, 0, 0};
  for (co_yield Engine::Seconds(wait);; co_yield Engine::Seconds(7)) {
    const auto place = Guide().Over(effects->Place());
    Guide().ShowFinger(place + -aside, place + aside, false);
  }
}

LMGuideManager& MakeupGuideControl::Guide() {
  if (!guide) guide = LMGuideManager::Create();
  return *guide;
}

}  // namespace Game
