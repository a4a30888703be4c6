#pragma once

#include <optional>

#include "engine/ui/controls/input_field.h"
#include "engine/ui/controls/toggle.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/config/configuration.h"
#include "framework/debug/debug_panel_logger.h"
#include "framework/debug/log_view.h"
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
  /// "Day", "Hour" or "Minute", on the server's clock. Until the game ends.
  void OnSkipTime(const std::string& length);
  void ToggleFakeNoConnection();
  void ResetAchievements();
  void RestartApp() { restartAppSignal->Dispatch(); }
  void OnTestLogging();
  void ClearLog();
  void TransparencyToggle();
  /// By mail, to whoever looks after the game.
  void ReportLog();
  /// What the game has logged since it started.
  void ToggleAdditionalDebugPanel();
  /// "Events": opens the suite of that name.
  void OnTest(const std::string& suite);

 protected:
  void OnRegister() override;

 private:
  void RefreshUI();
  void OnSubmitNewPlayerId(const std::string& playerId);
  void UpdateLogView();

  Ref<Engine::Text> localTime, serverAddress, playerId;
  Ref<Engine::InputField> playerIdToSwitch;
  Ref<Engine::Toggle> fakeNoNetworkToggle;
  /// All but the log.
  Ref<Engine::Object> sheet;
  /// What was logged, with its buttons.
  Ref<Engine::Object> detailsView;
  Ref<Engine::Image> debugViewBackground;
  Ref<LogView> log;
  Ref<Engine::Object> ClearLogBttn, SendEmailBttn, AdditionalDebugPanel;

  std::string _logData;
  bool transparency = false;
  /// While the log is shown.
  std::optional<DebugPanelLogger> _debugPanelLogger;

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
                        TransparencyToggle, ReportLog, ToggleAdditionalDebugPanel, OnTest),
                       (),
                       (localTime, serverAddress, playerId, playerIdToSwitch, fakeNoNetworkToggle, sheet, detailsView,
                        debugViewBackground, log, ClearLogBttn, SendEmailBttn, AdditionalDebugPanel))
};

}  // namespace Quarvel
