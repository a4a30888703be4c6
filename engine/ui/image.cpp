/*
 * Builds the quads that show a sprite, or a white patch where there is none. `Draw` settles which
 * part of the rectangle to fill, picks the sprite's picture for its size in pixels and leaves the
 * quads to the helper for the kind; a horizontal fill is drawn whole and then cut. `Describe` sums
 * up what `Draw` depends on, so a new member that changes the shape has to be added there too.
 */
#include "engine/ui/image.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/gpu/sprite_atlas.h"

namespace Engine {
namespace {

/// A place in the rectangle and its place in the texture.
struct Patch {
  glm::vec2 low, high, uvLow, uvHigh;

  glm::vec2 UvAt(const glm::vec2& point) const { return glm::mix(uvLow, uvHigh, (point - low) / (high - low)); }
};

// A sprite of 50 x 50 in a box of 200 x 100 grows by min(4, 2) = 2 to 100 x 100 and starts 50
// further right, so that it is centred.
void ShrinkToFit(Patch& patch, const glm::vec2& wanted) {
  const glm::vec2 box = patch.high - patch.low, fits = wanted * std::min(box.x / wanted.x, box.y / wanted.y);
  patch.low += (box - fits) / 2.0f;
  patch.high = patch.low + fits;
}

/// Lies among the other sprites, so that plain rectangles need no run of their own.
SpritePicture White() {
  static SpritePicture white;
  static int edition = -1;
  if (edition != SpriteAtlas::Edition()) {
    edition = SpriteAtlas::Edition();
    auto picture = std::make_shared<Texture>(4, 4);
    picture->SetPixels(std::vector<glm::u8vec4>(16, glm::u8vec4(255)));
    white = SpriteAtlas::Add(picture);
    // All corners take the one point in the middle, so that filtering cannot mix in neighbouring
    // sprites.
    white.uvLow = white.uvHigh = (white.uvLow + white.uvHigh) / 2.0f;
  }
  return white;
}

void DrawSliced(Shape& shape, const std::shared_ptr<Texture>& texture, Patch patch, const Sprite& sprite, float scale) {
  // Only whole pixels are added to the middle: so the far corners are as sharp as the near ones.
  const glm::vec2 extra = glm::round((patch.high - patch.low - sprite.size) * scale) / scale;
  // Left and top stay; right and bottom shift by half a pixel at most. At 2 pixels a unit, a width
  // of 100.3 for a sprite of 40 gets 60.5 extra and becomes 100.5.
  patch.high.x = patch.low.x + sprite.size.x + extra.x;
  patch.low.y = patch.high.y - sprite.size.y - extra.y;

  // A rectangle smaller than its corners makes them smaller.
  const glm::vec2 size = patch.high - patch.low;
  // The border holds left, top, right and bottom, in this order.
  const glm::vec2 low(sprite.border.x, sprite.border.w), high(sprite.border.z, sprite.border.y);
  // Borders of 20 and 20 in a width of 30 shrink by 0.75 to 15 each; the middle is then empty and
  // skipped below. Their parts of the texture stay whole.
  const glm::vec2 shrink = glm::min(size / glm::max(low + high, 0.001f), 1.0f);
  const std::array<glm::vec2, 4> at{patch.low, patch.low + low * shrink, patch.high - high * shrink, patch.high};
  const glm::vec2 perUnit = (patch.uvHigh - patch.uvLow) / sprite.size;
  const std::array<glm::vec2, 4> uv{patch.uvLow, patch.uvLow + low * perUnit, patch.uvHigh - high * perUnit,
                                    patch.uvHigh};
  for (int y = 0; y < 3; ++y)
    for (int x = 0; x < 3; ++x) {
      if (at[x + 1].x - at[x].x < 0.001f || at[y + 1].y - at[y].y < 0.001f) continue;
      shape.Add(texture, {at[x].x, at[y].y}, {at[x + 1].x, at[y + 1].y}, {uv[x].x, uv[y].y},
                {uv[x + 1].x, uv[y + 1].y});
    }
}

// Starts at the upper left and cuts the last tiles together with their texture: a width of 100
// takes tiles of 40, 40 and 20, the last with the left half of the picture. `size` has to be above
// 0 both ways, or the loops would not end.
void DrawTiled(Shape& shape, const std::shared_ptr<Texture>& texture, const Patch& patch, const glm::vec2& size) {
  for (float top = patch.high.y; top > patch.low.y; top -= size.y)
    for (float left = patch.low.x; left < patch.high.x; left += size.x) {
      const glm::vec2 low(left, std::max(top - size.y, patch.low.y)), high(std::min(left + size.x, patch.high.x), top);
      const glm::vec2 share = (high - low) / size, span = patch.uvHigh - patch.uvLow;
      shape.Add(texture, low, high, {patch.uvLow.x, patch.uvHigh.y - span.y * share.y},
                {patch.uvLow.x + span.x * share.x, patch.uvHigh.y});
    }
}

/// Leaves only what lies between two upright lines.
void Cut(Shape& shape, float left, float right) {
  std::erase_if(shape.quads, [&](Quad& quad) {
    // The old edges are noted first, since `put` overwrites them and both calls need them. Corners
    // 0 and 3 form the left side, 1 and 2 the right. A quad from 0 to 10 cut at 4 keeps 0.4 of its
    // texture.
    const float from = quad.at[0].x, to = quad.at[1].x, uvFrom = quad.uv[0].x, uvTo = quad.uv[1].x;
    if (to <= left || from >= right) return true;
    const auto put = [&](size_t a, size_t b, float x) {
      quad.at[a].x = quad.at[b].x = x;
      quad.uv[a].x = quad.uv[b].x = glm::mix(uvFrom, uvTo, (x - from) / (to - from));
    };
    put(0, 3, std::max(from, left));
    put(1, 2, std::min(to, right));
    return false;
  });
}

/// Where a hand of a clock leaves the rectangle; 0 is straight up, 1 once around.
glm::vec2 RimAt(const Patch& patch, float turn, bool backwards) {
  const float angle = glm::radians(360.0f) * turn;
  const glm::vec2 hand(std::sin(angle) * (backwards ? -1.0f : 1.0f), std::cos(angle));
  const glm::vec2 half = (patch.high - patch.low) / 2.0f;
  // The hand is lengthened until it meets the nearer side. The lower bounds spare a division by 0
  // when it points straight along an axis.
  const float reach = std::min(half.x / std::max(std::abs(hand.x), 1e-6f), half.y / std::max(std::abs(hand.y), 1e-6f));
  return (patch.low + patch.high) / 2.0f + hand * reach;
}

void DrawRadial(Shape& shape, const std::shared_ptr<Texture>& texture, const Patch& patch, float fill, bool backwards) {
  const glm::vec2 size = patch.high - patch.low, middle = (patch.low + patch.high) / 2.0f;
  // The share of a turn at which the hand meets the first corner, 1/8 for a square. Wedges have to
  // end at the corners, as one reaching past a corner would cut it off. A square filled to 0.5
  // gets wedges ending at 0.125, 0.375 and 0.5.
  const float corner = std::atan2(size.x, size.y) / glm::radians(360.0f);
  const std::array<float, 6> turns{0, corner, 0.5f - corner, 0.5f + corner, 1 - corner, 1};
  for (size_t i = 0; i + 1 < turns.size() && turns[i] < fill; ++i) {
    const glm::vec2 from = RimAt(patch, turns[i], backwards),
                    to = RimAt(patch, std::min(turns[i + 1], fill), backwards);
    Quad quad;
    // A triangle as a quad, with the middle standing twice. Swapping the ends keeps the corners
    // running the same way round when mirrored.
    quad.at = {middle, backwards ? from : to, backwards ? to : from, middle};
    for (int k = 0; k < 4; ++k) quad.uv[k] = patch.UvAt(quad.at[k]);
    shape.Add(texture, quad);
  }
}

}  // namespace

LUMO_CLASS(Image);

void Image::OnCreate() {
  Graphic::OnCreate();
  if (sprite && GetRect().Size() == glm::vec2(0)) SetNativeSize();
}

void Image::SetNativeSize() {
  if (sprite) GetRect().SetSize(sprite->size);
}

glm::vec2 Image::PreferredSize(float width) const {
  if (!sprite) return GetRect().Size();
  return width > 0 && keepsAspect ? sprite->size * (width / sprite->size.x) : sprite->size;
}

void Image::Describe(Fingerprint& print) const {
  // A sprite that is gone counts as none, so its going changes the print.
  print.Add(sprite && !sprite->IsGone() ? sprite.get() : nullptr)
      .Add(kind)
      .Add(fill)
      .Add(fillsBackwards | keepsAspect << 1);
}

void Image::Draw(Shape& shape, const Rect& rect, float scale) const {
  drawn = sprite;
  if (sprite && sprite->IsGone()) return;
  Patch patch{rect.Low(), rect.High(), {}, {}};
  if (keepsAspect && sprite) ShrinkToFit(patch, sprite->size);
  const glm::vec2 size = patch.high - patch.low;
  if (size.x <= 0 || size.y <= 0) return;

  const bool radial = kind == ImageKind::FilledRadial, tiled = kind == ImageKind::Tiled && sprite;
  // A horizontal fill is sliced too and cut afterwards, so its corners are not squeezed as it
  // empties.
  const bool sliced = sprite && sprite->border != glm::vec4(0) && kind != ImageKind::Plain && !radial && !tiled;
  SpritePicture picture;
  // Sliced and tiled sprites show at their own size. The others are stretched and ask for a
  // picture fine enough for the larger stretch: 50 x 50 shown as 100 x 50 at scale 2 asks for 4.
  if (!sprite) picture = White();
  else if (sliced || tiled) picture = sprite->At(scale);
  else picture = sprite->At(scale * std::max(size.x / sprite->size.x, size.y / sprite->size.y));
  if (!picture.texture) return;
  patch.uvLow = picture.uvLow;
  patch.uvHigh = picture.uvHigh;

  const float part = std::clamp(fill, 0.0f, 1.0f);
  if (radial) DrawRadial(shape, picture.texture, patch, part, fillsBackwards);
  else if (tiled) DrawTiled(shape, picture.texture, patch, sprite->size);
  else if (sliced) DrawSliced(shape, picture.texture, patch, *sprite, scale);
  else shape.Add(picture.texture, patch.low, patch.high, patch.uvLow, patch.uvHigh);
  if (kind != ImageKind::FilledHorizontal) return;
  if (fillsBackwards) Cut(shape, patch.high.x - size.x * part, patch.high.x);
  else Cut(shape, patch.low.x, patch.low.x + size.x * part);
}

}  // namespace Engine
