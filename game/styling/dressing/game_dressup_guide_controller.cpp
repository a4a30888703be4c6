#include "game/styling/dressing/game_dressup_guide_controller.h"

#include "shell/lists/lumo_shelf_list.h"

namespace Game {

LUMO_CLASS(GameDressupGuideController);

void GameDressupGuideController::AddListeners() {
  GameView::AddListeners();
  m_DownSingal->AddListener(this, [this](const Engine::FingerEvent&) {
    isTouched = true;
    HideGuide();
  });
  m_UpEventSingal->AddListener(this, [this](const Engine::FingerEvent&) { PlayGuide(); });
  // The finger that opens a tab or buys goes up unheard, since nothing can be touched until the things or the coins are
  // there.
  shelf->Opened.AddListener(this, [this](const RezeZedi::LumoShelfTab&) {
    if (isTouched) PlayGuide();
  });
  paid->AddListener(this, &GameDressupGuideController::PlayGuide);
}

void GameDressupGuideController::PlayGuide() {
  HideGuide();
  if (gameRecordStateModel->IsFTUEFinished()) tipRoutine = StartRoutine(AutoPlayGuide());
}

void GameDressupGuideController::HideGuide() {
  tipRoutine.Stop();
  if (m_GuideManager) m_GuideManager->HideHandClick();
}

Routine GameDressupGuideController::AutoPlayGuide() {
  while (true) {
    co_yield Engine::Seconds(5);
    const auto* button = shelf->things->Middle();
    if (!button) continue;
    if (!m_GuideManager) m_GuideManager = LMGuideManager::Create();
    m_GuideManager->ShowHandClick(m_GuideManager->Over(button->GetObject()));
    co_yield Engine::Seconds(3);
    m_GuideManager->HideHandClick();
  }
}

}  // namespace Game
