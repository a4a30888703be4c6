/*
 * Shows a mesh in two stages: blend shapes are mixed into a copy, then bones move the points. The
 * pose goes along with the draw call if it is small enough; otherwise the points are moved here.
 * Drawing, bounds and baking share the results of Mixed and Pose. The mix is kept until the mesh,
 * its version or a weight changes, while the pose is worked out at each call.
 */
#include "engine/models/skinned_renderer.h"

#include <algorithm>
#include <unordered_map>

#include "engine/draw/camera.h"

namespace Engine {

LUMO_CLASS(SkinnedRenderer);

namespace {
// Expects weights for each point and bone numbers within the pose. The last transform is
// multiplied into the bones once instead of into every point.
void MovePoints(const Mesh& from, std::span<const glm::mat4> pose, const glm::mat4& after, Mesh& to) {
  to.positions.resize(from.positions.size());
  to.normals.resize(from.normals.size());
  std::vector<glm::mat4> moves(pose.begin(), pose.end());
  for (auto& move : moves) move = after * move;
  for (size_t i = 0; i < from.positions.size(); ++i) {
    // The matrices are blended by share, for example 0.75 of one bone and 0.25 of another, and the
    // point is moved once by the sum.
    glm::mat4 move(0);
    auto& bound = from.weights[i];
    for (int k = 0; k < 4; ++k)
      if (bound.weights[k] > 0) move += moves[bound.bones[k]] * bound.weights[k];
    to.positions[i] = move * glm::vec4(from.positions[i], 1);
    // The 3x3 part leaves out the shift, which means nothing to a direction. Blending and scale
    // change the length, so it is restored.
    if (!from.normals.empty()) to.normals[i] = glm::normalize(glm::mat3(move) * from.normals[i]);
  }
}

/// All but the places of the points.
std::shared_ptr<Mesh> Surface(const Mesh& from) {
  auto copy = std::make_shared<Mesh>();
  copy->name = from.name;
  copy->uv = from.uv;
  copy->uv2 = from.uv2;
  copy->colours = from.colours;
  copy->subMeshes = from.subMeshes;
  return copy;
}
}  // namespace

std::vector<std::string> SkinnedRenderer::BindTo(Object& skeleton) {
  std::unordered_map<std::string_view, Object*> named;
  skeleton.Visit([&](Object& bone) {
    // If several bones have the same name, the first one visited counts.
    if (!bone.IsGone()) named.emplace(bone.name, &bone);
    return !bone.IsGone();
  });
  std::vector<std::string> missing;
  auto rebind = [&](Ref<Object>& bone) {
    if (!bone) return;
    if (auto found = named.find(bone->name); found != named.end()) bone = found->second;
    else missing.push_back(bone->name);
  };
  for (auto& bone : bones) rebind(bone);
  // A root bone that the skeleton lacks stays as it is and is not among the names returned.
  if (rootBone)
    if (auto found = named.find(rootBone->name); found != named.end()) rootBone = found->second;
  return missing;
}

float SkinnedRenderer::Weight(int shape) const {
  return shape >= 0 && shape < static_cast<int>(weights.size()) ? weights[shape] : 0;
}

void SkinnedRenderer::SetWeight(int shape, float percent) {
  // An unchanged value leaves the mix valid. A weight never set reads as 0, so setting 0 then does
  // nothing.
  if (!mesh || shape < 0 || shape >= static_cast<int>(mesh->blendShapes.size()) || Weight(shape) == percent) return;
  weights.resize(mesh->blendShapes.size());
  weights[shape] = percent;
  weightsChanged = true;
}

void SkinnedRenderer::SetWeight(std::string_view shape, float percent) {
  if (mesh) SetWeight(mesh->ShapeIndex(shape), percent);
}

void SkinnedRenderer::Collect(DrawList& list, const Camera& camera) {
  if (!mesh) return;
  auto& shown = Mixed();
  auto& bonesNow = Pose();
  // Without a pose the object's own matrix places the mesh. A pose already leads to the world, so
  // the other calls pass the identity.
  if (bonesNow.empty()) return AddCalls(list, camera, shown, GetObject().WorldMatrix(), nullptr);
  if (bonesNow.size() <= DrawCall::mostBones) return AddCalls(list, camera, shown, glm::mat4(1), &bonesNow);
  if (!posed || posed->subMeshes != shown->subMeshes) posed = Surface(*shown);
  MovePoints(*shown, bonesNow, glm::mat4(1), *posed);
  posed->Changed();
  AddCalls(list, camera, posed, glm::mat4(1), nullptr);
}

Box SkinnedRenderer::Bounds() {
  auto& bonesNow = Pose();
  if (bonesNow.empty()) return MeshRenderer::Bounds();
  // The points are walked only for a new mesh or version; otherwise just the pose is applied to
  // the boxes.
  if (boxesOf != mesh || boxesVersion != mesh->Version()) {
    boxes = {};
    for (uint32_t i = 0; i < mesh->positions.size(); ++i) boxes.Add(*mesh, i);
    boxesOf = mesh;
    boxesVersion = mesh->Version();
  }
  if (auto& shown = *Mixed(); &shown != mesh.get() && boxesMixed != shown.Version()) {
    // Blend shapes may reach farther.
    for (auto& shape : mesh->blendShapes)
      for (const uint32_t vertex : shape.vertices) boxes.Add(shown, vertex);
    boxesMixed = shown.Version();
  }
  return boxes.In(bonesNow);
}

const std::shared_ptr<const Mesh>& SkinnedRenderer::Mixed() {
  if (mixedFrom != mesh || (mesh && mixedVersion != mesh->Version()) || weightsChanged) Mix();
  return mixed;
}

void SkinnedRenderer::Mix() {
  // Must be worked out before the next lines overwrite what it compares.
  const bool sameMesh = mixedFrom == mesh && mesh && mixedVersion == mesh->Version();
  mixedFrom = mesh;
  mixedVersion = mesh ? mesh->Version() : 0;
  weightsChanged = false;
  const bool changes = std::any_of(weights.begin(), weights.end(), [](float weight) { return weight != 0; });
  if (!mesh || !changes) {
    mixed = mesh;
    return;
  }
  // The copy is kept, so that its pictures on the GPU are too.
  auto copy = sameMesh && mixed != mesh ? std::const_pointer_cast<Mesh>(mixed) : Surface(*mesh);
  // Starts again from the unmixed points; otherwise each mix would add to the last.
  copy->positions = mesh->positions;
  copy->normals = mesh->normals;
  if (copy->weights.empty()) copy->weights = mesh->weights;
  for (size_t i = 0; i < std::min(weights.size(), mesh->blendShapes.size()); ++i) {
    // At 40 percent, a move of 0.5 adds 0.2.
    const float share = weights[i] / 100;
    if (share == 0) continue;
    auto& shape = mesh->blendShapes[i];
    for (size_t k = 0; k < shape.vertices.size(); ++k) copy->positions[shape.vertices[k]] += shape.moves[k] * share;
    for (size_t k = 0; k < shape.normalMoves.size(); ++k)
      copy->normals[shape.vertices[k]] += shape.normalMoves[k] * share;
  }
  copy->Changed();
  mixed = std::move(copy);
}

const std::vector<glm::mat4>& SkinnedRenderer::Pose() {
  const bool bound = mesh && !mesh->weights.empty() && !mesh->bindPoses.empty() && !bones.empty();
  // The length follows the bind poses and not the bones, so each bone number checked at loading
  // stays valid even if bones is shorter.
  pose.resize(bound ? mesh->bindPoses.size() : 0);
  for (size_t i = 0; i < pose.size(); ++i) {
    auto* bone = i < bones.size() ? bones[i].Get() : nullptr;
    // The bind pose takes a point from the mesh to the bone, and the bone's matrix takes it to the
    // world.
    pose[i] = bone ? bone->WorldMatrix() * mesh->bindPoses[i] : GetObject().WorldMatrix();
  }
  return pose;
}

std::shared_ptr<Mesh> SkinnedRenderer::Bake() {
  if (!mesh) return std::make_shared<Mesh>();
  auto& shown = *Mixed();
  auto baked = Surface(shown);
  // This call also refreshes pose, which the other branch uses. The inverse there brings the
  // points from the world back to the renderer's object.
  if (Pose().empty()) {
    baked->positions = shown.positions;
    baked->normals = shown.normals;
  } else {
    MovePoints(shown, pose, glm::inverse(GetObject().WorldMatrix()), *baked);
  }
  return baked;
}

}  // namespace Engine
