#pragma once

#include <map>

#include "engine/draw/material.h"
#include "engine/world/object.h"
#include "game/roles/look/lumo_paint_kit.h"

namespace RezeZedi {

/// `MixOrigin`: the picture below shines through thin paint. `NonMixOrigin`: what the brush touched is replaced.
enum class LMPaintMode { MixOrigin = 0, NonMixOrigin = 1 };

/// Paints on layers above a picture, each of which can be wiped without the others. Higher numbers lie on top.
class LumoMakeupPaintKit : public LumoPaintKit {
 public:
  explicit LumoMakeupPaintKit(Engine::Object* target, const std::string& property = "") { Create(target, property); }
  LumoMakeupPaintKit(std::shared_ptr<Engine::Material> material, const std::string& property) {
    if (Init(std::move(material), property)) InitTexture();
  }
  LumoMakeupPaintKit(std::shared_ptr<Engine::Material> material, const std::string& property, int width, int height,
                     const glm::vec4& colour) {
    if (Init(std::move(material), property)) InitTexture(width, height, colour);
  }

  void SetMixMode(LMPaintMode mode) { mixMode = mode; }
  /// What is painted from now on lies there.
  void SetCurrentCanvasLayer(int id);
  void ResetCurrentLayer();
  /// Empties all layers.
  void Reset();
  /// What is seen now becomes the picture below, and the layers are empty.
  void ApplyToTarget();
  /// Goes on with another picture below empty layers.
  void ResetByTexture(const std::shared_ptr<Engine::Texture>& picture) { ResetTexture(material, picture); }

  bool CanPaint() const override { return current && LumoPaintKit::CanPaint(); }
  /// Coat by coat: the alpha grows with every stamp.
  Color32 PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                     const Color32& pattern) const override;

 protected:
  std::string Name() const override { return "RezeZedi.LumoMakeupPaintKit"; }
  std::string TextureMissing() const override { return LumoPaintKit::TextureMissing() + " = " + property; }
  void OnTextureMade() override;
  Color32 PixelAt(size_t index) const override { return (*current)[index]; }
  void UpdateTargetPixel(size_t index, const Color32& colour) override;

 private:
  /// Lays layers and picture over each other: from the top down, until nothing shines through any more.
  void Compose(size_t index, bool withOrigin);

  std::vector<Color32> origin;
  std::map<int, std::vector<Color32>> layers;
  std::vector<Color32>* current = nullptr;
  LMPaintMode mixMode = LMPaintMode::MixOrigin;
  /// What of one pixel is seen, with its share as alpha; kept to save its room.
  std::vector<Color32> seen;
};

}  // namespace RezeZedi
