#pragma once

/// What is shown to a player only once; her record remembers it under these names.
struct GuideKey {
  static constexpr const char *Map_Story = "guide_map_story", *DailyBonus = "guide_dailybonus",
                              *Map_Dressup = "guide_map_dressup", *Map_Contest = "guide_map_contest",
                              *Map_Stylist = "guide_map_stylist", *Rank_Gift_Open = "guide_rank_gift_open";
  /// All of it.
  static constexpr const char* Guide_Over = "guide_over";
};
