#include "engine/rays/box_collider.h"

#include "engine/rays/ray_hits.h"

namespace Engine {

LUMO_CLASS(BoxCollider);

Box BoxCollider::Bounds() { return Moved(GetObject().WorldMatrix(), {centre - size * 0.5f, centre + size * 0.5f}); }

bool BoxCollider::Meet(const Ray& ray, float length, RayHit& hit) {
  const glm::mat4 toBox = glm::inverse(GetObject().WorldMatrix());
  const Ray inside{toBox * glm::vec4(ray.origin, 1), toBox * glm::vec4(ray.direction, 0)};
  const Box box{centre - size * 0.5f, centre + size * 0.5f};
  const auto distance = RayMeetsBox(inside, box);
  // One that begins inside does not enter.
  if (!distance || *distance == 0 || *distance > length) return false;
  // The side on which it comes in is the one that the point is nearest to.
  const glm::vec3 from = (inside.origin + inside.direction * *distance - centre) / (size * 0.5f);
  const glm::vec3 far = glm::abs(from);
  const int axis = far.x > far.y && far.x > far.z ? 0 : far.y > far.z ? 1 : 2;
  glm::vec3 normal(0);
  normal[axis] = from[axis] < 0 ? -1.0f : 1.0f;
  hit.normal = glm::normalize(glm::transpose(glm::mat3(toBox)) * normal);
  hit.distance = *distance;
  return true;
}

}  // namespace Engine
