#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Stands in a scene and tells when everything in it has started.
class SceneController : public Engine::Component {
 public:
  void OnStart() override;
  /// The given one, else the name of the loaded scene.
  std::string SceneName() const;

  HandlerList<> SceneStarted;

 private:
  Routine TellStarted();

  std::string sceneName;

  BOOST_DESCRIBE_CLASS(SceneController, (Engine::Component), (), (), (sceneName))
};

}  // namespace Quarvel::SceneManager
