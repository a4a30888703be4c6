#pragma once

namespace Engine {
class Context;
class Object;
}

namespace Quarvel {

/// The module that builds the injection contexts, as the floors below it see it.
/// `GameApplication::Instance()->ModuleContainer().Get<IInjectionRoot>()`
class IInjectionRoot {
 public:
  virtual ~IInjectionRoot() = default;
  // None of them before the module has started.
  virtual Engine::Context* MainContext() const = 0;
  virtual Engine::Context* GameContext() const = 0;
  /// The object that the game context belongs to.
  virtual Engine::Object* GameRoot() const = 0;
};

}  // namespace Quarvel
