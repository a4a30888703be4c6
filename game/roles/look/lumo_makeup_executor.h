#pragma once

#include <memory>
#include <optional>

#include "engine/models/skinned_renderer.h"
#include "engine/rays/mesh_collider.h"
#include "game/roles/look/lumo_makeup_data.h"
#include "game/roles/look/lumo_makeup_paint_kit.h"

namespace RezeZedi {

/// Brings make-up onto one picture of a face, where the brush touches it.
class LumoMakeupControlExecutorBase {
 public:
  LumoMakeupControlExecutorBase(Engine::SkinnedRenderer& renderer, std::string property);
  /// What it painted stays on the face.
  virtual ~LumoMakeupControlExecutorBase();

  /// Takes up another item; `now` is its category's record.
  void OnCategoryItemChanged(const LumoMakeupItemData* item, const LumoMakeupCategoryData* category);
  const LumoMakeupItemData* ItemData() const { return item; }

  /// Covers all of it with the item.
  virtual void PaintDirectly() = 0;
  /// Follows the brush from where it was last. False when it touched nothing.
  bool OnPaint(const glm::vec2& screen);
  /// True when anything was painted since the last time.
  bool OnPaintEnd();
  /// Off with what is there now.
  virtual void Clear() = 0;

 protected:
  virtual void SwitchItem(const LumoMakeupItemData& now, const LumoMakeupCategoryData& category, bool isOther) = 0;
  virtual void PaintAt(const Engine::RayHit& hit) = 0;
  /// The brush has left the face.
  virtual void Lift() {}

  Engine::Material& Material() const { return renderer->OwnMaterial(); }

  Ref<Engine::SkinnedRenderer> renderer;
  std::string property;
  const LumoMakeupItemData* item = nullptr;

 private:
  Ref<Engine::MeshCollider> collider;
  bool colliderIsOwned = false, paintValid = false;
  LumoMakeupCategory category = LumoMakeupCategory::None;
  std::optional<glm::vec2> last;
};

/// Paints with the item's colours inside the category's shape.
class LumoMakeupControlPaint : public LumoMakeupControlExecutorBase {
 public:
  LumoMakeupControlPaint(Engine::SkinnedRenderer& renderer, const std::string& property, bool useUV2);

  LumoMakeupPaintKit& PaintKit() { return kit; }
  void PaintDirectly() override;
  void Clear() override { kit.ResetCurrentLayer(); }

 protected:
  void SwitchItem(const LumoMakeupItemData& now, const LumoMakeupCategoryData& category, bool isOther) override;
  void PaintAt(const Engine::RayHit& hit) override { kit.Paint(useUV2 ? hit.uv2 : hit.uv); }
  void Lift() override { kit.PaintEnd(); }

 private:
  LumoMakeupPaintKit kit;
  bool useUV2;
};

/// The same with the item's colours dyed.
class LumoMakeupControlPaintBlendColor : public LumoMakeupControlPaint {
 public:
  LumoMakeupControlPaintBlendColor(Engine::SkinnedRenderer& renderer, const std::string& property, bool useUV2);
  Color32 BlendColor{255, 255, 255, 255};
};

/// Puts the item's picture in place of the one that was there: brows, eyes.
class LumoMakeupControlChange : public LumoMakeupControlExecutorBase {
 public:
  LumoMakeupControlChange(Engine::SkinnedRenderer& renderer, const std::string& property);

  void PaintDirectly() override;
  /// The picture of the beginning.
  void Clear() override { Material().Set(property, originTexture); }

 protected:
  void SwitchItem(const LumoMakeupItemData&, const LumoMakeupCategoryData&, bool) override {}
  void PaintAt(const Engine::RayHit&) override { PaintDirectly(); }

 private:
  std::shared_ptr<Engine::Texture> originTexture;
};

}  // namespace RezeZedi
