/*
 * Waits sleepTime seconds, then loads the next scene if one is named.
 */
#include "game/town/logo.h"

#include "engine/world/world.h"

LUMO_CLASS(Logo);

Routine Logo::LoadScene() {
  co_yield Engine::Seconds(sleepTime);
  if (!nextSceneName.empty()) GetWorld().scenes.Load(nextSceneName);
}
