#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Stands in a scene, tells when everything in it has started, and lets it end in good order.
class SceneController : public Engine::Component {
 public:
  void OnStart() override;
  /// The given one, else the name of the loaded scene.
  std::string SceneName() const;
  /// Runs the scene's exits side by side.
  Routine Leave();

  /// All of the scene's entries are done.
  HandlerList<> SceneStarted;

 private:
  Routine TellStarted();

  std::string sceneName;

  BOOST_DESCRIBE_CLASS(SceneController, (Engine::Component), (), (), (sceneName))
};

}  // namespace Quarvel::SceneManager
