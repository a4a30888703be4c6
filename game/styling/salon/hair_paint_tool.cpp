/*
 * Puts a haircut on a role and dyes it with a painter that lives for this one call. It needs no
 * camera or sliders, because PaintAll uses neither.
 */
#include "game/styling/salon/hair_paint_tool.h"

#include "engine/base/format.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/styling/salon/hair_paint_color_control.h"

namespace Game {

void HairPaintTool::SetHair(RezeZedi::LumoRoleEntity& role, int haircut, int colour) {
  // Haircut 1 is shape 0, so its item is girl_hair_000.
  const int shape = haircut - 1;
  const auto id = Engine::Format("girl_hair_{0:D3}", shape);
  role.Dress()->AddDressItem({id});
  const auto* hair = role.Dress()->GetDressItem(id);
  const auto* dye = HairColorData::GetPaintData(colour);
  if (!hair || hair->ItemRenderers.empty() || !dye) return;
  HairPaintColorControl painter;
  painter.Init(*hair->ItemRenderers.front(), shape, nullptr);
  painter.PaintAll(*dye);
}

}  // namespace Game
