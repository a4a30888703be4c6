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
  void BindMatch();
  void BindServices();
  void BindSocialService();
  void BindRewardService();
  void BindMysteryBox();
  void BindSocialNetworkService();
  void BindPublishingInterface();
  void BindSettings();
  void BindStore();
  void BindModels();
  void BindModelEvents();
  void BindModelSync();
  void BindConfigsModels();
  void BindStateModels();
  void BindRestrictions();
  void BindSounds();
  void BindAnalytics();
  void BindEnergySystem();
  void BindTickerService();
  void BindEventSystem();
  void BindTeams();
  void BindTheRest();

  GameApplication& application;
};

}  // namespace Quarvel
