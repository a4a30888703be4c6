#pragma once

#include <memory>

#include "framework/kernel/module.h"

namespace Quarvel {

class IGameDB;

/// Starts the game's database before any model asks for it, and lets go of the file at the end of the game.
class GameDbInitializer : public Module {
 public:
  Routine ModuleInitializer(ModuleContainer& modules) override;
  void OnPause(bool paused) override;
  void OnDestroy() override;

  /// None until it has started.
  const std::shared_ptr<IGameDB>& GameDB() const { return gameDB; }

 private:
  std::shared_ptr<IGameDB> gameDB;

  BOOST_DESCRIBE_CLASS(GameDbInitializer, (Module), (), (), ())
};

}  // namespace Quarvel
