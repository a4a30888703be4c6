/*
 * Leads with each click from the game to its own debug canvas, then to the framework's panel and
 * back. The canvas is optional and is made once, hidden, at registration.
 */
#include "framework/debug/debug_button.h"

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(DebugButton);

void DebugButton::OnRegister() {
  GameView::OnRegister();
  constexpr const char* canvas = "Debug/GameDebugCanvas";
  if (!Engine::Resources::Has<Engine::Object>(canvas)) return;
  _gameDebugView = GetWorld().Instantiate(*Engine::Resources::Load<Engine::Object>(canvas));
  GetWorld().scenes.KeepAlive(*_gameDebugView);
  _gameDebugView->SetActive(false);
  Engine::Log::Info("Loaded game debug canvas...");
}

void DebugButton::ToggleOnClick() {
  const bool isPanelShown = debugPanel->IsActive();
  if (!_gameDebugView) return debugPanel->SetActive(!isPanelShown);
  const bool isGameShown = _gameDebugView->IsActive();
  // With neither shown the canvas opens, with the canvas shown the panel takes its place, and with
  // the panel shown both end up hidden.
  debugPanel->SetActive(isGameShown);
  _gameDebugView->SetActive(!isGameShown && !isPanelShown);
}

}  // namespace Quarvel
