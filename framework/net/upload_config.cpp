/*
 * Sends the game's config rows to its server, one request for each row. A click walks through the
 * models; for each, the template in the header settles the server's table name and hands every row
 * with its JSON to Upload. Upload checks build and scene, shapes the row and sends it, and the
 * outcome is written to the sync log.
 */
#include "framework/net/upload_config.h"

#include <cctype>

#include "engine/classes/enum_names.h"
#include "engine/device/device.h"
#include "engine/net/encoding.h"
#include "engine/world/world.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/data/models/category_config_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/item_config_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/data/models/text_config_model.h"
#include "framework/net/connection_handler.h"
#include "framework/net/leaderboard_config_model.h"
#include "framework/net/service_logs.h"

namespace Quarvel {

using Data::DataElement;
using Data::DataObject;
using Result = ConnectionHandler::RequestResult;

LUMO_CLASS(UploadConfig);

// The search is case-sensitive and matches anywhere in the name: "LevelUpload2" counts, "upload"
// doesn't.
bool UploadConfig::IsUploadScene() {
  return Engine::World::Get().scenes.Active().name.find("Upload") != std::string::npos;
}

std::string UploadConfig::AdjustTableToServerTableName(std::string table) {
  if (table.ends_with("_config")) table.erase(table.size() - std::string_view("_config").size());
  std::string name;
  // An underscore is skipped and the letter after it raised: in "item_group" the one at index 4
  // moves on to 5, which gives 'G'. An underscore at the end adds nothing.
  for (size_t at = 0; at < table.size(); ++at) {
    const bool isWordStart = at == 0 || (table[at] == '_' && ++at < table.size());
    if (at < table.size()) name += isWordStart ? static_cast<char>(std::toupper(table[at])) : table[at];
  }
  return name;
}

void UploadConfig::OnUploadClick() {
  UploadConfigModel(*itemConfigModel);
  UploadConfigModel(*achievementsConfigModel);
  UploadConfigModel(*leaderboardConfigModel);
  UploadConfigModel(*generalParametersConfigModel);
  UploadConfigModel(*categoryConfigModel);
  UploadConfigModel(*textConfigModel);
  UploadConfigModel(*rankConfigModel);
}

void UploadConfig::Upload(const std::string& table, const IConfigData& row, const std::string& json) {
  // Checked for each row, so a click in another scene logs one error per row and sends nothing.
  if (!Engine::Device::Facts().isDebugBuild || !IsUploadScene())
    return modelSyncLog.Error("UploadConfig - only a development build uploads, and only in its scene for that");
  // A blob row goes as one Base64 text under "data", any other row as the fields of its JSON.
  DataObject sent =
      row.IsBlob() ? DataObject{{"data", Engine::Base64Encode(json)}} : DataObject(DataElement::Parse(json));
  // GetId decides which id is sent, whatever the JSON held under that key.
  sent.Remove("id");
  sent.Add("id", row.GetId());
  const auto report = [](Result result, const std::string& text) {
    if (result == Result::Ok)
      modelSyncLog.Info("HandleUploadConfigRepsonse (result={})\nresponse={}", Engine::NameOf(result), text);
    else modelSyncLog.Error("Error response: {} response: {}", Engine::NameOf(result), text);
  };
  connectionHandler->SendRequest(this, ServerRequest::UploadConfig(table, Data::DataArray{sent}.ToText()), report);
}

}  // namespace Quarvel
