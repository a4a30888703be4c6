#pragma once

#include <string_view>

namespace Engine {

/// Switches many sound sources at once: those of one group, or everything that can be heard.
class SoundGroups {
 public:
  static void SetMuted(std::string_view group, bool muted);
  static bool IsMuted(std::string_view group);
  static void SetAllMuted(bool muted);
  static bool AreAllMuted();
};

}  // namespace Engine
