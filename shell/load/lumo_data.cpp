#include "shell/load/lumo_data.h"

#include <nlohmann/json.hpp>

#include <algorithm>

#include "engine/base/log.h"
#include "engine/content/resources.h"

namespace RezeZedi {

using namespace Engine;

bool LumoData::ReadFile(const std::string& path, const TypeInfo& type, void* value) {
  const auto nothing = WriteJson(type, value, false);
  return Files::Read(path, [&](const std::string& text) {
    // No record is saved as nothing; after a power cut a file may be empty, or all zeros.
    if (std::ranges::all_of(text, [](unsigned char letter) { return letter <= ' '; })) return false;
    const auto read = ReadJson(type, value, text);
    if (read) return true;
    Log::Error("{} can't be read: {}", path, read.error);
    const auto understood = WriteJson(type, value, false);
    // What was cut off ends in half a record.
    if (understood == nothing || !nlohmann::json::accept(text)) return false;
    Files::Mend(path, understood);
    return true;
  });
}

bool LumoData::ReadResource(const std::string& path, const TypeInfo& type, void* value) {
  if (!Resources::Has<TextFile>(path)) return false;
  const auto file = Resources::Load<TextFile>(path);
  if (!file) return false;
  const auto read = ReadJson(type, value, file->text);
  if (!read) Log::Error("{} can't be read: {}", path, read.error);
  return bool(read);
}

}  // namespace RezeZedi
