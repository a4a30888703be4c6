/*
 * Registers a view once its context exists: at OnCreate if there is one by then, else at OnStart.
 * The flag isRegistered keeps this to one time and lets OnDestroy undo just what was done.
 */
#include "framework/views/game_view.h"

#include "engine/base/log.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"

namespace Quarvel {

namespace {

// Null without an application as well as without a root, so ChooseContext can be asked early.
IInjectionRoot* InjectionRoot() {
  auto application = GameApplication::InstanceIfAny();
  return application ? application->ModuleContainer().Get<IInjectionRoot>() : nullptr;
}

}  // namespace

LUMO_CLASS(GameView);
LUMO_CLASS(MainView);

Engine::Context* GameView::ChooseContext() const {
  auto* root = InjectionRoot();
  return root ? root->GameContext() : nullptr;
}

void GameView::OnCreate() {
  if (Engine::Context::Of(*this)) Register();
}

void GameView::OnStart() {
  if (isRegistered) return;
  if (auto* context = Engine::Context::Of(*this)) {
    // It came before the contexts.
    context->FillComponent(*this);
    // Comes after the filling, since OnRegister may use the injected members.
    Register();
  } else if (GameApplication::InstanceIfAny()) {
    Engine::Log::Error("Error loading game context, Game Root (the bootstrap) is null");
  }
}

void GameView::OnDestroy() {
  if (isRegistered) OnUnRegister();
}

void GameView::Register() {
  isRegistered = true;
  OnRegister();
}

}  // namespace Quarvel
