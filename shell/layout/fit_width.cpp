#include "shell/layout/fit_width.h"

#include <algorithm>

#include "engine/ui/canvas.h"

LUMO_CLASS(FitWidth);

void FitWidth::Fit() {
  // A new canvas learns the window's shape only when it is drawn.
  if (auto* canvas = Engine::Canvas::Of(GetObject())) canvas->Update();
  auto* own = Engine::Rect::Of(GetObject());
  const auto* outer = GetObject().Parent() ? Engine::Rect::Of(*GetObject().Parent()) : nullptr;
  if (!own || !outer || width <= 0) return;
  const float scale = std::min(1.0f, outer->Width() / width);
  const glm::vec2 size = outer->Size() / scale;
  if (own->Size() != size) own->SetSize(size);
  GetObject().SetLocalScale(glm::vec3(scale));
}
