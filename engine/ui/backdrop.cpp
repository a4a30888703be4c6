#include "engine/ui/backdrop.h"

#include <algorithm>

#include "engine/ui/canvas.h"

namespace Engine {

LUMO_CLASS(Backdrop);

void Backdrop::Cover() {
  auto* own = Rect::Of(GetObject());
  auto* canvas = Canvas::Of(GetObject());
  // A new canvas learns the window's shape only when it is drawn.
  if (canvas) canvas->Update();
  auto* whole = canvas ? Rect::Of(canvas->GetObject()) : nullptr;
  if (!own || !whole || own->Width() <= 0 || own->Height() <= 0) return;
  const float scale = std::max({1.0f, whole->Width() / own->Width(), whole->Height() / own->Height()});
  GetObject().SetLocalScale(glm::vec3(scale));
}

}  // namespace Engine
