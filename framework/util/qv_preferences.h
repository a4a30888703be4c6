#pragma once

#include <cstdint>
#include <string>

namespace Quarvel {

/// Small values that outlive the program. A store that can't be read or written is logged, and gives the default.
class QVPreferences {
 public:
  static std::string GetValue(const std::string& key, const std::string& otherwise);
  static std::string GetValue(const std::string& key, const char* otherwise) {
    return GetValue(key, std::string(otherwise));
  }
  static int32_t GetValue(const std::string& key, int32_t otherwise);
  static float GetValue(const std::string& key, float otherwise);
  /// Kept as 1 and 0; any other number is false.
  static bool GetValue(const std::string& key, bool otherwise) { return GetValue(key, otherwise ? 1 : 0) == 1; }

  static void SetValue(const std::string& key, const std::string& value);
  static void SetValue(const std::string& key, const char* value) { SetValue(key, std::string(value)); }
  static void SetValue(const std::string& key, int32_t value);
  static void SetValue(const std::string& key, float value);
  static void SetValue(const std::string& key, bool value) { SetValue(key, value ? 1 : 0); }

  static bool HasKey(const std::string& key);
  static void DeleteKey(const std::string& key);
  static void DeleteAll();
  /// Writes at once what was set.
  static void Save();
};

}  // namespace Quarvel
