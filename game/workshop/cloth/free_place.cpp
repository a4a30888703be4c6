#include "game/workshop/cloth/free_place.h"

#include <algorithm>
#include <limits>

#include "engine/rays/ray_hits.h"

namespace Game::DIY {

namespace {

std::vector<LaidThings::Thing> ThingsOf(const Engine::MeshPainter& cloth,
                                        const std::vector<std::shared_ptr<DIYStepElement>>& elements) {
  const auto& garment = cloth.target->GetObject();
  std::vector<LaidThings::Thing> things;
  for (auto& element : elements) {
    // Prints lie below all else.
    if (element->tiles > 1) continue;
    const auto out = element->Outwards();
    things.push_back({garment.ToLocal(out.origin), glm::inverse(garment.Rotation()) * out.direction,
                      element->picture->size * element->Look().scale / cloth.eye->PixelsPerUnit(out.origin)});
  }
  return things;
}

}  // namespace

void Remember(const Engine::MeshPainter& cloth, const std::vector<std::shared_ptr<DIYStepElement>>& elements) {
  auto& garment = cloth.target->GetObject();
  auto* laid = garment.Get<LaidThings>();
  if (!laid) laid = &garment.Add<LaidThings>();
  for (auto& thing : ThingsOf(cloth, elements)) laid->things.push_back(thing);
}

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
  const auto& garment = cloth.target->GetObject();
  auto things = ThingsOf(cloth, others);
  if (const auto* laid = garment.Get<LaidThings>())
    things.insert(things.end(), laid->things.begin(), laid->things.end());
  for (auto& thing : things) {
    const glm::vec3 place = garment.ToWorld(thing.place);
    // What is on the other side is in nobody's way.
    if (glm::dot(garment.Rotation() * thing.outwards, cloth.eye->GetObject().Position() - place) > 0)
      taken.push_back({cloth.eye->WorldToScreen(place), thing.size * cloth.eye->PixelsPerUnit(place)});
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
      // What hangs over an edge, or lies under a belt, can only take from it.
      if (worth <= most || !isCloth(place)) continue;
      for (float across : {0.0f, -0.4f, 0.4f})
        for (float up : {-0.4f, -0.2f, 0.0f, 0.2f, 0.4f})
          if (worth > most && !isCloth(place + size * glm::vec2(across, up))) worth -= 0.2f;
      if (worth <= most) continue;
      most = worth;
      found = place;
    }
  return found;
}

}  // namespace Game::DIY
