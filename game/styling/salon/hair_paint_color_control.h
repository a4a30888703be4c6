#pragma once

#include "engine/draw/camera.h"
#include "engine/models/skinned_renderer.h"
#include "engine/rays/mesh_collider.h"
#include "engine/ui/controls/slider.h"
#include "framework/views/game_view.h"
#include "game/roles/look/hair_color_data.h"
#include "game/roles/look/lumo_makeup_paint_kit.h"

namespace Game {

/// Dyes hair where the brush goes, or all of it at once. It keeps its light and its shadows.
class HairPaintColorControl : public Quarvel::GameView {
 public:
  /// The shape's own picture is what dyes are made of. The dye that the hair has comes into its picture, where the brush
  /// goes over it.
  void Init(Engine::SkinnedRenderer& hair, int shape, const HairPaintingData* dye);
  /// Of the shape, as it grows.
  const glm::vec4& GrownColour() const { return grownColour; }
  void SetPaintData(const HairPaintingData& dye);

  /// On along these places of the screen. False when the brush touches no hair, or something before it.
  bool Paint(const std::vector<glm::vec2>& way);
  void PaintEnd() { last.reset(); }
  void PaintAll(const HairPaintingData& dye);

  // From 0 to 1.
  void OnSizeChanged(float value) { BrushSize = value * value * 246 + 10; }
  void OnSharpnessChanged(float value) { BrushSharpness = value * value * value * value * 10; }

 protected:
  void AddListeners() override;

 private:
  bool Dab(const glm::vec2& screen);
  /// Of the brush there, in the picture's pixels, so that it is as large everywhere on her hair.
  glm::vec2 SizeAt(const Engine::RayHit& hit) const;
  RezeZedi::Color32 PaintPixel(const RezeZedi::Color32& pixel, uint8_t mask, uint8_t brush,
                               const RezeZedi::Color32& mix, const RezeZedi::Color32& pattern) const;
  RezeZedi::Color32 Dyed(const RezeZedi::Color32& grown) const;

  Ref<Engine::Camera> eye;
  /// In pixels of the picture, as most locks have it.
  float BrushSize = 32;
  float BrushSharpness = 2.31f;
  /// A salon may leave them out.
  Ref<Engine::Slider> m_SizeSlider, m_SharpnessSlider;

  Ref<Engine::SkinnedRenderer> hair;
  std::unique_ptr<RezeZedi::LumoMakeupPaintKit> kit;
  glm::vec4 grownColour{1};
  const HairPaintingData* m_PaintingData = nullptr;
  /// Where on the screen the stroke has come to.
  std::optional<glm::vec2> last;

  BOOST_DESCRIBE_CLASS(HairPaintColorControl, (Quarvel::GameView), (), (),
                       (eye, BrushSize, BrushSharpness, m_SizeSlider, m_SharpnessSlider))
};

}  // namespace Game
