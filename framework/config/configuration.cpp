/*
 * Finds JSON documents by name in up to four folders and joins the variants into one. `Get` goes
 * through `Folders` from the most specific to the most general and keeps the result in a static
 * map, so a document that was found is read once in a run. `ConfigurationService` takes the
 * "connection" document in `Init`, which has to come before its texts are asked for.
 */
#include "framework/config/configuration.h"

#include <algorithm>
#include <map>

#include "engine/device/device.h"
#include "engine/files/content_files.h"

namespace Quarvel {

namespace {

constexpr const char* localFolder = "LocalFramework";

Data::DataElement Read(const std::string& file, const std::string& text) {
  try {
    return Data::DataElement::Parse(text);
  } catch (const Data::ParseError& error) {
    throw Data::ParseError(file + ", " + error.what());
  }
}

}  // namespace

std::vector<std::string> Configuration::Folders() {
  const std::string platform = Engine::Device::Facts().platformFolder;
  return {platform + "/" + localFolder, localFolder, platform + "/Framework", "Framework"};
}

bool Configuration::IsDevelopment() {
  const auto isThere = [](const std::string& folder) { return Engine::ContentFiles::IsFolder(folder); };
  // "config/LocalFramework"
  return std::ranges::any_of(Engine::ContentFiles::List(""), [&](const std::string& kind) {
    return isThere(kind + "/" + Folders()[0]) || isThere(kind + "/" + localFolder);
  });
}

Data::DataElement Configuration::Get(const std::string& id) {
  static std::map<std::string, Data::DataElement> documents;
  const std::string name = id.empty() ? "gameConfig" : id;
  if (const auto known = documents.find(name); known != documents.end()) return known->second;

  Data::DataElement merged = Data::DataElement::Null();
  for (const auto& folder : Folders()) {
    const std::string file = "config/" + folder + "/" + name + ".json";
    const auto text = Engine::ContentFiles::Read(file);
    if (!text) continue;
    const auto variant = Read(file, *text);
    // The first variant found is the base; `Merge` adds only keys it lacks, so {"a":1} before
    // {"a":2,"b":3} gives {"a":1,"b":3}.
    if (merged.IsNull()) merged = variant;
    else merged.Merge(variant);
  }
  // A missing document is not remembered and is looked for again next time.
  if (!merged.IsNull()) documents[name] = merged;
  return merged;
}

void ConfigurationService::Init() { connection = Configuration::Get("connection"); }

std::string ConfigurationService::GetConfigParam(const std::string& key) const {
  // A key that is there with null gives an empty text, not "N/A".
  return connection.ContainsKey(key) ? connection[key].ToText() : "N/A";
}

}  // namespace Quarvel
