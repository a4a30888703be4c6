#pragma once

#include <optional>
#include <string>

#include "engine/classes/class_info.h"
#include "engine/classes/json.h"
#include "engine/files/files.h"

namespace RezeZedi {

/// Records as JSON: in files of the player's, and in texts that content ships.
class LumoData {
 public:
  /// None when there is no such file, or nothing in it can be understood. Otherwise the record has all that could be. A
  /// damaged file is set aside first, so that saving never writes over what might still be rescued.
  template <class T>
  static std::optional<T> LoadFromJsonFile(const std::string& path) {
    T value;
    return ReadFile(path, Engine::typeOf<T>, &value) ? std::optional(std::move(value)) : std::nullopt;
  }

  /// The file is the old one or the whole new one, whatever happens; false when it is still the old one.
  template <class T>
  static bool SaveToJsonFile(const T& value, const std::string& path, bool pretty = false) {
    return Engine::Files::Write(path, Engine::ToJson(value, pretty));
  }

  template <class T>
  static std::optional<T> LoadFromJsonResource(const std::string& path) {
    T value;
    return ReadResource(path, Engine::typeOf<T>, &value) ? std::optional(std::move(value)) : std::nullopt;
  }

 private:
  static bool ReadFile(const std::string& path, const Engine::TypeInfo& type, void* value);
  static bool ReadResource(const std::string& path, const Engine::TypeInfo& type, void* value);
};

}  // namespace RezeZedi
