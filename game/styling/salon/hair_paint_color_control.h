#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/texture.h"
#include "engine/models/skinned_renderer.h"
#include "engine/rays/mesh_collider.h"
#include "engine/ui/controls/slider.h"
#include "framework/views/game_view.h"
#include "game/roles/look/hair_color_data.h"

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
  void PaintEnd();
  void PaintAll(const HairPaintingData& dye);
  /// The picture of her hair, without the stroke that isn't over yet.
  const std::vector<glm::u8vec4>& Worn() const { return below; }
  void Wear(const std::vector<glm::u8vec4>& pixels);
  /// Most of the hair has the brush's colour by now.
  bool CoversMost() const;

  // From 0 to 1.
  void OnSizeChanged(float value) { BrushSize = value * value * 246 + 10; }
  void OnSharpnessChanged(float value) { BrushSharpness = value * value * value * value * 10; }

 protected:
  void AddListeners() override;

 private:
  bool Dab(const glm::vec2& screen);
  /// It takes dye there and from there to its tip.
  void Soak(const Engine::RayHit& lock);
  /// Of the brush there, in the picture's pixels, so that it is as large everywhere on her hair.
  glm::vec2 SizeAt(const Engine::RayHit& hit) const;
  glm::u8vec4 Dyed(const glm::u8vec4& grownPixel) const;
  /// Lays the stroke over the hair.
  void Show();

  Ref<Engine::Camera> eye;
  /// In pixels of the picture, as most locks have it.
  float BrushSize = 32;
  float BrushSharpness = 2.31f;
  /// A salon may leave them out.
  Ref<Engine::Slider> m_SizeSlider, m_SharpnessSlider;

  Ref<Engine::SkinnedRenderer> hair;
  /// What she wears, and how the brush takes hair from its middle to its edges.
  std::shared_ptr<Engine::Texture> picture, tip;
  /// The picture's pixels: as the hair grows, all in the brush's colour, before this stroke.
  std::vector<glm::u8vec4> grown, dyed, below;
  /// How much dye this stroke leaves on each of them.
  std::vector<uint8_t> cover;
  /// How readily its columns and its rows take dye.
  std::vector<float> strands, lengths;
  glm::vec4 grownColour{1};
  const HairPaintingData* m_PaintingData = nullptr;
  /// Where on the screen the stroke has come to.
  std::optional<glm::vec2> last;

  BOOST_DESCRIBE_CLASS(HairPaintColorControl, (Quarvel::GameView), (), (),
                       (eye, BrushSize, BrushSharpness, m_SizeSlider, m_SharpnessSlider))
};

}  // namespace Game
