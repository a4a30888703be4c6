#pragma once

#include <functional>
#include <string>

#include "framework/views/game_view.h"
#include "shell/state/device_signals.h"

namespace RezeZedi {

/// What the game wants of the phone around it.
class LumoPluginManager : public Quarvel::GameView {
 public:
  // Pages that the phone lays over the game.
  void showTermsOfUse();
  void showPrivacyPolicy();

  static constexpr const char *PERMISSION_CAMERA = "android.permission.CAMERA",
                              *PERMISSION_READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE",
                              *PERMISSION_WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
  /// Asks the player for one of these rights. She is told the reason when the phone wants that, and when she has refused
  /// before: then only the phone's settings can help. Whoever can't do without the right hears in `refused`, instead of
  /// `then`, that she doesn't want to go there.
  static void RequestPermission(const std::string& permission, const std::string& reason,
                                std::function<void(bool granted)> then, std::function<void()> refused = nullptr);

  /// In some phones a camera is built in upside down.
  static bool IsCameraUpsideDown(bool isFront);

  /// Asks the player whether the phone may show her notes of the game.
  void RegisterNotifications();
  // Whatever calls her back is written when she leaves.
  void OnPause(bool paused) override;
  void OnQuit() override { requestGeneralLocalNotificationSignal->Dispatch(); }

 private:
  Inject<RequestGeneralLocalNotificationSignal> requestGeneralLocalNotificationSignal;

  BOOST_DESCRIBE_CLASS(LumoPluginManager, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
