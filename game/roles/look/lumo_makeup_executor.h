#pragma once

#include <memory>
#include <optional>

#include "engine/draw/material.h"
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

  /// Takes up another item, of this category.
  void OnCategoryItemChanged(const LumoMakeupItemData* item, const LumoMakeupCategoryData* category);
  const LumoMakeupItemData* ItemData() const { return item; }
  /// How far beside it the brush still finds what is too thin for a finger, as a share of the screen's height.
  float reach = 0;

  /// Covers all of it with the item.
  virtual void PaintDirectly() = 0;
  /// Follows the brush from where it was last. False when no colour has come onto her.
  bool OnPaint(const glm::vec2& screen);
  /// True when anything was painted since the last time.
  bool OnPaintEnd();
  /// Off with what is there now.
  virtual void Clear() = 0;
  /// Off with everything.
  virtual void ClearAll() { Clear(); }

 protected:
  virtual void SwitchItem(const LumoMakeupItemData& now, const LumoMakeupCategoryData& category, bool isOther) = 0;
  /// False where this kind leaves no colour.
  virtual bool PaintAt(const Engine::RayHit& hit) = 0;
  /// The stroke is over.
  virtual void Lift() {}

  Engine::Material& Material() const { return renderer->OwnMaterial(); }

  Ref<Engine::SkinnedRenderer> renderer;
  std::string property;
  const LumoMakeupItemData* item = nullptr;

 private:
  /// Where the brush touches it, seen from there.
  std::optional<Engine::RayHit> Find(const Engine::Camera& eye, const glm::vec2& screen) const;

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
  void ClearAll() override { kit.Reset(); }

 protected:
  void SwitchItem(const LumoMakeupItemData& now, const LumoMakeupCategoryData& category, bool isOther) override;
  bool PaintAt(const Engine::RayHit& hit) override { return kit.Paint(useUV2 ? hit.uv2 : hit.uv); }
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
  bool PaintAt(const Engine::RayHit&) override {
    PaintDirectly();
    return true;
  }

 private:
  std::shared_ptr<Engine::Texture> originTexture;
};

}  // namespace RezeZedi
