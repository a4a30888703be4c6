#pragma once

/// What is shown to a player only once; her record remembers it under these names.
struct GuideKey {
  static constexpr const char *Map_Story = "guide_map_story", *Map_Contest = "guide_map_contest";
};
