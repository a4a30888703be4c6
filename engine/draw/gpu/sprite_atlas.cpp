#include "engine/draw/gpu/sprite_atlas.h"

#include <GLES3/gl3.h>

#include <algorithm>

#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/screen.h"

namespace Engine {

namespace {

/// A larger one would take a whole frame to begin.
constexpr glm::ivec2 pageSize(2048, 1024);
// Each picture's edge is repeated around it, so that a smooth texture never takes in its neighbour.
constexpr int margin = 1;

/// One texture, filled in rows of pictures of about one height.
class Page : public Texture {
 public:
  Page() : Texture(pageSize.x, pageSize.y) {}

  bool Place(int width, int height, glm::ivec2& at) {
    const int needed = (height + 7) / 8 * 8;
    Row* best = nullptr;
    for (auto& row : rows)
      if (row.height >= needed && row.height <= needed * 3 / 2 && row.used + width <= pageSize.x &&
          (!best || row.height < best->height))
        best = &row;
    if (!best) {
      const int low = rows.empty() ? 0 : rows.back().low + rows.back().height;
      if (low + needed > pageSize.y) return false;
      best = &rows.emplace_back(Row{low, needed, 0});
    }
    at = {best->used, best->low};
    best->used += width;
    return true;
  }

  void Write(const glm::ivec2& at, int width, int height, const std::vector<glm::u8vec4>& pixels) const {
    if (!Screen::CanDraw()) return;
    Reserve();
    glBindTexture(GL_TEXTURE_2D, handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexSubImage2D(GL_TEXTURE_2D, 0, at.x, at.y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    ++DrawStatistics::Now().uploads;
  }

 private:
  struct Row {
    int low, height, used;
  };
  std::vector<Row> rows;
};

/// The one that is being filled. Those before it live for as long as somebody shows something of them.
std::shared_ptr<Page> page;
int edition = 0;

}  // namespace

SpritePicture SpriteAtlas::Add(std::shared_ptr<Texture> picture) {
  const int width = picture->Width(), height = picture->Height();
  if (std::max(width, height) > largest) {
    picture->ForgetPixels();
    return {std::move(picture)};
  }
  const int wide = width + 2 * margin, high = height + 2 * margin;
  const auto colours = picture->Pixels();
  std::vector<glm::u8vec4> framed(static_cast<size_t>(wide) * high);
  for (int y = 0, i = 0; y < high; ++y)
    for (int x = 0; x < wide; ++x, ++i) {
      auto c = colours[static_cast<size_t>(std::clamp(y - margin, 0, height - 1)) * width +
                       std::clamp(x - margin, 0, width - 1)];
      for (int k = 0; k < 3; ++k) c[k] = static_cast<uint8_t>((c[k] * c.a + 127) / 255);
      framed[i] = c;
    }
  glm::ivec2 at;
  if (!page || !page->Place(wide, high, at)) {
    page = std::make_shared<Page>();
    page->Place(wide, high, at);
  }
  page->Write(at, wide, high, framed);
  const glm::vec2 low(at + margin);
  const glm::vec2 size(pageSize);
  return {page, low / size, (low + glm::vec2(width, height)) / size};
}

void SpriteAtlas::Clear() {
  page = nullptr;
  ++edition;
}

int SpriteAtlas::Edition() { return edition; }

}  // namespace Engine
