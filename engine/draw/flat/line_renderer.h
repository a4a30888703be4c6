#pragma once

#include <array>
#include <vector>

#include "engine/draw/renderer.h"

namespace Engine {

class Material;
class Mesh;

enum class LineTexture { Stretched, Tiled };

/// A band through points, as seen from the camera; its corners are round.
class LineRenderer : public Renderer {
 public:
  /// Around the object; in the world when `inWorld` is set.
  std::vector<glm::vec3> points;
  bool inWorld = false;
  float startWidth = 1, endWidth = 1;
  glm::vec4 startColour{1}, endColour{1};
  /// Once over the whole line, or once for each unit of its length; the material's scale and offset count on top.
  LineTexture texture = LineTexture::Stretched;

  void SetWidth(float width) { startWidth = endWidth = width; }
  void SetColour(const glm::vec4& colour) { startColour = endColour = colour; }
  void Collect(DrawList& list, const Camera& camera) override;
  bool HasEdges() const override { return true; }

 private:
  /// The eye and its view are as the line has them.
  void Build(const glm::vec3& eye, const glm::vec3& forward, bool parallel);

  std::shared_ptr<Mesh> mesh;
  std::shared_ptr<Material> plain;
  // What the mesh was made from.
  std::vector<glm::vec3> madePoints;
  std::array<float, 18> made{};

  BOOST_DESCRIBE_CLASS(LineRenderer, (Renderer),
                       (points, inWorld, startWidth, endWidth, startColour, endColour, texture), (), ())
};

BOOST_DESCRIBE_ENUM(LineTexture, Stretched, Tiled)

}  // namespace Engine
