#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/models/bone_boxes.h"
#include "engine/models/mesh_renderer.h"

namespace Engine {

/// Shows a mesh that bones move and blend shapes change. The bones are objects like all others, and may be those of
/// another body.
class SkinnedRenderer : public MeshRenderer {
 public:
  /// In the order of the mesh's bind poses; one that is none leaves its share of the mesh where the renderer stands.
  std::vector<Ref<Object>> bones;
  Ref<Object> rootBone;

  /// Hangs it on a skeleton by the names of its bones. Gives the names that the skeleton lacks; those keep theirs.
  std::vector<std::string> BindTo(Object& skeleton);

  /// How far a blend shape is in, in percent. What the mesh lacks is ignored.
  float Weight(int shape) const;
  void SetWeight(int shape, float percent);
  void SetWeight(std::string_view shape, float percent);

  void Collect(DrawList& list, const Camera& camera) override;
  Box Bounds() override;

  /// The mesh with its blend shapes mixed in; mixed anew only after a weight has changed.
  const std::shared_ptr<const Mesh>& Mixed();
  /// From the mesh to the world, one for each bone, as the bones stand now. Empty when nothing binds it to bones.
  const std::vector<glm::mat4>& Pose();
  /// A mesh of its own that looks like this moment, seen from the renderer's object.
  std::shared_ptr<Mesh> Bake();

 private:
  void Mix();

  std::vector<float> weights;

  std::shared_ptr<const Mesh> mixed, mixedFrom;
  unsigned mixedVersion = 0;
  bool weightsChanged = false;
  BoneBoxes boxes;
  std::shared_ptr<const Mesh> boxesOf;
  unsigned boxesVersion = 0, boxesMixed = 0;
  std::vector<glm::mat4> pose;
  std::shared_ptr<Mesh> posed;

  BOOST_DESCRIBE_CLASS(SkinnedRenderer, (MeshRenderer), (bones, rootBone), (), (weights))
};

}  // namespace Engine
