#include "game/styling/makeup/makeup_guide_control.h"

#include "engine/ui/canvas.h"

namespace Game {

LUMO_CLASS(MakeupGuideControl);

using enum RezeZedi::LumoMakeupCategory;

void MakeupGuideControl::AddListeners() {
  GameView::AddListeners();
  constexpr double idle = 5;
  down->AddListener(this, [this](const Engine::FingerEvent&) { Stop(); });
  up->AddListener(this, [this](const Engine::FingerEvent&) { playing = StartRoutine(Play(idle)); });
}

void MakeupGuideControl::PlayPosGuide(RezeZedi::LumoMakeupCategory next) {
  category = next;
  Stop();
  if (!std::exchange(wasShown, true)) playing = StartRoutine(Play(1));
}

void MakeupGuideControl::Stop() {
  playing.Stop();
  if (guide) guide->HideFinger();
}

glm::vec3 MakeupGuideControl::PlaceOnFace() const {
  const auto place = category == Cheek || category == Painting                                ? cheek
                     : category == Eyeshadow || category == Eyeline || category == Eyelash ? eyelid
                                                                                              : mouth;
  return Engine::Canvas::Of(things->GetObject())->ScreenToWorld(eye->WorldToScreen(place));
}

Routine MakeupGuideControl::Play(double wait) {
  while (true) {
    co_yield Engine::Seconds(wait);
    const auto buttons = things->GetObject().GetAllInChildren<RezeZedi::LumoShelfButton>();
    if (buttons.empty()) co_return;
    if (!guide) guide = LMGuideManager::Create();
    guide->ShowFinger(guide->Over(buttons.front()->GetObject()), PlaceOnFace(), false);
    co_yield Engine::Seconds(8);
    wait = 5;
  }
}

}  // namespace Game
