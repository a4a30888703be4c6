/*
 * Pins a rect without size to one of nine points of its parent.
 */
#include "shell/layout/lumo_ui_anchor.h"

#include "engine/classes/enum_names.h"
#include "engine/ui/rect.h"

namespace RezeZedi {

LUMO_CLASS(LumoUIAnchor);

void LumoUIAnchor::OnUpdate() {
  if (anchorPos != applied) Apply();
}

void LumoUIAnchor::Apply() {
  applied = anchorPos;
  const int place = static_cast<int>(anchorPos) - 1;
  // MiddleRight is 6, so place is 5: x is 2 / 2.0 = 1, y is 1 - 1 / 2.0 = 0.5.
  const glm::vec2 point(place % 3 / 2.0f, 1 - place / 3 / 2.0f);
  auto& rect = Engine::Rect::Ensure(GetObject());
  rect.SetAnchors(point, point);
  rect.SetSizeDelta(glm::vec2(0));
  GetObject().name = "Anchor_" + Engine::NameOf(anchorPos);
}

}  // namespace RezeZedi
