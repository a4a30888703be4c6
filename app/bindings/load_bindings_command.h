#pragma once

#include "engine/inject/context.h"
#include "framework/events/game_command.h"

namespace Quarvel {

class WexoConfigModel;

/// Binds the services that the configuration names, and a do-nothing class for each that is left without one.
class LoadBindingsCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  void LoadNullBindings();
  template <class Service, class Null>
  void LoadNullProvider();

  Inject<Engine::Context> context;
  Inject<WexoConfigModel> wexoConfigModel;
};

}  // namespace Quarvel
