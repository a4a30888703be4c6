#pragma once

#include <map>

#include "game/roles/look/lumo_makeup_data.h"

namespace Game {

/// Which brows and eyes she wears, by their places in the make-up bar. It lasts as long as the program runs.
class MakeupRoleData {
 public:
  static MakeupRoleData& Instance() {
    static MakeupRoleData one;
    return one;
  }

  /// All other make-up is painted, and not kept here.
  void SetData(RezeZedi::LumoMakeupCategory category, int index) {
    if (const auto found = worn.find(category); found != worn.end()) found->second = index;
  }
  /// -1 for what is painted.
  int GetTextureIndex(RezeZedi::LumoMakeupCategory category) const {
    const auto found = worn.find(category);
    return found == worn.end() ? -1 : found->second;
  }

 private:
  std::map<RezeZedi::LumoMakeupCategory, int> worn{{RezeZedi::LumoMakeupCategory::Eyebrow, 0},
                                                   {RezeZedi::LumoMakeupCategory::Eyecolor, 0}};
};

}  // namespace Game
