/*
 * Keeps a picture of stacked items up to date while drawing as little as it can. Refresh collects
 * the draw calls from the bottom up and compares them with those drawn last. The calls below the
 * first difference are kept in a second picture, settled; the target becomes a copy of it with the
 * remaining calls drawn on top. Refresh has to run before the target is read, as GenerateTexture
 * does.
 */
#include "engine/paint/drawing_canvas.h"

#include <algorithm>
#include <optional>

#include "engine/draw/flat/quads.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/gpu/picture_memory.h"
#include "engine/draw/screen.h"

namespace Engine {

LUMO_CLASS(DrawingCanvas);

namespace {

/// Around what is drawn; a mesh may have corners that nothing uses.
Box Around(const DrawCall& call) {
  const auto& corners = call.mesh->subMeshes[static_cast<size_t>(call.subMesh)];
  std::optional<Box> box;
  for (const uint32_t corner : corners) {
    const auto& at = call.mesh->positions[corner];
    box = box ? box->With({at, at}) : Box{at, at};
  }
  return box.value_or(Box{});
}

}  // namespace

void DrawingCanvas::SetBaseTexture(std::shared_ptr<Texture> texture) {
  // A new material each time makes the lowest call differ, so Refresh draws everything again.
  base = texture ? std::make_shared<Material>("Sprite/Default") : nullptr;
  if (base) base->SetMainTexture(std::move(texture));
}

void DrawingCanvas::PutInItem(std::shared_ptr<CanvasItem> item) {
  std::erase(items, item);
  items.push_back(std::move(item));
}

void DrawingCanvas::RemoveItem(const CanvasItem& item) {
  std::erase_if(items, [&](auto& one) { return one.get() == &item; });
}

void DrawingCanvas::SettleItems() {
  settledItems.insert(settledItems.end(), items.begin(), items.end());
  items.clear();
}

const std::shared_ptr<RenderTarget>& DrawingCanvas::TargetTexture() {
  if (!target) target = std::make_shared<RenderTarget>(textureSize, textureSize);
  return target;
}

std::shared_ptr<Texture> DrawingCanvas::GenerateTexture() {
  Refresh();
  // It is also seen from afar.
  auto picture = std::make_shared<Texture>(TargetTexture()->Width(), target->Height(), PixelFormat::Rgba32, true);
  picture->SetPixels(target->Read()->Pixels());
  return picture;
}

bool DrawingCanvas::Drawn::operator==(const Drawn& other) const {
  // A mesh can be refilled in place, hence the version. The box is left out because it is not yet
  // worked out when Refresh compares.
  return call.mesh == other.call.mesh && call.material == other.call.material && version == other.version;
}

void DrawingCanvas::Refresh() {
  // Returns before anything is recorded, so the changes are still found by a later call.
  if (!Screen::CanDraw()) return;
  static const auto sheet = [] {
    auto mesh = std::make_shared<Mesh>();
    AddQuad(*mesh, {{0, 0}, {1, 1}}, {{0, 0}, {1, 1}}, glm::vec4(1));
    return mesh;
  }();
  DrawList list;
  if (base) list.Add({sheet, 0, base});
  const float texel = 1.0f / static_cast<float>(TargetTexture()->Width());
  // Gives the order from the bottom: settled ground, ground among the items, then the settled rest
  // and the other items.
  for (const bool isGround : {true, false})
    for (const auto* all : {&settledItems, &items})
      for (auto& item : *all)
        if (item->isShown && item->isGround == isGround) item->Collect(list, *surface, texel);

  std::vector<Drawn> now;
  for (auto& call : list.calls) now.push_back({call, call.mesh->Version(), {}});
  // Stops at the shorter list's end, so both ends are checked below: a call removed from the top
  // leaves only wasThere short of its end.
  const auto [changed, wasThere] = std::mismatch(now.begin(), now.end(), drawn.begin(), drawn.end());
  const bool sameColour = colour == drawnColour;
  if (changed == now.end() && wasThere == drawn.end() && sameColour) return;

  // Until something lies there, it needs no second picture.
  if (now.empty()) {
    Painter::Begin(*target, {0, 0, 1, 1}, Clear::Colour, colour);
    // Dropping it also makes settledCount start again from 0 when something next lies here.
    settled = nullptr;
    drawn.clear();
    drawnColour = colour;
    return;
  }
  const auto same = sameColour ? static_cast<size_t>(changed - now.begin()) : 0;
  // What lay there before, and what lies there now.
  std::optional<Box> part;
  const auto add = [&](const Box& box) { part = part ? part->With(box) : box; };
  for (size_t i = same; i < drawn.size(); ++i) add(drawn[i].box);
  for (size_t i = 0; i < now.size(); ++i) {
    now[i].box = i < same ? drawn[i].box : Around(now[i].call);
    if (i >= same) add(now[i].box);
  }
  const unsigned before = target->Version();
  const bool isNew = !settled;
  if (isNew) settled = std::make_shared<RenderTarget>(target->Width(), target->Height());
  // settled can only be added to. With 3 calls in it and a change at index 1, it is cleared and
  // gets call 0 again; with a change at index 4, it just gains call 3.
  if (isNew || same < settledCount || !sameColour) {
    Painter::Begin(*settled, {0, 0, 1, 1}, Clear::Colour, colour);
    settledCount = 0;
  }
  const std::span all(now);
  Draw(*settled, all.subspan(settledCount, same - settledCount));
  settledCount = same;
  settled->CopyTo(*target);
  Draw(*target, all.subspan(same));
  // Whoever shows it smoothly takes in the neighbours.
  const float more = 2 * texel;
  // A new colour changes the whole picture, so a part is told only when the colour stayed.
  if (sameColour && part)
    PictureMemory::Tell({before, target->Version(), glm::vec2(part->low) - more, glm::vec2(part->high) + more});
  drawn = std::move(now);
  drawnColour = colour;
}

void DrawingCanvas::Draw(RenderTarget& into, std::span<const Drawn> calls) {
  if (calls.empty()) return;
  DrawList list;
  for (auto& one : calls) list.Add(one.call);
  // Nothing is cleared, since the calls go on top of what the picture already holds.
  Painter::Begin(into, {0, 0, 1, 1}, Clear::Nothing, {});
  Painter::Draw(list, {glm::ortho(0.0f, 1.0f, 0.0f, 1.0f, -1.0f, 1.0f)});
}

}  // namespace Engine
