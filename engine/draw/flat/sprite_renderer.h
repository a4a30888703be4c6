#pragma once

#include <array>

#include "engine/draw/renderer.h"
#include "engine/draw/sprite.h"

namespace Engine {

class Material;
class Mesh;

enum class SpriteMode { Plain, Tiled };

/// Stands a sprite in the scene, its middle where its object is.
class SpriteRenderer : public Renderer {
 public:
  std::shared_ptr<Sprite> sprite;
  glm::vec4 colour{1};
  SpriteMode mode = SpriteMode::Plain;
  /// In units, when tiled. A plain sprite is as large as its picture.
  glm::vec2 size{1};
  bool flipX = false, flipY = false;

  /// What it covers around its object, in units.
  glm::vec2 Size() const;
  void Collect(DrawList& list, const Camera& camera) override;

 private:
  void Build(const SpritePicture& picture);

  std::shared_ptr<Mesh> mesh;
  // What the mesh was made from.
  std::array<float, 15> made{};
  std::shared_ptr<Material> material;

  BOOST_DESCRIBE_CLASS(SpriteRenderer, (Renderer), (sprite, colour, mode, size, flipX, flipY), (), ())
};

BOOST_DESCRIBE_ENUM(SpriteMode, Plain, Tiled)

}  // namespace Engine
