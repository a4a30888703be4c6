#pragma once

#include <glm/glm.hpp>

#include <limits>
#include <memory>
#include <vector>

#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/draw/renderer.h"

namespace Engine {

class Fingerprint;
class Shape;

/// A flat box that stands upright.
struct FlatBox {
  glm::vec2 low{-std::numeric_limits<float>::infinity()}, high{std::numeric_limits<float>::infinity()};

  bool Overlaps(const FlatBox& other) const {
    return low.x < other.high.x && other.low.x < high.x && low.y < other.high.y && other.low.y < high.y;
  }
  bool Holds(const FlatBox& other) const {
    return low.x <= other.low.x && low.y <= other.low.y && high.x >= other.high.x && high.y >= other.high.y;
  }
  bool Holds(const glm::vec2& point) const { return Holds(FlatBox{point, point}); }
  FlatBox Common(const FlatBox& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
  FlatBox With(const FlatBox& other) const { return {glm::min(low, other.low), glm::max(high, other.high)}; }
};

/// Gathers the shapes of a canvas into as few runs as their order allows: a shape joins an earlier run of its texture
/// when nothing drawn since lies below it.
class CanvasMesh {
 public:
  /// Tells shaders that they draw the interface.
  static constexpr auto keyword = "INTERFACE";

  struct Run {
    std::shared_ptr<Texture> texture;
    /// The graphic's own material, or none.
    std::shared_ptr<Material> look;
    std::shared_ptr<Material> material;

   private:
    friend class CanvasMesh;
    bool Covers(const FlatBox& box) const;
    void Note(const FlatBox& box);

    std::vector<FlatBox> boxes;
    /// Around each few boxes, to pass over them at once.
    std::vector<FlatBox> blocks;
  };

  void Begin();
  void Add(const Shape& shape, const FlatBox& box, const glm::mat4& place, const glm::vec2& shift,
           const glm::vec4& tint, const FlatBox& clip, const std::shared_ptr<Material>& look);
  void End();

  int RunCount() const { return used; }
  /// Around all that was added.
  const FlatBox& Bounds() const { return bounds; }
  /// One call for each run; the rest of it is as given.
  void AddTo(DrawList& list, DrawCall call);
  /// Adds all that shows.
  void Describe(Fingerprint& look) const;

 private:
  struct Corner {
    glm::vec3 at;
    glm::vec2 uv;
  };

  Run& GetRun(int index) { return runs[static_cast<size_t>(index)]; }
  int FindRun(const std::shared_ptr<Texture>& texture, const std::shared_ptr<Material>& look, const FlatBox& box);
  void AddPolygon(int run, const Corner* corners, int count, const glm::u8vec4& colour);
  void AddClipped(int run, const Corner* corners, const glm::u8vec4& colour, const FlatBox& clip);

  std::vector<Run> runs;
  int used = 0;
  FlatBox bounds;
  std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
};

}  // namespace Engine
