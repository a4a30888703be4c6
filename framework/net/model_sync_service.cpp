#include "framework/net/model_sync_service.h"

#include "engine/base/log.h"
#include "framework/config/configuration.h"
#include "framework/config/data_element.h"
#include "framework/net/server_time.h"
#include "framework/util/parse.h"

namespace Quarvel {

using Result = ConnectionHandler::RequestResult;

namespace {

void ReadServerTime(const std::string& answer, ServerTime& clock) {
  try {
    const auto json = Data::DataElement::Parse(answer);
    if (json.ContainsKey("serverTime")) clock.Set(json["serverTime"].ToText());
  } catch (const Data::ParseError& error) {
    Engine::Log::Warning("The server's time can't be read: {}", error.what());
  }
}

}  // namespace

void ModelSyncService::Init() { isOff = Configuration::Get("connection")["syncType"].ToText() == "Off"; }

Promise<> ModelSyncService::TryConnectToServer() {
  Promise<> connected;
  GetServerTime();
  connected.Resolve();
  return connected;
}

int ModelSyncService::GetMaxProgress() {
  return ParseNumber<int>(gameDB->LoadSyncInfo("maxProgress")).value_or(0);
}

void ModelSyncService::ReportMaxProgress(int progress) {
  gameDB->SaveSyncInfo("maxProgress", std::to_string(progress));
}

void ModelSyncService::SyncData() {
  Engine::Log::Warning("DataSync is disabled, will not attempt to sync player state");
}

void ModelSyncService::GetServerTime() {
  if (isOff) return;
  connectionHandler->SendRequest(this, "GetServerTime", "serverTime", {}, [this](Result result, const auto& text) {
    if (result == Result::Ok) ReadServerTime(text, *serverTime);
  });
}

}  // namespace Quarvel
