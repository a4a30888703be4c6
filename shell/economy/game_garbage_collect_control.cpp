/*
 * Logs the moments at which adverts open and close. Two small factories build the listeners, one
 * for interstitials and one for rewarded videos.
 */
#include "shell/economy/game_garbage_collect_control.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace RezeZedi {

LUMO_CLASS(GameGarbageCollectControl);

void GameGarbageCollectControl::AddListeners() {
  GameView::AddListeners();
  const auto betweenScenes = [](const char* moment) {
    // Interstitials at other locations pass without a log line. Keeping the bare `moment` pointer
    // works because the callers pass string literals, which last as long as the program.
    return [moment](const Quarvel::Publishing::LocationResult& result) {
      if (result.location == Quarvel::ApplicationLocation::SceneTransitions)
        Engine::Log::Info("GameGarbageCollectControl: {} ({}): collect", moment, result.location.Name);
    };
  };
  const auto video = [](const char* moment) {
    // Accepts any arguments, so one listener fits both video signals.
    return [moment](auto&&...) { Engine::Log::Info("GameGarbageCollectControl: {} : collect", moment); };
  };
  interstitialShownSignal->AddListener(this, betweenScenes("OnInterstitialShown"));
  interstitialDoneSignal->AddListener(this, betweenScenes("OnInterstitialDone"));
  requestRewardedAdsSignal->AddListener(this, video("OnRewardedAdsShown"));
  rewardedAdResultSignal->AddListener(this, video("OnRewardedAdsClosed"));
}

}  // namespace RezeZedi
