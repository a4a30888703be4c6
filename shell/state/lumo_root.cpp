/*
 * Asks the application's module container for the context at each call and keeps nothing. Without
 * an application or an injection root the answer is null, which NeedContext turns into a
 * MissingError.
 */
#include "shell/state/lumo_root.h"

#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"

namespace RezeZedi {

Engine::Context* LumoRoot::Context() {
  auto application = Quarvel::GameApplication::InstanceIfAny();
  auto* root = application ? application->ModuleContainer().Get<Quarvel::IInjectionRoot>() : nullptr;
  return root ? root->GameContext() : nullptr;
}

Engine::Context& LumoRoot::NeedContext() {
  if (auto* context = Context()) return *context;
  throw Engine::MissingError("the game's context is not there yet");
}

}  // namespace RezeZedi
