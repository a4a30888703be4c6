#include "framework/debug/debug_panel.h"

#include <map>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/world/world.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/debug/test_suite_view.h"
#include "framework/debug/test_suites.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/server_time.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/social/social_sync.h"

namespace Quarvel {

LUMO_CLASS(DebugPanel);

using Engine::Log;

namespace {

template <class T>
std::shared_ptr<TestSuite> Make(Engine::Context& context) {
  if (!context.Has<T>()) context.Bind<T>();
  return context.Get<T>().Share();
}

}  // namespace

void DebugPanel::OnRegister() {
  MainView::OnRegister();
  playerIdToSwitch->ended.AddListener(this, &DebugPanel::OnSubmitNewPlayerId);
  RefreshUI();
}

void DebugPanel::OnUnRegister() {
  if (detailsView->IsActive()) OnTestLogging();
  MainView::OnUnRegister();
}

void DebugPanel::RefreshUI() {
  serverAddress->words = "Server:" + configurationService->GetServerUrl();
  fakeNoNetworkToggle->SetOn(networkCheck->IsFakingNoConnection());
}

void DebugPanel::OnUpdate() {
  localTime->words = serverTime->GetLocalTime().ToText("yyyy-MM-dd HH:mm:ss");
  playerId->words = "Player " + playerInfoService->PlayerId();
  if (!detailsView->IsActive()) return;
  std::lock_guard lock(access);
  log->words = _logData;
}

void DebugPanel::OnSkipTime(const std::string& length) {
  using Engine::TimeSpan;
  if (length == "Day") serverTime->SkipTimeForDebug = serverTime->SkipTimeForDebug + TimeSpan::Days(1);
  if (length == "Hour") serverTime->SkipTimeForDebug = serverTime->SkipTimeForDebug + TimeSpan::Hours(1);
  if (length == "Minute") serverTime->SkipTimeForDebug = serverTime->SkipTimeForDebug + TimeSpan::Minutes(1);
}

void DebugPanel::ToggleFakeNoConnection() {
  networkCheck->SetFakeNoConnection(!networkCheck->IsFakingNoConnection());
  RefreshUI();
}

void DebugPanel::OnSubmitNewPlayerId(const std::string& id) { socialSync->SwitchUser(id); }

void DebugPanel::ResetAchievements() { socialService->ResetAllAchievements(); }

void DebugPanel::OnTestLogging() {
  const bool shows = !detailsView->IsActive();
  detailsView->SetActive(shows);
  if (!shows) {
    Log::SetHandler(std::exchange(m_DefaultLogHandler, {}));
    return;
  }
  m_DefaultLogHandler = Log::SetHandler([this](Engine::LogLevel level, std::string_view tag, std::string_view text) {
    m_DefaultLogHandler(level, tag, text);
    UpdateLogView(text);
  });
}

void DebugPanel::UpdateLogView(std::string_view text) {
  // The newest lines are the ones that are looked for.
  constexpr size_t most = 15000, kept = 14000;
  std::lock_guard lock(access);
  if (_logData.size() > most) _logData.erase(0, _logData.find('\n', _logData.size() - kept) + 1);
  _logData.append(text) += '\n';
  scrollRect->SetPosition({0, 0});
}

void DebugPanel::OnTest(const std::string& name) {
  using Open = std::shared_ptr<TestSuite> (*)(Engine::Context&);
  static const std::map<std::string, Open> suites{
      {"Requests", &Make<RequestsTestSuite>}, {"Events", &Make<EventsTestSuite>}, {"Energy", &Make<EnergyTestSuite>},
      {"Teams", &Make<TeamsTestSuite>},       {"Social", &Make<SocialTestSuite>}, {"Store", &Make<StoreTestSuite>},
      {"Publishing", &Make<PublishingTestSuite>}};
  const auto panel = Engine::Resources::Load<Engine::Object>("Debug/TestSuites/DebugTestSuite");
  GetWorld().Instantiate(*panel, GetObject().Parent()).Get<TestSuiteView>()->SetData(suites.at(name)(*injector));
}

void DebugPanel::ClearLog() {
  std::lock_guard lock(access);
  _logData.clear();
}

void DebugPanel::TransparencyToggle() {
  transparency = !transparency;
  for (auto& button : {SendEmailBttn, ClearLogBttn}) button->SetInteractable(!transparency);
  debugViewBackground->catchesTouches = !transparency;
  debugViewBackground->SetAlpha(transparency ? 0.0f : 1.0f);
}

void DebugPanel::ReportLog() {
  const auto& device = Engine::Device::Facts();
  const std::string address = generalParameterConfigModel->GetString("WexoAdminEmail", "support@lumo.example");
  std::string body = "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\nModel: " + device.model +
                     "\n\nOS: " + device.system + "\n\nDevice log: \n\n------------------";
  {
    std::lock_guard lock(access);
    body += _logData;
  }
  body += "\n\n------------------";
  Log::Info("DebugPanel: Email sent to {}", address);
  Engine::Phone::Get().ShowCard({"mail", address, device.productName + " - Device log\n\n" + body, {"OK"}}, [](int) {});
}

}  // namespace Quarvel
