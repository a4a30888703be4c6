#pragma once

namespace RezeZedi {
class LumoRoleEntity;
}

namespace Game {

struct HairPaintTool {
  /// She wears that haircut, all of it in one colour. Both count from 1; nothing is dyed when there is no such.
  static void SetHair(RezeZedi::LumoRoleEntity& role, int haircut, int colour);
};

}  // namespace Game
