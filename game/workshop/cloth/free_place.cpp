#include "game/workshop/cloth/free_place.h"

#include <algorithm>
#include <limits>

#include "engine/rays/ray_hits.h"

namespace Game::DIY {

glm::vec2 FindFreePlace(const Engine::MeshPainter& cloth, const glm::vec2& size,
                        const std::vector<std::shared_ptr<DIYStepElement>>& others) {
  const auto box = cloth.target->Bounds();
  const glm::vec2 one = cloth.eye->WorldToScreen({box.low.x, box.low.y, box.high.z});
  const glm::vec2 other = cloth.eye->WorldToScreen(box.high);
  const glm::vec2 low = glm::min(one, other), room = glm::max(one, other) - low;

  // Neither belts nor the form's neck, and nothing that turns away.
  const auto isCloth = [&](const glm::vec2& at) {
    const auto ray = cloth.eye->RayThrough(at);
    const auto hit = Engine::NearestHit(ray);
    return hit && hit->object == &cloth.GetObject() && -glm::dot(hit->normal, ray.direction) > 0.6f;
  };
  struct Taken {
    glm::vec2 place, size;
  };
  std::vector<Taken> taken;
  for (auto& element : others) {
    // Prints lie below all else, and what is on the other side is in nobody's way.
    if (element->tiles > 1) continue;
    const auto look = element->Look();
    if (element->IsAt(look.place)) taken.push_back({look.place, element->picture->size * look.scale});
  }

  // First the chest.
  constexpr glm::vec2 best{0.5f, 0.62f};
  constexpr int steps = 12;
  glm::vec2 found = low + room * best;
  float most = std::numeric_limits<float>::lowest();
  for (int x = 0; x <= steps; ++x)
    for (int y = 0; y <= steps; ++y) {
      const glm::vec2 share = glm::vec2(x, y) / static_cast<float>(steps), place = low + room * share;
      float worth = 1 - glm::distance(share, best) / 2;
      for (auto& [at, its] : taken) {
        const glm::vec2 covered = 1.0f - glm::abs(at - place) / ((its + size) / 2.0f);
        worth -= 4 * std::min(std::max(covered.x, 0.0f), std::max(covered.y, 0.0f));
      }
      // What hangs over an edge can only take from it.
      if (worth <= most || !isCloth(place)) continue;
      for (int i = 0; i < 9 && worth > most; ++i)
        if (i != 4 && !isCloth(place + size * glm::vec2(i % 3 - 1, i / 3 - 1) * 0.4f)) worth -= 0.2f;
      if (worth <= most) continue;
      most = worth;
      found = place;
    }
  return found;
}

}  // namespace Game::DIY
