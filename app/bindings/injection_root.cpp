/*
 * Starts and ends the life of both contexts. StartModule builds them at once but leaves
 * StartSignal to a routine that waits for the end of the frame, so the start commands find both
 * sets of bindings complete.
 */
#include "app/bindings/injection_root.h"

#include "engine/world/world.h"
#include "framework/events/application_signals.h"
#include "framework/kernel/game_application.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(InjectionRoot);

void InjectionRoot::StartModule() {
  CoreLogger::LogDebug("InjectionRoot", "StartModule");
  mainContext = std::make_unique<Quarvel::MainContext>(*GameApplication::InstanceIfAny());
  gameRoot = &GetWorld().Create("GameRoot", &GetObject());
  gameContext = std::make_unique<Quarvel::GameContext>(*gameRoot);
  StartRoutine(SendStartSignal());
}

Routine InjectionRoot::SendStartSignal() {
  co_yield Engine::EndOfFrame();
  mainContext->Get<StartSignal>()->Dispatch();
}

// Listeners hear of the end while their context still exists. The game context goes first, as it
// was built on the main one. The tests cover a module destroyed before StartModule ran.
void InjectionRoot::OnDestroy() {
  if (gameContext) gameContext->Get<OnDestroySignal>()->Dispatch();
  if (mainContext) mainContext->Get<OnDestroySignal>()->Dispatch();
  gameContext = nullptr;
  mainContext = nullptr;
}

}  // namespace Quarvel
