/*
 * Holds the preferences as one JSON object in memory, read from a file in the persistent folder.
 * Getters and setters reach it through `Open`, which loads it anew when that folder's path has
 * changed. Changes stay in memory until `Save`; call it before the data folder changes, because
 * the newly read store replaces the old one with all that was unsaved.
 */
#include "engine/files/preferences.h"

#include <nlohmann/json.hpp>

#include <limits>

#include "engine/files/files.h"
#include "engine/files/folders.h"

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

struct Store {
  std::string path;
  Json values = Json::object();
  bool changed = false;
};

Store store;

/// Read at the first use, and anew when the data folder has changed.
Store& Open() {
  const std::string path = Folders::Persistent() + "/preferences.json";
  if (path == store.path) return store;
  Store opened{path};
  const auto understand = [&](const std::string& text) {
    // With exceptions off, broken text gives a discarded value, which is no object. Valid JSON of
    // another kind, such as a list, is refused too, and `Files::Read` sets the file aside.
    opened.values = Json::parse(text, nullptr, false);
    return opened.values.is_object();
  };
  // A refused parse leaves something other than an object behind, so it is put back to an empty
  // one.
  if (!Files::Read(path, understand)) opened.values = Json::object();
  store = std::move(opened);
  return store;
}

// The pointer leads into the store; use it before the next change.
const Json* Find(std::string_view key) {
  const auto& values = Open().values;
  const auto found = values.find(key);
  return found == values.end() ? nullptr : &*found;
}

void Put(std::string_view key, Json value) {
  auto& open = Open();
  auto& place = open.values[std::string(key)];
  // The library holds 1 and 1.0 to be equal. Without comparing types, setting 1.0 over a stored 1
  // would be dropped, and the float getter would go on giving its default. A new key starts as
  // null, so it differs from any value set here.
  if (place == value && place.type() == value.type()) return;
  place = std::move(value);
  open.changed = true;
}

}  // namespace

std::string Preferences::Get(std::string_view key, const std::string& otherwise) {
  const auto* value = Find(key);
  return value && value->is_string() ? value->get<std::string>() : otherwise;
}

int32_t Preferences::Get(std::string_view key, int32_t otherwise) {
  using Limits = std::numeric_limits<int32_t>;
  const auto* value = Find(key);
  if (!value || !value->is_number_integer()) return otherwise;
  const auto number = value->get<int64_t>();
  // A file may hold more than fits: 3000000000 gives the default instead of a wrapped number.
  return number >= Limits::min() && number <= Limits::max() ? static_cast<int32_t>(number) : otherwise;
}

float Preferences::Get(std::string_view key, float otherwise) {
  const auto* value = Find(key);
  return value && value->is_number_float() ? value->get<float>() : otherwise;
}

void Preferences::Set(std::string_view key, const std::string& value) { Put(key, value); }
void Preferences::Set(std::string_view key, int32_t value) { Put(key, value); }
void Preferences::Set(std::string_view key, float value) { Put(key, value); }

bool Preferences::Has(std::string_view key) { return Find(key) != nullptr; }

void Preferences::Delete(std::string_view key) {
  auto& open = Open();
  if (open.values.erase(std::string(key)) > 0) open.changed = true;
}

void Preferences::DeleteAll() {
  auto& open = Open();
  // Earlier unsaved changes still count, even when the store is empty by now.
  open.changed = open.changed || !open.values.empty();
  open.values.clear();
}

void Preferences::Save() {
  auto& open = Open();
  if (!open.changed) return;
  // A text that is no UTF-8 must not keep all others from being saved.
  const auto text = open.values.dump(2, ' ', false, Json::error_handler_t::replace);
  // When this throws, `changed` stays true, so a later `Save` tries again.
  if (!Files::Write(open.path, text)) throw PreferencesError("The preferences can't be saved: " + open.path);
  open.changed = false;
}

}  // namespace Engine
