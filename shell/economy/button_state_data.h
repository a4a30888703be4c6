#pragma once

#include <set>
#include <string>

namespace RezeZedi {

/// What watched videos have opened that no model knows, by any key: until the game ends or is left for a while.
class ButtonStateData {
 public:
  static void AddRelease(const std::string& key) { released.insert(key); }
  static bool IsReleased(const std::string& key) { return released.contains(key); }
  static void RemoveRelease(const std::string& key) { released.erase(key); }
  static void Clear() { released.clear(); }

 private:
  static inline std::set<std::string> released;
};

}  // namespace RezeZedi
