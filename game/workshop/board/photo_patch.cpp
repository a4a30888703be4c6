/*
 * Turns an opaque photo into a sewn patch in one pass over its pixels. Outline gives two measures
 * of a pixel: its depth inside the rounded shape, which chooses between felt, thread and photo,
 * and its place along the rim, which breaks the thread into stitches. Sizes are shares of the
 * shorter side.
 */
#include "game/workshop/board/photo_patch.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Game::DIY {
namespace {

constexpr glm::vec3 felt{1, 0.973f, 0.933f}, thread{0.910f, 0.380f, 0.306f};

/// A rectangle with round corners around the middle.
struct Outline {
  glm::vec2 half;
  float radius;

  /// Below 0 inside.
  float Distance(glm::vec2 point) const {
    const glm::vec2 corner = glm::abs(point) - half + radius;
    return glm::length(glm::max(corner, 0.0f)) + std::min(std::max(corner.x, corner.y), 0.0f) - radius;
  }
  /// From 0 at the middle of a side to 1 at the middle of an upper or lower edge.
  float Along(glm::vec2 point) const {
    // Measures a quarter of the rim: up the side, round the corner, along the edge. abs() mirrors
    // it into the other quarters.
    const glm::vec2 straight = half - radius, at = glm::abs(point), corner = at - straight;
    const float quarter = radius * std::numbers::pi_v<float> / 2, whole = straight.x + quarter + straight.y;
    if (corner.x > 0 && corner.y > 0) return (straight.y + radius * std::atan2(corner.y, corner.x)) / whole;
    return (corner.x > corner.y ? at.y : whole - at.x) / whole;
  }
};

}  // namespace

std::shared_ptr<Engine::Texture> PhotoPatch(std::shared_ptr<Engine::Texture> photo) {
  const glm::ivec2 size(photo->Width(), photo->Height());
  auto pixels = photo->Pixels();
  // Two opposite corners speak for the whole picture; if either is not opaque, the same texture
  // goes back.
  if (pixels.front().a < 255 || pixels.back().a < 255) return photo;
  constexpr float stitchesOnAQuarter = 6;
  const auto shorter = static_cast<float>(std::min(size.x, size.y));
  // With a shorter side of 1000 the felt is 70 wide, and the thread runs 35 inside the rim, about
  // 22 thick.
  const float edge = shorter * 0.07f, stitch = shorter * 0.011f;
  const Outline outline{glm::vec2(size) / 2.0f, shorter * 0.13f};
  auto patch = std::make_shared<Engine::Texture>(size.x, size.y);
  for (int y = 0; y < size.y; ++y)
    for (int x = 0; x < size.x; ++x) {
      const glm::vec2 point = glm::vec2(x, y) + 0.5f - outline.half;
      const float inside = -outline.Distance(point);
      auto& pixel = pixels[static_cast<size_t>(y) * size.x + x];
      glm::vec3 colour = glm::mix(felt, glm::vec3(pixel) / 255.0f, std::clamp(inside - edge, 0.0f, 1.0f));
      const float place = outline.Along(point) * stitchesOnAQuarter;
      // Dashes take 0.6 of a step and gaps 0.4. Places 0 and 6 are whole numbers, so mirrored
      // quarters meet in the middle of a dash.
      if (std::abs(place - std::round(place)) < 0.3f)
        colour = glm::mix(colour, thread, std::clamp(stitch - std::abs(inside - edge / 2) + 0.5f, 0.0f, 1.0f));
      pixel = glm::round(255.0f * glm::vec4(colour, std::clamp(inside, 0.0f, 1.0f)));
    }
  patch->SetPixels(pixels);
  return patch;
}

}  // namespace Game::DIY
