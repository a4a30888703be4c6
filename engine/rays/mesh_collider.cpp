#include "engine/rays/mesh_collider.h"

#include "engine/models/skinned_renderer.h"

namespace Engine {

LUMO_CLASS(MeshCollider);

Box MeshCollider::Bounds() {
  if (mesh) return Moved(GetObject().WorldMatrix(), mesh->Bounds());
  if (auto* renderer = Get<MeshRenderer>()) return renderer->Bounds();
  return {GetObject().Position(), GetObject().Position()};
}

bool MeshCollider::Meet(const Ray& ray, float length, RayHit& hit) {
  std::shared_ptr<const Mesh> shown = mesh;
  std::span<const glm::mat4> pose;
  if (!shown) {
    if (auto* skinned = Get<SkinnedRenderer>()) {
      shown = skinned->Mixed();
      pose = skinned->Pose();
    } else if (auto* renderer = Get<MeshRenderer>()) {
      shown = renderer->mesh;
    }
  }
  if (!shown) return false;
  runs.Follow(shown, pose);

  // A rigid mesh stays where it is and the ray comes to it; posed triangles lie in the world.
  const glm::mat4 place = pose.empty() ? GetObject().WorldMatrix() : glm::mat4(1);
  const glm::mat4 toMesh = pose.empty() ? glm::inverse(place) : glm::mat4(1);
  const auto met = runs.Nearest(toMesh * glm::vec4(ray.origin, 1), toMesh * glm::vec4(ray.direction, 0), length);
  if (!met) return false;

  const auto corners = shown->Corners(met->triangle);
  const glm::vec3 shares(1 - met->b - met->c, met->b, met->c);
  auto mix = [&](auto& values) {
    auto mixed = values[corners[0]] * shares[0];
    return mixed + values[corners[1]] * shares[1] + values[corners[2]] * shares[2];
  };
  hit.distance = met->distance;
  hit.triangle = met->triangle;
  if (!shown->uv.empty()) hit.uv = mix(shown->uv);
  if (!shown->uv2.empty()) hit.uv2 = mix(shown->uv2);
  hit.normal = glm::normalize(glm::transpose(glm::mat3(toMesh)) * met->normal);
  return true;
}

}  // namespace Engine
