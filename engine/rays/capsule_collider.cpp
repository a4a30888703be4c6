/*
 * Meets rays with an upright rod by solving for a pipe and for a ball at either end, and keeping
 * the nearest entry. The work is done in the object's own space with the centre at zero; the
 * normal goes back to the world at the end.
 */
#include "engine/rays/capsule_collider.h"

#include <algorithm>
#include <cmath>

namespace Engine {

LUMO_CLASS(CapsuleCollider);

Box CapsuleCollider::Bounds() {
  // A height below twice the radius leaves a ball, here as in Meet.
  const glm::vec3 half(radius, std::max(height * 0.5f, radius), radius);
  return Moved(GetObject().WorldMatrix(), {centre - half, centre + half});
}

bool CapsuleCollider::Meet(const Ray& ray, float length, RayHit& hit) {
  const glm::mat4 toRod = glm::inverse(GetObject().WorldMatrix());
  const glm::vec3 origin = glm::vec3(toRod * glm::vec4(ray.origin, 1)) - centre;
  // Not made one unit long again, so that distances along it hold in the world too.
  const glm::vec3 direction = toRod * glm::vec4(ray.direction, 0);
  const float half = std::max(height * 0.5f - radius, 0.0f);

  // Near the middle it is a pipe, beyond a ball at either end.
  float best = anyDistance;
  glm::vec3 core(0);
  auto enter = [&](float a, float b, float c, auto&& coreAt) {
    // With radius 0.5, from x = 2 straight towards the middle: a = 1, b = -2, c = 3.75, root =
    // 0.25, so it enters at 1.5. Along the pipe a is 0, which leaves the ray to the balls.
    const float root = b * b - a * c;
    if (a <= 0 || root < 0) return;
    const float distance = (-b - std::sqrt(root)) / a;
    if (distance < 0 || distance >= best) return;
    if (const auto at = coreAt(distance)) {
      best = distance;
      core = *at;
    }
  };
  const glm::vec2 flat(direction.x, direction.z), beside(origin.x, origin.z);
  enter(glm::dot(flat, flat), glm::dot(flat, beside), glm::dot(beside, beside) - radius * radius,
        [&](float distance) -> std::optional<glm::vec3> {
          const float y = origin.y + direction.y * distance;
          if (std::abs(y) > half) return std::nullopt;
          return glm::vec3(0, y, 0);
        });
  for (float end : {-half, half}) {
    const glm::vec3 ball(0, end, 0), away = origin - ball;
    enter(glm::dot(direction, direction), glm::dot(direction, away), glm::dot(away, away) - radius * radius,
          [&](float distance) -> std::optional<glm::vec3> {
            const float y = origin.y + direction.y * distance;
            if (std::abs(y) < half) return std::nullopt;
            return ball;
          });
  }
  if (best > length || best == anyDistance) return false;
  hit.distance = best;
  hit.normal = glm::normalize(glm::transpose(glm::mat3(toRod)) * (origin + direction * best - core));
  return true;
}

}  // namespace Engine
