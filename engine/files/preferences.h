#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// What `Preferences` throws when its file can't be written.
class PreferencesError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Small values that outlive the program. A key that is absent, or holds another kind, gives the default. A file that
/// can't be read is set aside, and holds nobody up.
class Preferences {
 public:
  static std::string Get(std::string_view key, const std::string& otherwise);
  static int32_t Get(std::string_view key, int32_t otherwise);
  static float Get(std::string_view key, float otherwise);
  static void Set(std::string_view key, const std::string& value);
  static void Set(std::string_view key, int32_t value);
  static void Set(std::string_view key, float value);

  static bool Has(std::string_view key);
  static void Delete(std::string_view key);
  static void DeleteAll();
  /// Writes what has changed since the last time.
  static void Save();
};

}  // namespace Engine
