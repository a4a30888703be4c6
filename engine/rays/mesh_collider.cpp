/*
 * Meets rays with the triangles of a mesh: its own if one is set, else what a renderer on the
 * object shows. Now settles which mesh and pose count, and both Meet and PlaceOf start from it, so
 * the triangle and shares of a hit can be turned back into a place. An empty pose means that
 * corners are still in the mesh's own space.
 */
#include "engine/rays/mesh_collider.h"

#include "engine/models/skinned_renderer.h"

namespace Engine {

LUMO_CLASS(MeshCollider);

Box MeshCollider::Bounds() {
  if (mesh) return Moved(GetObject().WorldMatrix(), mesh->Bounds());
  if (auto* renderer = Get<MeshRenderer>()) return renderer->Bounds();
  // With nothing to show, a box without size where the object is.
  return {GetObject().Position(), GetObject().Position()};
}

MeshCollider::Shown MeshCollider::Now() {
  if (mesh) return {mesh, {}};
  if (auto* skinned = Get<SkinnedRenderer>()) return {skinned->Mixed(), skinned->Pose()};
  if (auto* renderer = Get<MeshRenderer>()) return {renderer->mesh, {}};
  return {};
}

glm::vec3 MeshCollider::PlaceOf(int triangle, const glm::vec2& shares) {
  const auto [shown, pose] = Now();
  if (!shown) return GetObject().Position();
  const auto corners = shown->Corners(triangle);
  // Shares of 0.25 and 0.5 leave 0.25 for the first corner.
  const glm::vec3 place = TriangleRuns::Posed(*shown, corners[0], pose) * (1 - shares.x - shares.y) +
                          TriangleRuns::Posed(*shown, corners[1], pose) * shares.x +
                          TriangleRuns::Posed(*shown, corners[2], pose) * shares.y;
  return pose.empty() ? GetObject().ToWorld(place) : place;
}

bool MeshCollider::Meet(const Ray& ray, float length, RayHit& hit) {
  const auto [shown, pose] = Now();
  if (!shown) return false;
  runs.Follow(shown, pose, parts);

  // A rigid mesh stays where it is and the ray comes to it; posed triangles lie in the world.
  const glm::mat4 place = pose.empty() ? GetObject().WorldMatrix() : glm::mat4(1);
  const glm::mat4 toMesh = pose.empty() ? glm::inverse(place) : glm::mat4(1);
  // The direction keeps the length that the matrix gives it: in an object scaled by 2 it is 0.5
  // long, so 3 units of the mesh count as 6, as in the world.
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
  hit.shares = {met->b, met->c};
  if (!shown->uv.empty()) hit.uv = mix(shown->uv);
  if (!shown->uv2.empty()) hit.uv2 = mix(shown->uv2);
  // The transposed inverse keeps the normal square to the triangle under uneven scale.
  hit.normal = glm::normalize(glm::transpose(glm::mat3(toMesh)) * met->normal);
  return true;
}

}  // namespace Engine
