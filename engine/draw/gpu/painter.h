#pragma once

#include <optional>

#include "engine/draw/camera.h"
#include "engine/draw/gpu/shader.h"
#include "engine/draw/renderer.h"

namespace Engine {

class Light;
class Material;
class RenderTarget;

/// A part of a picture, in pixels from its lower left corner.
struct PixelBox {
  glm::ivec2 low{0}, high{0};
  bool IsEmpty() const { return low.x >= high.x || low.y >= high.y; }
  PixelBox Common(const PixelBox& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
  PixelBox With(const PixelBox& other) const { return {glm::min(low, other.low), glm::max(high, other.high)}; }
  int64_t Area() const { return IsEmpty() ? 0 : int64_t{high.x - low.x} * (high.y - low.y); }

  /// Of a picture of that size, a part that is given from 0 to 1.
  static PixelBox Of(const glm::vec4& part, const glm::ivec2& size);
};

/// From where and with which lens a list is drawn.
struct View {
  glm::mat4 matrix{1};
  glm::vec3 eye{0};
  /// Towards the lamp.
  glm::vec3 lamp{0, 0, -1};
  glm::vec3 leftward{-1, 0, 0};
  /// None is day.
  const Light* air = nullptr;
};

/// False when no part of the box lies on the screen.
bool IsSeen(const Box& box, const glm::mat4& toScreen);

/// Draws a list into the target that was begun: solid things by material, then blended ones in their order.
class Painter {
 public:
  /// What follows goes into this part (x, y, width, height from 0 to 1) of a target. Only what lies within a box is
  /// touched, if there is one.
  static void Begin(RenderTarget& target, const glm::vec4& part, Clear clear, const glm::vec4& background,
                    const std::optional<PixelBox>& within = {});
  static void Draw(const DrawList& list, const View& view);
  /// Softens the stairs along all edges in a part of a picture: nearly as good as samples, and far cheaper where there
  /// is no graphics chip.
  static void SmoothEdges(RenderTarget& picture, const PixelBox& part);
  /// Covers the target's whole viewport.
  static void Cover(const Material& material);

 private:
  struct Entry {
    const DrawCall* call;
    const Shader* shader;
    int queue;
    /// Of solid things that don't bend: how far their middle is away.
    float depth = 0;
  };
  /// To draw something new: first its pictures go to the GPU, one after the other, then come mesh and shader.
  static bool HasTimeFor(const Material& material);
  static void Arrange(const DrawList& list, const View& view, std::vector<Entry>& entries);
  static void SendProperty(const Program::Wish& wish, const Material& material, const Shader& shader);
};

}  // namespace Engine
