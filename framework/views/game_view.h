#pragma once

#include <string>

#include "engine/classes/class_info.h"
#include "engine/inject/context.h"
#include "engine/world/component.h"

namespace Quarvel {

/// Base of what the game shows. Its injected members come from the game's context and are filled before `OnCreate`;
/// then it listens to its signals for as long as it lives.
class GameView : public Engine::Component, public Engine::ContextMember {
 public:
  // Who overrides these calls the base.
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

  Engine::Context* ChooseContext() const override;

 protected:
  /// Once, when the members are filled.
  virtual void OnRegister() { AddListeners(); }
  virtual void OnUnRegister() { RemoveListeners(); }
  virtual void AddListeners() {}
  virtual void RemoveListeners() {}

  /// The class's name, for the log.
  const std::string& Tag() const { return GetClass().shortName; }

 private:
  void Register();
  bool isRegistered = false;

  BOOST_DESCRIBE_CLASS(GameView, (Engine::Component), (), (), ())
};

/// The same for the framework's own views, which belong to the main context.
class MainView : public GameView {
 public:
  Engine::Context* ChooseContext() const override { return Engine::Context::Main(); }

  BOOST_DESCRIBE_CLASS(MainView, (GameView), (), (), ())
};

}  // namespace Quarvel
