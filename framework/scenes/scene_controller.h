#pragma once

#include <string>
#include <vector>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "framework/kernel/services/i_back_button_service.h"
#include "framework/kernel/services/i_resource_library.h"
#include "framework/scenes/scene_entry.h"

namespace Quarvel::SceneManager {

/// Stands in a scene, tells when everything in it has started, and lets it end in good order.
class SceneController : public Engine::Component, public IBackButtonListener {
 public:
  /// The newest one; none in a scene without.
  static SceneController* Current();

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override { UnSubscribeFromBackButtonEvent(); }
  /// The given one, else the name of the loaded scene.
  std::string SceneName() const;
  // For what lies elsewhere than on its object or below. False when it comes too late.
  bool AddEntry(SceneEntry& entry);
  bool AddExit(SceneExit& exit);
  /// Runs the scene's exits side by side.
  Routine Leave();

  /// Out of the first of the scene's libraries that has it; they sit on its object or below.
  template <class T>
  std::shared_ptr<T> GetResource(const std::string& name) const {
    for (auto* library : GetObject().GetAllInChildren<IResourceLibrary>())
      if (auto found = library->GetResource<T>(name)) return found;
    return nullptr;
  }

  /// All of the scene's entries are done.
  HandlerList<> SceneStarted;

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  /// Ends the game: nobody who was asked before had something to go back to.
  bool HandleBackButtonPress() override;

 private:
  enum class Stage { Entering, Started, Leaving };
  Routine TellStarted();

  Stage stage = Stage::Entering;
  std::vector<Ref<SceneEntry>> pendingEntries;
  std::vector<Ref<SceneExit>> pendingExits;

  std::string sceneName;
  /// Hears the phone's back button, once the scene has started.
  bool handleBackButton = true;

  BOOST_DESCRIBE_CLASS(SceneController, (Engine::Component, IBackButtonListener), (), (), (sceneName, handleBackButton))
};

}  // namespace Quarvel::SceneManager
