#pragma once

#include "engine/inject/context.h"

namespace Quarvel {

class GameApplication;

/// What the framework's classes are given: its signals, commands, services and models, one row each.
class MainContext : public Engine::Context {
 public:
  explicit MainContext(GameApplication& application);

 private:
  void BindLifeCycle();
  void BindSceneManager();
  void BindFramework();
  void BindServices();
  void BindSettings();
  void BindSounds();
  void BindTheRest();

  GameApplication& application;
};

}  // namespace Quarvel
