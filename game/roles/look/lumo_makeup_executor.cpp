/*
 * Follows the brush over a face and brings colour to where rays from the camera meet its mesh.
 * OnPaint splits the way from the last point into looks, Find turns a look into a hit, and PaintAt
 * either stamps with the paint kit at the hit's coordinates or changes the whole picture.
 * OnCategoryItemChanged has to come first, since it loads brush, mask and pattern. OnPaintEnd
 * closes the stroke and tells whether it left anything.
 */
#include "game/roles/look/lumo_makeup_executor.h"

#include <cmath>

#include "engine/content/resources.h"
#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"
#include "shell/toolkit/main_camera.h"

namespace RezeZedi {

namespace {

/// Pixels of the screen between two looks at the face, so that a quick stroke follows its bends.
constexpr float lookEvery = 12;

std::shared_ptr<Engine::Texture> Picture(const std::string& path) {
  return path.empty() ? nullptr : ResourceManagement::ResourceManager::Need<Engine::Texture>(path);
}

}  // namespace

LumoMakeupControlExecutorBase::LumoMakeupControlExecutorBase(Engine::SkinnedRenderer& renderer, std::string property)
    : renderer(renderer), property(property.empty() ? "_MainTex" : std::move(property)) {
  auto& object = renderer.GetObject();
  collider = object.Get<Engine::MeshCollider>();
  // A collider that was there is borrowed and left alone; one added here is destroyed with the
  // executor.
  colliderIsOwned = !collider;
  if (!colliderIsOwned) return;
  collider = object.Add<Engine::MeshCollider>();
  // Only the first material takes paint.
  collider->parts = 1;
}

LumoMakeupControlExecutorBase::~LumoMakeupControlExecutorBase() {
  if (colliderIsOwned && collider) collider->GetWorld().Destroy(*collider);
}

void LumoMakeupControlExecutorBase::OnCategoryItemChanged(const LumoMakeupItemData* newItem,
                                                          const LumoMakeupCategoryData* data) {
  if (item == newItem) return;
  item = newItem;
  if (!item || !data) return;
  // The member category is still that of the item before, so SwitchItem learns whether brush and
  // mask must change too. It outlasts a null item.
  SwitchItem(*item, *data, category != data->Category);
  category = data->Category;
}

std::optional<Engine::RayHit> LumoMakeupControlExecutorBase::Find(const Engine::Camera& eye,
                                                                  const glm::vec2& screen) const {
  auto hit = collider->Hit(eye.RayThrough(screen), eye.far);
  // Around it, nearest first; above and below before the sides, since what is thin lies flat.
  constexpr glm::vec2 ways[]{{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
  // With a reach of 0.05 and a height of 1000 pixels the tries lie 12.5, 25, 37.5 and 50 pixels
  // out, at most 17 rays with the first. A reach of 0 leaves just that one.
  for (float off = 0.25f; !hit && reach > 0 && off <= 1; off += 0.25f)
    for (size_t i = 0; !hit && i < std::size(ways); ++i)
      hit = collider->Hit(eye.RayThrough(screen + ways[i] * (off * reach * eye.PixelSize().y)), eye.far);
  return hit;
}

bool LumoMakeupControlExecutorBase::OnPaint(const glm::vec2& screen) {
  const auto* eye = MainCamera();
  if (!eye || !collider) return false;
  const glm::vec2 from = last.value_or(screen);
  // A way of 30 pixels gives ceil(2.5) = 3 looks, at 10, 20 and 30; its start was looked at by the
  // call before. A first touch has no way behind it and still gets one look.
  const int looks = std::max(1, static_cast<int>(std::ceil(glm::distance(from, screen) / lookEvery)));
  bool hasPainted = false;
  for (int i = 1; i <= looks; ++i) {
    const auto place = glm::mix(from, screen, static_cast<float>(i) / static_cast<float>(looks));
    if (const auto hit = Find(*eye, place)) hasPainted |= PaintAt(*hit);
  }
  // Moves on after a miss as well, so the next way starts here and not where paint last landed.
  last = screen;
  paintValid |= hasPainted;
  return hasPainted;
}

bool LumoMakeupControlExecutorBase::OnPaintEnd() {
  Lift();
  // Otherwise the next stroke would be joined to the end of this one.
  last.reset();
  return std::exchange(paintValid, false);
}

LumoMakeupControlPaint::LumoMakeupControlPaint(Engine::SkinnedRenderer& renderer, const std::string& property,
                                               bool useUV2)
    : LumoMakeupControlExecutorBase(renderer, property), kit(&renderer.GetObject(), property), useUV2(useUV2) {}

void LumoMakeupControlPaint::SwitchItem(const LumoMakeupItemData& now, const LumoMakeupCategoryData& category,
                                        bool isOther) {
  const auto& paint = category.PaintData;
  if (isOther) {
    // Mask and pattern copy the pixels they need, so none of these textures has to be held
    // afterwards.
    kit.CurrentBrush.emplace(LumoMakeupMask(Picture(paint.paintBrushPath).get()));
    kit.CurrentBrush->SetSize(paint.BrushSize);
    kit.CurrentPaintMask.emplace(Picture(paint.paintMaskPath).get());
    kit.SetCurrentCanvasLayer(paint.paintLayerId);
  }
  kit.CurrentPattern.emplace(Picture(now.texturePath).get(), LumoMakeupPattern::FillMode::CanvasArea);
}

void LumoMakeupControlPaint::PaintDirectly() {
  if (!kit.CurrentBrush) return;
  const auto brush = *kit.CurrentBrush;
  // A soft tip would leave all that is far from its middle thin.
  kit.CurrentBrush.emplace(LumoMakeupMask(), glm::vec2(2048), brush.MixColor);
  // Ends a stroke under way, so that the one big stamp is a stroke of its own. The category's mask
  // still bounds it.
  kit.PaintEnd();
  kit.Paint({0, 0});
  kit.PaintEnd();
  kit.CurrentBrush = brush;
}

LumoMakeupControlPaintBlendColor::LumoMakeupControlPaintBlendColor(Engine::SkinnedRenderer& renderer,
                                                                   const std::string& property, bool useUV2)
    : LumoMakeupControlPaint(renderer, property, useUV2) {
  auto& kit = PaintKit();
  // The function holds the addresses of this object and its kit, so the executor must stay where
  // it was made. BlendColor is read anew for each pixel, so another dye counts from the next stamp
  // on.
  kit.PaintPixelFunc = [this, &kit](const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                    const Color32& pattern) {
    // Worked out in int, as bytes would overflow: 200 dyed with 128 is 25600 / 255 = 100, and 255
    // changes nothing.
    const glm::ivec3 dyed = glm::ivec3(pattern) * glm::ivec3(BlendColor) / 255;
    return kit.PaintPixel(pixel, mask, brush, mix, {dyed, pattern.a});
  };
}

// Asks for the member property, since the parameter may be empty where the member says "_MainTex".
// Whatever is there now counts as the beginning, even a picture that an earlier executor left.
LumoMakeupControlChange::LumoMakeupControlChange(Engine::SkinnedRenderer& renderer, const std::string& property)
    : LumoMakeupControlExecutorBase(renderer, property), originTexture(Material().Picture(this->property)) {}

// Choosing an item changes nothing yet, as SwitchItem is empty here; the first touch brings the
// whole picture at once.
void LumoMakeupControlChange::PaintDirectly() { Material().Set(property, item ? Picture(item->texturePath) : nullptr); }

}  // namespace RezeZedi
