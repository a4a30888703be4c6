#pragma once

#include "framework/publishing/adverts/advert_signals.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class NetworkCheck;
namespace Publishing {
class ILocationManager;
}

/// Leads to the publisher's other games, while there are any to show. Its button calls `OnClick`.
class MoreAppsButtonView : public MainView {
 public:
  void OnClick();
  void OnFocus(bool focused) override;
  void OnPause(bool paused) override;

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void Refresh();
  Routine KeepRefreshing();
  void OnLocationClosed(const Publishing::LocationResult& result);
  /// The player comes back to the game.
  void OnReturn();
  void Show(bool visible);

  /// Otherwise the button stays, and rests.
  bool hideIfNotReady = true;
  /// How often it looks again, in seconds, and how many times more than once.
  float checkShowAvailabilityLoopLength = 2;
  int maxRefreshAttempts = 3;

  Inject<RequestAppShelfSignal> requestAppShelfSignal;
  Inject<SoundManager> soundManager;
  Inject<NetworkCheck> networkCheck;
  Inject<Publishing::ILocationManager> locationManager;
  Inject<LocationClosedSignal> locationClosedSignal;

  BOOST_DESCRIBE_CLASS(MoreAppsButtonView, (MainView), (OnClick), (),
                       (hideIfNotReady, checkShowAvailabilityLoopLength, maxRefreshAttempts))
};

}  // namespace Quarvel
