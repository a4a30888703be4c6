#pragma once

#include "engine/inject/context.h"

namespace Quarvel {

/// What the shell's and the game's classes are given besides: some services and signals stand in for the framework's.
class GameContext : public Engine::Context {
 public:
  /// All below the root belongs to this context.
  explicit GameContext(Engine::Object& root);

 private:
  void BindLifecycle();
  void BindServices();
};

}  // namespace Quarvel
