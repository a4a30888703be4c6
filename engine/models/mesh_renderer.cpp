/*
 * Puts a mesh on the draw list, one call for each part that has triangles and a material.
 * `AddCalls` asks the virtual `Bounds`, so a derived renderer's own box decides the distance.
 */
#include "engine/models/mesh_renderer.h"

#include "engine/draw/camera.h"

namespace Engine {

LUMO_CLASS(MeshRenderer);

void MeshRenderer::Collect(DrawList& list, const Camera& camera) {
  if (mesh) AddCalls(list, camera, mesh, GetObject().WorldMatrix(), nullptr);
}

Box MeshRenderer::Bounds() {
  if (!mesh) return {GetObject().Position(), GetObject().Position()};
  return Moved(GetObject().WorldMatrix(), mesh->Bounds());
}

void MeshRenderer::AddCalls(DrawList& list, const Camera& camera, const std::shared_ptr<const Mesh>& shown,
                            const glm::mat4& place, const std::vector<glm::mat4>* bones) {
  // Also keeps `size() - 1` below from wrapping round.
  if (materials.empty()) return;
  const auto bounds = Bounds();
  // Measured once to the middle of the whole mesh, so all its parts share one distance.
  const float distance = glm::distance(camera.GetObject().Position(), bounds.Middle());
  for (size_t i = 0; i < shown->subMeshes.size(); ++i) {
    // A mesh with more parts than materials goes on with the last one.
    auto& material = materials[std::min(i, materials.size() - 1)];
    if (!material || shown->subMeshes[i].empty()) continue;
    list.Add({shown, static_cast<int>(i), material, place, bones, sortingLayer, sortingOrder, distance, bounds});
  }
}

}  // namespace Engine
