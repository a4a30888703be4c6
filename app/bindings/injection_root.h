/*
 * Declares the module that owns the two contexts and hands out plain pointers to them and to the
 * game root, through IInjectionRoot.
 */
#pragma once

#include <memory>

#include "app/bindings/game_context.h"
#include "app/bindings/main_context.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/kernel/module.h"

namespace Quarvel {

/// Puts the program together: builds both contexts, then begins the start-up sequence.
class InjectionRoot : public Module, public IInjectionRoot {
 public:
  int Stage() const override { return 1; }
  void StartModule() override;
  void OnDestroy() override;

  // The caller doesn't own what these return. Both contexts are null before StartModule and again
  // after OnDestroy.
  Engine::Context* MainContext() const override { return mainContext.get(); }
  Engine::Context* GameContext() const override { return gameContext.get(); }
  Engine::Object* GameRoot() const override { return gameRoot.Get(); }

 private:
  Routine SendStartSignal();

  Ref<Engine::Object> gameRoot;
  // Declared before gameContext, so it is also destroyed after it.
  std::unique_ptr<Quarvel::MainContext> mainContext;
  std::unique_ptr<Quarvel::GameContext> gameContext;

  BOOST_DESCRIBE_CLASS(InjectionRoot, (Module, IInjectionRoot), (), (), ())
};

}  // namespace Quarvel
