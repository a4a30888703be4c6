/*
 * Polls an address without end and turns the answers into one flag, which a signal announces
 * whenever it flips. Init settles the address first and then starts the poll, since the poll and
 * the single question both read the address that is shared by the whole file. The single question
 * goes its own way: it answers its callback and leaves flag and signal alone. The popups are built
 * here too, and don't look at the flag.
 */
#include "framework/net/network_check.h"

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/net/http_request.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/service_logs.h"

namespace Quarvel {

using Engine::Device;
using Engine::HttpRequest;
using Engine::Log;
using Engine::TextOf;

namespace {

constexpr double pollInterval = 5;
std::string checkUrl = "https://ping.lumo.example/";

}  // namespace

const std::string& NetworkCheck::NetworkCheckUrl() { return checkUrl; }

// The last row with the id wins, and an empty value counts as none. Without one the game's
// identifier is appended, but only once: the search for "?bundleId=" makes a second call, such as
// Init's after an early one, add nothing.
void NetworkCheck::ReadUrl(IGameDB& gameDB) {
  std::string configured;
  for (const auto& parameter : gameDB.LoadConfig<GeneralParameterConfigData>())
    if (parameter->id == "NetworkCheckUrl") configured = parameter->value;
  if (!configured.empty()) {
    checkUrl = configured;
    networkCheckLog.Info("Overriding default network check url with url: {}", checkUrl);
  } else if (checkUrl.find("?bundleId=") == checkUrl.npos) {
    checkUrl += "?bundleId=" + Device::Facts().identifier;
  }
}

void NetworkCheck::Init() {
  ReadUrl(*gameDB);
  routineRunner->StartRoutine(Poll());
}

Routine NetworkCheck::Poll() {
  while (true) {
    // A number that is new each time, so that no cache on the way answers.
    const int marker = Engine::Random::Shared().Int(1, 100'000'000);
    const auto request = HttpRequest::Get(fmt::format("{}?p={}", checkUrl, marker));
    co_yield request;
    // Any bytes at all count as an answer, whereas AskOnce goes by the request's error.
    const bool answered = request->BytesReceived() > 0;
    // The flag is set before the signal goes out, so a listener that calls HasInternetConnection
    // sees the new state. Answers of no, no, yes dispatch once, at the third, because the flag
    // starts as false.
    if (std::exchange(isConnected, answered) != answered) networkConnectionChangedSignal->Dispatch(answered);
    co_yield Engine::Seconds(pollInterval);
  }
}

bool NetworkCheck::HasInternetConnection() const { return isConnected && !fakesNoConnection; }

void NetworkCheck::CheckInternetConnectionAsync(std::function<void(bool)> callback) {
  routineRunner->StartRoutine(AskOnce(std::move(callback)));
}

// The callback is taken by value so that the routine owns it while it waits.
Routine NetworkCheck::AskOnce(std::function<void(bool)> callback) {
  const auto request = HttpRequest::Get(checkUrl);
  co_yield request;
  callback(request->Error().empty());
}

void NetworkCheck::ShowNoConnectionPopup() { ShowNoConnectionPopup("", TextOf("txt_net_none")); }

void NetworkCheck::ShowNoConnectionPopup(const std::string& title, const std::string& message) {
  GeneralDialogData dialog;
  dialog.title = title;
  dialog.message = message;
  dialog.imageTemplatePath = "Framework/GamePopups/Offline";
  dialog.hasCloseButton = false;
  dialog.buttons.push_back(std::make_shared<BasicDialogButtonData>(TextOf("txt_prompt_button_ok")));
  genericDialog->Show(dialog, true, false, false);
}

void NetworkCheck::ShowNoSocialServicePopup() {
  const bool isAndroid = Device::Facts().platform == "Android";
  ShowNoConnectionPopup(TextOf(isAndroid ? "txt_net_play_title" : "txt_net_game_center_title"),
                        TextOf(isAndroid ? "txt_net_play_message" : "txt_net_game_center_message"));
}

void NetworkCheck::SetFakeNoConnection(bool value) {
  networkCheckLog.Info("SetFakeNoConnection : {}", value ? "True" : "False");
  if (Device::Facts().isDebugBuild) fakesNoConnection = value;
  else networkCheckLog.Error("Faking no connection is only allowed in development builds");
}

}  // namespace Quarvel
