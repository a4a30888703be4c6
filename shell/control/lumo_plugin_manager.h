#pragma once

#include "framework/views/game_view.h"
#include "shell/state/device_signals.h"

namespace RezeZedi {

/// What the game wants of the phone around it.
class LumoPluginManager : public Quarvel::GameView {
 public:
  // Pages of the publisher's, outside the game.
  void showTermsOfUse();
  void showPrivacyPolicy();

  void RequestNotifications() { requestNotifications->Dispatch(); }

 private:
  std::string termsOfUse, privacyPolicy;

  Inject<RequestGeneralLocalNotificationSignal> requestNotifications;

  BOOST_DESCRIBE_CLASS(LumoPluginManager, (Quarvel::GameView), (), (), (termsOfUse, privacyPolicy))
};

}  // namespace RezeZedi
