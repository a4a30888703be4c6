#pragma once

#include "engine/draw/camera.h"
#include "engine/models/skinned_renderer.h"
#include "framework/views/game_view.h"
#include "game/roles/look/hair_color_data.h"
#include "game/roles/look/lumo_makeup_paint_kit.h"

namespace Game {

/// Dyes hair where the brush goes, or all of it at once. It keeps its light and its shadows.
class HairPaintColorControl : public Quarvel::GameView {
 public:
  /// The shape's own picture is what the dye is made of.
  void Init(Engine::SkinnedRenderer& hair, int shape);
  void SetPaintData(const HairPaintingData& dye);
  const HairPaintingData* PaintData() const { return m_PaintingData; }

  /// False when the brush touches no hair, or something before it.
  bool Paint(const glm::vec2& screen);
  void PaintEnd();
  void PaintAll();

 private:
  RezeZedi::Color32 PaintPixel(const RezeZedi::Color32& pixel, uint8_t mask, uint8_t brush, const RezeZedi::Color32& mix,
                               const RezeZedi::Color32& pattern) const;

  Ref<Engine::Camera> eye;
  float BrushSize = 40, BrushSharpness = 2.31f;

  Ref<Engine::SkinnedRenderer> hair;
  std::unique_ptr<RezeZedi::LumoMakeupPaintKit> kit;
  const HairPaintingData* m_PaintingData = nullptr;

  BOOST_DESCRIBE_CLASS(HairPaintColorControl, (Quarvel::GameView), (), (), (eye, BrushSize, BrushSharpness))
};

}  // namespace Game
