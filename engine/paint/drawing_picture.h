#pragma once

#include <array>
#include <optional>
#include <tuple>

#include "engine/draw/sprite.h"
#include "engine/paint/drawing_canvas.h"

namespace Engine {

class Mesh;

/// A picture that lies in the surface. A single one goes on over seams, and where it meets itself behind a sleeve each
/// half ends in the middle. Repeated, so many `tiles` along each side, it is printed cloth: upright on every piece.
class DrawingPicture : public CanvasItem {
 public:
  std::shared_ptr<Sprite> sprite;
  int tiles = 1;
  glm::vec4 colour{1};
  /// The place of its middle in the canvas's picture.
  glm::vec2 uv{0.5f};
  /// A triangle of the surface from which it hangs over the edge when its middle lies beside; -1 is the one below that.
  int triangle = -1;
  /// Degrees against the clock; those of printed cloth are counted from its thread.
  float angle = 0;
  /// Where printed cloth was laid first: it meets itself at the seams that are nearest to there, however it is shifted.
  std::optional<glm::vec2> meeting;
  /// How much of the canvas one reference pixel of the sprite covers.
  float scale = 0.001f;

  /// In the canvas's picture, before any turn.
  glm::vec2 Size() const;
  bool Covers(const glm::vec2& point, const Surface& surface) { return LieAt(point, surface).has_value(); }
  /// How it lies, told from a point that it covers as if there were only the piece below that.
  struct Lie {
    /// The way to its middle; on printed cloth, to the nearest corner of a tile.
    glm::vec2 toMiddle;
    float angle;
  };
  std::optional<Lie> LieAt(const glm::vec2& point, const Surface& surface);
  /// Moves printed cloth as a whole, by less than a tile, until a corner of one lies there: `way` from the point.
  void ShiftPrint(const glm::vec2& point, const glm::vec2& way, const Surface& surface);

  void Collect(DrawList& list, const Surface& surface, float texel) override;

 private:
  /// Finds out how the surface lies around it, if that has changed.
  void Lay(const Surface& surface);
  /// One for each way in which the piece lies.
  void FindSpots(const Surface& surface, int piece, const SurfacePoint& point);
  void Spread(const Surface& surface);
  /// From the surroundings of its middle to its own picture, 0 to 1.
  glm::vec2 ToPicture(const glm::vec2& around) const;

  std::shared_ptr<Mesh> mesh;
  std::shared_ptr<Material> material;
  // What the mesh was made from.
  std::array<float, 12> made{};
  // How its pieces lie: on printed cloth, or around a single picture.
  std::vector<Surface::Upright> printed;
  std::vector<Surface::Laid> laid;
  std::vector<Surface::Spot> spots;
  std::tuple<const Surface*, glm::vec2, int, glm::vec2, int, glm::vec2> laidFor;
};

}  // namespace Engine
