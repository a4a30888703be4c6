#pragma once

namespace Engine {

/// What the pictures since the last frame's beginning took.
struct DrawStatistics {
  int drawCalls = 0, triangles = 0, uploads = 0;

  static DrawStatistics& Now() {
    static DrawStatistics statistics;
    return statistics;
  }
};

}  // namespace Engine
