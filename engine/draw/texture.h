#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/type_precision.hpp>

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/edition.h"
#include "engine/content/asset.h"

namespace Engine {

enum class PixelFormat { Alpha8, Rgb24, Rgba32, Half, Float };

/// A picture on the GPU, with its pixels in memory where somebody reads or writes them. Row 0 is the lowest.
/// Memory holds colours as they are; on the GPU they are multiplied by their alpha, so that no edge gets a rim.
class Texture : public Asset {
 public:
  Texture(int width, int height, PixelFormat format = PixelFormat::Rgba32, bool mipmaps = false);
  ~Texture() override;

  int Width() const { return width; }
  int Height() const { return height; }
  PixelFormat Format() const { return format; }
  bool repeats = false;
  bool smooth = true;

  /// Colours 0 to 1; outside the picture the nearest pixel answers.
  glm::vec4 Pixel(int x, int y) const;
  void SetPixel(int x, int y, const glm::vec4& colour);
  std::vector<glm::u8vec4> Pixels() const;
  void SetPixels(std::span<const glm::u8vec4> colours);
  /// Writes a rectangle, lower left corner first; what lies outside the picture is left out.
  void SetBlock(int x, int y, int blockWidth, int blockHeight, std::span<const glm::u8vec4> colours);
  /// Smooth between the four nearest pixels; u and v from 0 to 1.
  glm::vec4 Sample(float u, float v) const;
  /// A copy in another size and the same format.
  std::shared_ptr<Texture> Scaled(int newWidth, int newHeight) const;

  /// What was written reaches the GPU here, once however much was written; drawing calls it by itself.
  virtual void Upload() const;
  /// The GPU has it, or an older state of it.
  bool IsSent() const { return handle != 0; }
  /// Leaves the picture on the GPU only. Whoever reads or writes pixels later brings it back.
  void ForgetPixels();
  /// Lets the picture go at once. Doing it twice does no harm; who still draws it sees nothing.
  virtual void Release();

  /// The GPU's name for it; 0 when released.
  unsigned Handle() const;
  /// Another one after every change of the picture. No other picture has it.
  unsigned Version() const { return version; }

 protected:
  /// A rectangle of what the GPU holds, as memory would hold it.
  std::vector<uint8_t> ReadBack(int x, int y, int blockWidth, int blockHeight) const;
  void Reserve() const;

  int width, height;
  PixelFormat format;
  bool mipmaps;
  mutable unsigned handle = 0;
  unsigned version = NextEdition();

 private:
  friend class RenderTarget;
  void KeepPixels() const;
  void Send(int firstRow, int rows) const;
  void Touch(int firstRow, int rows);

  mutable std::vector<uint8_t> bytes;
  // Rows that the GPU has not seen yet.
  mutable int changedFrom = 0, changedTo = 0;
  mutable int shownAs = -1;
};

}  // namespace Engine
