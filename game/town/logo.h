#pragma once

#include "engine/world/component.h"

/// A picture to begin with: after a while the next scene follows.
class Logo : public Engine::Component {
 public:
  void OnStart() override { StartRoutine(LoadScene()); }

 private:
  Routine LoadScene();

  float sleepTime = 5;
  std::string nextSceneName;

  BOOST_DESCRIBE_CLASS(Logo, (Engine::Component), (), (), (sleepTime, nextSceneName))
};
