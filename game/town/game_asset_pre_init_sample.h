#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/kernel/i_application_pre_init.h"
#include "shell/resources/load_request.h"

namespace Game {

/// Reads which bundles there are and loads them all, before the kernel starts.
class GameAssetPreInitSample : public Engine::Component, public Quarvel::IApplicationPreInit {
 public:
  /// The player is told of what is missing. A bundle that can't be loaded stops nothing; a config that can't be read
  /// stops the game.
  void Init() override { StartRoutine(InitAsync()); }

 private:
  Routine InitAsync();
  /// Its share of the bar.
  Routine RunLoadRequest(std::shared_ptr<RezeZedi::ResourceManagement::LoadRequest> request, float from, float to);
  void ShowProgress(float value);
  void Finish(bool isWhole, bool goesOn);

  // Shows how far it is and what went wrong, where a scene has them.
  Ref<Engine::Image> loadingBar;
  Ref<Engine::Text> loadingInfo;

  BOOST_DESCRIBE_CLASS(GameAssetPreInitSample, (Engine::Component, Quarvel::IApplicationPreInit), (), (),
                       (loadingBar, loadingInfo))
};

}  // namespace Game
