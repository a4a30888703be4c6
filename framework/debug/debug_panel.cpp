/*
 * Serves the buttons of the framework's debug panel, mostly by passing them on to the injected
 * services. The clock and the player are written anew on each update, the server address and the
 * offline toggle only by RefreshUI. A logger exists only while the log view is open; its lines are
 * moved into _logData, which outlives it and is what ReportLog sends.
 */
#include "framework/debug/debug_panel.h"

#include <map>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/net/encoding.h"
#include "engine/world/world.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/debug/test_suite_view.h"
#include "framework/debug/test_suites.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/server_time.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/social/social_sync.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

LUMO_CLASS(DebugPanel);

namespace {

template <class T>
std::shared_ptr<TestSuite> Make(Engine::Context& context) {
  // Binds the suite on first use only, so that later calls find the binding already in the
  // context.
  if (!context.Has<T>()) context.Bind<T>();
  return context.Get<T>().Share();
}

}  // namespace

void DebugPanel::OnRegister() {
  MainView::OnRegister();
  playerIdToSwitch->ended.AddListener(this, &DebugPanel::OnSubmitNewPlayerId);
  RefreshUI();
}

void DebugPanel::RefreshUI() {
  serverAddress->words = "Server:" + configurationService->GetServerUrl();
  // Taken from NetworkCheck itself, so the toggle shows the state that really holds after each
  // change.
  fakeNoNetworkToggle->SetOn(networkCheck->IsFakingNoConnection());
}

void DebugPanel::OnUpdate() {
  localTime->words = serverTime->GetLocalTime().ToText("yyyy-MM-dd HH:mm:ss");
  playerId->words = "Player " + playerInfoService->PlayerId();
  if (_debugPanelLogger) UpdateLogView();
}

void DebugPanel::OnSkipTime(const std::string& length) {
  static const std::map<std::string, int> minutes{{"Day", 24 * 60}, {"Hour", 60}, {"Minute", 1}};
  const auto skipped = minutes.find(length);
  if (skipped == minutes.end()) return;
  // Adds to what was skipped before: "Day" and then "Hour" move the clock on by 1440 + 60 = 1500
  // minutes. A name that is not in the table changes nothing.
  serverTime->SkipTimeForDebug = serverTime->SkipTimeForDebug + Engine::TimeSpan::Minutes(skipped->second);
}

void DebugPanel::ToggleFakeNoConnection() {
  networkCheck->SetFakeNoConnection(!networkCheck->IsFakingNoConnection());
  RefreshUI();
}

void DebugPanel::OnSubmitNewPlayerId(const std::string& id) {
  socialSync->SwitchUser(id);
  playerIdToSwitch->SetWords("");
}

void DebugPanel::ResetAchievements() { socialService->ResetAllAchievements(); }

void DebugPanel::OnTestLogging() {
  const bool shows = !detailsView->IsActive();
  detailsView->SetActive(shows);
  // Without its logger OnUpdate leaves the log alone, while _logData keeps what was gathered so
  // far.
  if (!shows) return _debugPanelLogger.reset();
  // Comes before the call below, so that what is logged there is collected too.
  _debugPanelLogger.emplace();
  // Whoever gets it by mail wants to know.
  LogOrvoVersions();
}

void DebugPanel::UpdateLogView() {
  // How it began is kept, and what has come last.
  constexpr size_t most = 15000, kept = 14000;
  const auto lines = _debugPanelLogger->Take();
  if (lines.empty()) return;
  for (const auto& line : lines) {
    // resize cuts off the end, so the beginning stays and new lines follow it. The distance
    // between the two limits spares a cut for every line. As the check comes before the line is
    // added, one line may carry the text past 15000.
    if (_logData.size() > most) _logData.resize(FirstLetters(_logData, kept).size());
    _logData.append(line.text) += '\n';
  }
  log->Show(_logData);
}

void DebugPanel::ToggleAdditionalDebugPanel() {
  // This reference may be unset, and the button then does nothing.
  if (AdditionalDebugPanel) AdditionalDebugPanel->SetActive(!AdditionalDebugPanel->IsActive());
}

void DebugPanel::OnTest(const std::string& name) {
  using Open = std::shared_ptr<TestSuite> (*)(Engine::Context&);
  static const std::map<std::string, Open> suites{
      {"Requests", &Make<RequestsTestSuite>},    {"Events", &Make<EventsTestSuite>}, {"Energy", &Make<EnergyTestSuite>},
      {"Teams", &Make<TeamsTestSuite>},          {"Social", &Make<SocialTestSuite>}, {"Store", &Make<StoreTestSuite>},
      {"Publishing", &Make<PublishingTestSuite>}};
  const auto panel = Engine::Resources::Load<Engine::Object>("Debug/TestSuites/DebugTestSuite");
  // at() throws for a name that is missing from the table, so a button for a new suite needs an
  // entry above.
  GetWorld().Instantiate(*panel, &GetObject()).Get<TestSuiteView>()->SetData(suites.at(name)(*injector));
}

void DebugPanel::ClearLog() {
  // Lines still waiting in an open logger are not touched and appear with the next update.
  _logData.clear();
  log->Show("");
}

void DebugPanel::TransparencyToggle() {
  transparency = !transparency;
  // The game has the screen to itself.
  for (auto& hidden : {sheet, SendEmailBttn, ClearLogBttn}) hidden->SetActive(!transparency);
  debugViewBackground->catchesTouches = !transparency;
  // Words alone would be lost in the game's colours.
  debugViewBackground->SetAlpha(transparency ? 0.6f : 1.0f);
}

void DebugPanel::ReportLog() {
  const auto& device = Engine::Device::Facts();
  std::string address = generalParameterConfigModel->GetString("WexoAdminEmail", "");
  // An empty entry in the config is treated like a missing one.
  if (address.empty()) address = "support@lumo.example";
  const std::string body =
      "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\nModel: " + device.model +
      "\n\nOS: " + device.system + "\n\nDevice log: \n\n------------------" + _logData + "\n\n------------------";
  Engine::Log::Info("DebugPanel: Email sent to {}", address);
  // Subject and body are encoded because spaces, line breaks or an & from the log would otherwise
  // break up the address.
  Engine::Device::OpenAddress(fmt::format("mailto:{}?subject={}&body={}", address,
                                          Engine::PercentEncode(device.productName + " - Device log"),
                                          Engine::PercentEncode(body)));
}

}  // namespace Quarvel
