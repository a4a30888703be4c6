#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "framework/kernel/services/i_back_button_service.h"

namespace Quarvel::SceneManager {

/// Stands in a scene, tells when everything in it has started, and lets it end in good order.
class SceneController : public Engine::Component, public IBackButtonListener {
 public:
  void OnStart() override;
  void OnDestroy() override { UnSubscribeFromBackButtonEvent(); }
  /// The given one, else the name of the loaded scene.
  std::string SceneName() const;
  /// Runs the scene's exits side by side.
  Routine Leave();

  /// All of the scene's entries are done.
  HandlerList<> SceneStarted;

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  /// Ends the game: nobody who was asked before had something to go back to.
  bool HandleBackButtonPress() override;

 private:
  Routine TellStarted();

  std::string sceneName;
  /// Hears the phone's back button, once the scene has started.
  bool handleBackButton = true;

  BOOST_DESCRIBE_CLASS(SceneController, (Engine::Component, IBackButtonListener), (), (), (sceneName, handleBackButton))
};

}  // namespace Quarvel::SceneManager
