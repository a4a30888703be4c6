#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/box.h"
#include "engine/world/object.h"

namespace Engine {

class Camera;
class Material;
class Mesh;
class Texture;

/// One run of triangles with one material, as a renderer hands it to a picture.
struct DrawCall {
  std::shared_ptr<const Mesh> mesh;
  int subMesh = 0;
  std::shared_ptr<const Material> material;
  glm::mat4 place{1};
  /// As many as every GPU takes; the shared half of the shaders says the same.
  static constexpr size_t mostBones = 256;
  /// Bone matrices (bone x bind pose, world space) of a skinned mesh; they have to live until the picture is drawn.
  const std::vector<glm::mat4>* bones = nullptr;
  /// Blended things go by queue, sorting layer, order, then distance from the camera (farthest first), then as given.
  int sortingLayer = 0, sortingOrder = 0;
  float distance = 0;
  /// The room it takes in the world; without it, what its mesh says.
  std::optional<Box> bounds = {};
  /// Its renderer's `HasEdges`.
  bool hasEdges = false;
};

class DrawList {
 public:
  std::vector<DrawCall> calls;
  void Add(DrawCall call) { calls.push_back(std::move(call)); }
};

/// Base of everything that a camera can see. Live ones are listed by themselves: who overrides `OnEnable` or
/// `OnDisable` calls the base.
class Renderer : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  /// Brings up to date what it shows and adds its calls. Only asked when the camera sees the object's layer.
  virtual void Collect(DrawList& list, const Camera& camera) = 0;
  /// The outlines of its triangles show, and want to be smoothed.
  virtual bool HasEdges() const { return false; }

  static const std::vector<Renderer*>& Live();

  /// One for each part of the mesh; shared with whoever else uses them.
  std::vector<std::shared_ptr<Material>> materials;
  /// Makes this renderer's materials its own before they are changed.
  Material& OwnMaterial(int index = 0);

  int sortingLayer = 0, sortingOrder = 0;

 protected:
  /// For what shows a picture of its own: `shown` becomes its first material, or a plain one, with that picture in it.
  void PutInto(std::shared_ptr<Material>& shown, const std::shared_ptr<Texture>& picture,
               const char* plainShader) const;

 private:
  // Copies that were made here; a material that was put in their place since is shared again.
  std::vector<std::weak_ptr<const Material>> own;

  BOOST_DESCRIBE_CLASS(Renderer, (Component), (materials, sortingLayer, sortingOrder), (), ())
};

}  // namespace Engine
