#pragma once

#include "framework/views/game_view.h"
#include "shell/state/device_signals.h"

namespace RezeZedi {

/// What the game wants of the phone around it.
class LumoPluginManager : public Quarvel::GameView {
 public:
  // Pages that the phone lays over the game.
  void showTermsOfUse();
  void showPrivacyPolicy();

  void RequestNotifications() { requestNotifications->Dispatch(); }

 private:
  Inject<RequestGeneralLocalNotificationSignal> requestNotifications;

  BOOST_DESCRIBE_CLASS(LumoPluginManager, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
