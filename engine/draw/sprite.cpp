/*
 * Turns textures and picture files into sprites that answer At(scale) with a texture and the part
 * of it to show. A whole texture gives the same answer at any scale, while a file's sprite keeps a
 * list of pictures, one for each size made so far. At first looks in that list, then asks IsReady
 * whether there is time, and either draws or shrinks a new picture into the atlas or lets the
 * nearest one stand in. Prepare and IsReady may start a large drawing in another thread, and Draw
 * collects it later if the size in pixels is still the same.
 */
#include "engine/draw/sprite.h"

#include <algorithm>
#include <cmath>
#include <future>
#include <string>

#include "engine/base/spare_time.h"
#include "engine/content/resources.h"
#include "engine/draw/gpu/sprite_atlas.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_table.h"

namespace Engine {

namespace {

/// All of a texture, at whatever size.
class TextureSprite : public Sprite {
 public:
  explicit TextureSprite(std::shared_ptr<Texture> texture) : texture(std::move(texture)) {}
  SpritePicture At(float) override { return {texture}; }

 private:
  std::shared_ptr<Texture> texture;
};

/// A picture made smaller, each new pixel the mean of what it covers.
std::shared_ptr<Texture> Shrunk(const Texture& from, int width, int height) {
  const auto pixels = from.Pixels();
  std::vector<glm::u8vec4> shrunk(static_cast<size_t>(width) * height);
  const float wide = float(from.Width()) / width, high = float(from.Height()) / height;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      glm::vec4 sum(0);
      float all = 0;
      const float left = x * wide, right = left + wide, low = y * high, top = low + high;
      // The upper bounds are capped because rounding may carry the last new pixel's edge just past
      // the source.
      for (int j = int(low); j < std::min(int(std::ceil(top)), from.Height()); ++j)
        for (int i = int(left); i < std::min(int(std::ceil(right)), from.Width()); ++i) {
          // How much of this source pixel lies within the new one. From 3 pixels to 2, each new
          // one covers 1.5: the first takes pixel 0 whole and half of pixel 1.
          const float share = (std::min(i + 1.0f, right) - std::max(float(i), left)) *
                              (std::min(j + 1.0f, top) - std::max(float(j), low));
          const glm::vec4 c(pixels[static_cast<size_t>(j) * from.Width() + i]);
          // Colours count by their alpha, so what is transparent lends no tint. Opaque red beside
          // clear green gives pure red with alpha 128.
          sum += glm::vec4(glm::vec3(c) * c.a, c.a) * share;
          all += share;
        }
      if (sum.a > 0) shrunk[static_cast<size_t>(y) * width + x] = glm::vec4(glm::vec3(sum) / sum.a, sum.a / all) + 0.5f;
    }
  auto texture = std::make_shared<Texture>(width, height);
  texture->SetPixels(shrunk);
  return texture;
}

/// A file's picture, made anew for each size in which it is shown.
class FileSprite : public Sprite {
 public:
  // Fills either the drawing's text or the pixels, never both; the other methods tell the two
  // kinds apart by whether picture is null.
  static std::shared_ptr<FileSprite> Load(const std::string& path) {
    auto source = ReadPicture(path);
    if (!source) return nullptr;
    auto sprite = std::make_shared<FileSprite>();
    sprite->name = path;
    sprite->border = source->border;
    if (PictureFile::IsSvg(source->bytes)) {
      const auto size = PictureFile::SvgSize(source->bytes, path);
      if (!size) return nullptr;
      sprite->size = *size;
      // Moved only after its size has been read from the same bytes.
      sprite->drawing = std::move(source->bytes);
    } else {
      sprite->picture = PictureFile::Read(source->bytes, path);
      if (!sprite->picture) return nullptr;
      sprite->size = {sprite->picture->Width(), sprite->picture->Height()};
    }
    return sprite;
  }

  SpritePicture At(float scale) override {
    if (edition != SpriteAtlas::Edition()) {
      edition = SpriteAtlas::Edition();
      if (!made.empty()) before = std::exchange(made, {});
    }
    scale = Possible(scale);
    if (auto* found = Find(scale)) return found->picture;
    // One that keeps changing its size, as in a tween, goes up in steps instead.
    if (made.size() >= exactSizes) {
      const float own = Screen::Size().y / 768.0f;
      // Rounds up to the next quarter of a doubling, counted from the screen's own scale. With
      // that at 1, a wish for 1.1 becomes 1.19. The 0.01 keeps a scale that is already on a step
      // from climbing to the next.
      scale = Possible(own * std::exp2(std::ceil(std::log2(scale / own) * 4 - 0.01f) / 4));
      if (auto* found = Find(scale)) return found->picture;
    }
    const auto pixels = PixelsAt(scale);
    if (!IsReady(pixels)) return Nearest(scale);
    // Nearest turns to the new list as soon as it holds something, so the old pictures can go now.
    before.clear();
    return made.emplace_back(Made{scale, picture ? Shrink(pixels) : Draw(pixels)}).picture;
  }

  void Prepare(float scale) override {
    // Limited and rounded just as in At, so that Draw recognises the size.
    scale = Possible(scale);
    if (!picture && !Find(scale)) BeginDrawing(PixelsAt(scale));
  }

 private:
  static constexpr size_t exactSizes = 4;

  struct Made {
    float scale;
    SpritePicture picture;
  };

  // Keeps the longer side between 1 and 4096 pixels: one of 200 units may have scales from 0.005
  // to 20.48. Pixels are never enlarged here, only drawings are.
  float Possible(float scale) const {
    const float longer = std::max(size.x, size.y);
    scale = std::clamp(scale, 1 / longer, 4096 / longer);
    return picture ? std::min(scale, 1.0f) : scale;
  }
  glm::ivec2 PixelsAt(float scale) const { return glm::max(glm::round(size * scale), 1.0f); }

  // Scales within 0.4 percent count as the same. The pointer holds only until the list grows.
  Made* Find(float scale) {
    for (auto& one : made)
      if (std::abs(one.scale - scale) < scale * 0.004f) return &one;
    return nullptr;
  }

  /// Stretched, it stands in for what is not there yet.
  SpritePicture Nearest(float scale) const {
    auto& some = made.empty() ? before : made;
    // Distance is by ratio: half the size and double the size are equally far away.
    const auto way = [scale](const Made& one) { return std::abs(std::log(one.scale / scale)); };
    const auto best = std::min_element(some.begin(), some.end(), [&](auto& a, auto& b) { return way(a) < way(b); });
    return best == some.end() ? SpritePicture() : best->picture;
  }

  /// A large drawing takes longer than a frame: another thread makes it where time is spared.
  bool IsReady(const glm::ivec2& pixels) {
    // While the screen is changing, whatever exists will do; only a sprite with nothing to show
    // goes on.
    if (Screen::IsChanging() && !(made.empty() && before.empty())) {
      SpareTime::Refuse();
      return false;
    }
    constexpr int large = 200'000;
    if (SpareTime::IsLimited() && !picture && pixels.x * pixels.y > large) {
      BeginDrawing(pixels);
      // Waiting for no time at all only asks whether the thread has finished.
      if (underway.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
        SpareTime::Refuse();
        return false;
      }
    }
    return SpareTime::IsLeft();
  }

  void BeginDrawing(const glm::ivec2& pixels) {
    if (underway.valid() && underwaySize == pixels) return;
    underwaySize = pixels;
    // The thread gets its own copies of text and name, so it never touches the sprite.
    underway = std::async(std::launch::async, [text = drawing, pixels, name = name] {
      return PictureFile::DrawSvg(text, pixels.x, pixels.y, name);
    });
  }

  // Takes the thread's result if it is for this size, waiting if need be, and draws here
  // otherwise. Taking it empties the future.
  SpritePicture Draw(const glm::ivec2& pixels) {
    auto drawn = underway.valid() && underwaySize == pixels ? underway.get()
                                                            : PictureFile::DrawSvg(drawing, pixels.x, pixels.y, name);
    // The empty picture is remembered like any other, so a failed drawing isn't tried again at
    // this size until the atlas changes.
    if (!drawn) return {};
    // The drawing may end within the last column and the lowest row.
    const glm::vec2 wanted(pixels), whole(drawn->Width(), drawn->Height());
    // The share of the texture that the drawing fills without distortion. 100 x 40 units in 33 x
    // 13 pixels fit at 0.325, so 32.5 of the 33 columns are used.
    const glm::vec2 used = glm::min(size * std::min(wanted.x / size.x, wanted.y / size.y) / whole, 1.0f);
    auto placed = SpriteAtlas::Add(std::move(drawn));
    const glm::vec2 span = placed.uvHigh - placed.uvLow;
    placed.uvLow.y = placed.uvHigh.y - span.y * used.y;
    placed.uvHigh.x = placed.uvLow.x + span.x * used.x;
    return placed;
  }

  SpritePicture Shrink(const glm::ivec2& pixels) const {
    if (pixels.x < picture->Width() || pixels.y < picture->Height())
      return SpriteAtlas::Add(Shrunk(*picture, pixels.x, pixels.y));
    return SpriteAtlas::Add(picture);
  }

  std::string drawing;
  std::shared_ptr<Texture> picture;
  std::vector<Made> made;
  /// For the screen's last size.
  std::vector<Made> before;
  // The atlas edition that the pictures in made belong to.
  int edition = 0;
  std::future<std::shared_ptr<Texture>> underway;
  glm::ivec2 underwaySize{0};
};

const bool loadsSprites = Resources::AddLoader<Sprite>("art/", {".svg", ".png", ".jpg"}, FileSprite::Load);

}  // namespace

std::shared_ptr<Sprite> Sprite::Of(std::shared_ptr<Texture> texture, float pixelsPerUnit) {
  if (!texture) return nullptr;
  // Read before the texture is moved away in the next line.
  const glm::vec2 size(texture->Width(), texture->Height());
  auto sprite = std::make_shared<TextureSprite>(std::move(texture));
  sprite->size = size;
  sprite->pixelsPerUnit = pixelsPerUnit;
  return sprite;
}

}  // namespace Engine
