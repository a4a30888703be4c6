#pragma once

#include "engine/world/component.h"
#include "framework/kernel/i_application_pre_init.h"

namespace Game {

/// Reads which bundles there are and loads them all, before the kernel starts.
class GameAssetPreInitSample : public Engine::Component, public Quarvel::IApplicationPreInit {
 public:
  /// A bundle that can't be loaded is logged and stops nothing; a config that can't be read stops the game.
  void Init() override { StartRoutine(InitAsync()); }

 private:
  Routine InitAsync();

  BOOST_DESCRIBE_CLASS(GameAssetPreInitSample, (Engine::Component, Quarvel::IApplicationPreInit), (), (), ())
};

}  // namespace Game
