/*
 * Packs pictures into square pages, left to right in rows that are as high as their highest
 * picture.
 */
#include "engine/text/glyph_atlas.h"

#include <algorithm>

namespace Engine {

namespace {
constexpr int pageSize = 1024;
// Keeps neighbours out when a picture is drawn smoothly.
constexpr int gap = 1;
}  // namespace

GlyphAtlas::Place GlyphAtlas::Add(int width, int height, std::span<const glm::u8vec4> pixels) {
  // At x 1000 a picture 30 wide would end at 1031 with its gap, so a new row begins.
  if (x + width + gap > pageSize) {
    x = 0;
    y += rowHeight;
    rowHeight = 0;
  }
  // The old page now lives only through the places that were handed out.
  if (!page || y + height + gap > pageSize) {
    page = std::make_shared<Texture>(pageSize, pageSize, PixelFormat::Alpha8);
    page->name = "Glyphs";
    ++pages;
    x = y = rowHeight = 0;
  }
  page->SetBlock(x, y, width, height, pixels);
  const glm::vec2 low(x, y);
  x += width + gap;
  rowHeight = std::max(rowHeight, height + gap);
  return {page, low / float(pageSize), (low + glm::vec2(width, height)) / float(pageSize)};
}

void GlyphAtlas::Clear() {
  // Without a page the next `Add` makes one.
  page = nullptr;
  pages = x = y = rowHeight = 0;
}

}  // namespace Engine
