#pragma once

#include <mutex>

#include "engine/base/log.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/input_field.h"
#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/controls/toggle.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/config/configuration.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class ISocialService;
class NetworkCheck;
class PlayerInfoService;
class ServerTime;
class SocialSync;

/// For those who make the game: moves the clock on, pretends to be offline, becomes another player, and shows what the
/// game logs while it goes on below.
class DebugPanel : public MainView {
 public:
  void OnUpdate() override;

  // What its buttons call.
  /// "Day", "Hour" or "Minute"
  void OnSkipTime(const std::string& length);
  void ToggleFakeNoConnection();
  void ResetAchievements();
  void RestartApp() { restartAppSignal->Dispatch(); }
  void OnTestLogging();
  void ClearLog();
  void TransparencyToggle();
  /// By mail, to whoever looks after the game.
  void ReportLog();
  /// "Events": opens the suite of that name.
  void OnTest(const std::string& suite);

 protected:
  void OnRegister() override;
  void OnUnRegister() override;

 private:
  void RefreshUI();
  void OnSubmitNewPlayerId(const std::string& playerId);
  void UpdateLogView(std::string_view text);

  Ref<Engine::Text> localTime, serverAddress, playerId, log;
  Ref<Engine::InputField> playerIdToSwitch;
  Ref<Engine::Toggle> fakeNoNetworkToggle;
  /// What was logged, with its buttons.
  Ref<Engine::Object> detailsView;
  Ref<Engine::Image> debugViewBackground;
  Ref<Engine::ScrollView> scrollRect;
  Ref<Engine::Button> ClearLogBttn, SendEmailBttn;

  /// Others may log at the same time.
  std::mutex access;
  std::string _logData;
  bool transparency = false;
  /// The log's usual handler, which goes on getting everything.
  Engine::Log::Handler m_DefaultLogHandler;

  Inject<Engine::Context> injector;
  Inject<ServerTime> serverTime;
  Inject<NetworkCheck> networkCheck;
  Inject<PlayerInfoService> playerInfoService;
  Inject<ConfigurationService> configurationService;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<ISocialService> socialService;
  Inject<SocialSync> socialSync;
  Inject<OrvoRestartAppSignal> restartAppSignal;

  BOOST_DESCRIBE_CLASS(DebugPanel, (MainView),
                       (OnSkipTime, ToggleFakeNoConnection, ResetAchievements, RestartApp, OnTestLogging, ClearLog,
                        TransparencyToggle, ReportLog, OnTest),
                       (),
                       (localTime, serverAddress, playerId, log, playerIdToSwitch, fakeNoNetworkToggle, detailsView,
                        debugViewBackground, scrollRect, ClearLogBttn, SendEmailBttn))
};

}  // namespace Quarvel
