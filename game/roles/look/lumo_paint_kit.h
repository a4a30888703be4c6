#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/draw/material.h"
#include "engine/world/object.h"
#include "game/roles/look/lumo_makeup_brush.h"

namespace RezeZedi {

/// Paints straight into a picture of a material, which becomes a copy of its own. What a stamp does to each pixel is
/// one function that may be replaced.
class LumoPaintKit {
 public:
  /// The pixel as it is, the alphas of the mask and of the brush there, the brush's mix colour, the pattern's colour.
  using PaintPixelDelegate = std::function<Color32(const Color32& pixel, uint8_t mask, uint8_t brush,
                                                   const Color32& mix, const Color32& pattern)>;

  LumoPaintKit() = default;
  /// Of an object's renderer, the first material. An empty property is "_MainTex".
  explicit LumoPaintKit(Engine::Object* target, const std::string& property = "") { Create(target, property); }
  LumoPaintKit(std::shared_ptr<Engine::Material> material, const std::string& property) {
    if (Init(std::move(material), property)) InitTexture();
  }
  /// Begins with one colour instead of the material's picture.
  LumoPaintKit(std::shared_ptr<Engine::Material> material, const std::string& property, int width, int height,
               const glm::vec4& colour) {
    if (Init(std::move(material), property)) InitTexture(width, height, colour);
  }
  virtual ~LumoPaintKit() = default;
  LumoPaintKit(const LumoPaintKit&) = delete;

  std::optional<LumoMakeupBrush> CurrentBrush;
  std::optional<LumoMakeupPattern> CurrentPattern;
  /// Lies over the whole picture; where it is clear nothing is painted.
  std::optional<LumoMakeupMask> CurrentPaintMask;
  bool IsEraseMode = false;
  PaintPixelDelegate PaintPixelFunc;

  virtual bool CanPaint() const { return texture && CurrentBrush && CurrentPattern && CurrentPaintMask; }
  /// One more place of a stroke, from 0 to 1. What lies between it and the last one is painted too, unless that is a
  /// quarter of the picture away. False where no colour stays: outside the mask, or where the pattern is clear.
  bool Paint(const glm::vec2& uv);
  /// The next place begins a new stroke.
  void PaintEnd() { last.reset(); }

  /// Goes on with another picture, on the same material or on another one.
  void ResetTexture(std::shared_ptr<Engine::Material> material, const std::shared_ptr<Engine::Texture>& picture);
  /// Leaves its copy to the material; nothing can be painted until there is a new one.
  void CleanTexture();

  /// The pattern, mixed with the brush's colour; the alpha is the brush's.
  virtual Color32 PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                             const Color32& pattern) const;
  static Color32 ErasePixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                            const Color32& pattern);

 protected:
  void Create(Engine::Object* target, const std::string& property);
  bool Init(std::shared_ptr<Engine::Material> newMaterial, const std::string& newProperty);
  void InitTexture();
  void InitTexture(int width, int height, const glm::vec4& colour);

  virtual std::string Name() const { return "RezeZedi.LumoPaintKit"; }
  virtual std::string TextureMissing() const { return Name() + "->InitTarget: target texture not found !"; }
  /// The picture is new; its pixels are in `pixels`.
  virtual void OnTextureMade() {}
  /// What the pixel function gets, and where its answer goes.
  virtual Color32 PixelAt(size_t index) const { return pixels[index]; }
  virtual void UpdateTargetPixel(size_t index, const Color32& colour);

  /// Paint of a strength, where the pattern lies over the whole picture no stronger than that is.
  Color32 Painted(int alpha, const Color32& mix, const Color32& pattern) const;
  /// Hands rows of `pixels` to the copy.
  void PaintPost(int firstRow, int endRow);

  std::shared_ptr<Engine::Material> material;
  std::string property;
  std::shared_ptr<Engine::Texture> texture;
  /// What the copy shows, row by row from the lowest.
  std::vector<Color32> pixels;

 private:
  void PaintTap(const glm::vec2& corner, const PaintPixelDelegate& function);
  void MakeTexture(int width, int height);

  /// The stroke's last place, in pixels.
  std::optional<glm::vec2> last;
  int changedFrom = 0, changedTo = 0;
  bool hasLanded = false;
};

}  // namespace RezeZedi
