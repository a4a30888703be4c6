#include "game/workshop/cloth/free_place.h"

#include <algorithm>
#include <array>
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
    things.push_back({garment.ToLocal(out.origin), glm::inverse(garment.Rotation()) * out.direction, element->Size()});
  }
  return things;
}

/// The part of the screen in which the garment hangs, in cells that show cloth or don't.
class ClothInSight {
 public:
  ClothInSight(const Engine::MeshPainter& cloth, const glm::vec2& low, const glm::vec2& room)
      : low(low), cell(room / static_cast<float>(cells)) {
    for (int y = 0; y < cells; ++y)
      for (int x = 0; x < cells; ++x) {
        const auto ray = cloth.eye->RayThrough(low + (glm::vec2(x, y) + 0.5f) * cell);
        const auto hit = Engine::NearestHit(ray);
        // Neither belts nor the form's neck, and nothing that turns away.
        const bool isCloth = hit && hit->object == &cloth.GetObject() && -glm::dot(hit->normal, ray.direction) > 0.5f;
        below[y + 1][x + 1] = below[y][x + 1] + below[y + 1][x] - below[y][x] + isCloth;
      }
  }

  /// How much of an area is cloth: 1 when all of it is.
  float ShareOf(const glm::vec2& middle, const glm::vec2& size) const {
    const glm::ivec2 from = glm::round((middle - size / 2.0f - low) / cell);
    const glm::ivec2 to = glm::max(glm::ivec2(glm::round((middle + size / 2.0f - low) / cell)), from + 1);
    const glm::ivec2 first = glm::clamp(from, 0, cells), last = glm::clamp(to, 0, cells);
    const int seen = below[last.y][last.x] - below[first.y][last.x] - below[last.y][first.x] + below[first.y][first.x];
    return static_cast<float>(seen) / static_cast<float>((to.x - from.x) * (to.y - from.y));
  }

 private:
  static constexpr int cells = 40;
  glm::vec2 low, cell;
  /// The cells with cloth to the left of and below each corner.
  std::array<std::array<int, cells + 1>, cells + 1> below{};
};

}  // namespace

void Remember(const Engine::MeshPainter& cloth, const std::vector<std::shared_ptr<DIYStepElement>>& elements) {
  auto& garment = cloth.target->GetObject();
  auto* laid = garment.Get<LaidThings>();
  if (!laid) laid = &garment.Add<LaidThings>();
  for (auto& thing : ThingsOf(cloth, elements)) laid->things.push_back(thing);
}

FreePlace FindFreePlace(const Engine::MeshPainter& cloth, const DIYStepElement& element, float pixels,
                        const std::vector<std::shared_ptr<DIYStepElement>>& others) {
  const auto box = cloth.target->Bounds();
  const glm::vec2 one = cloth.eye->WorldToScreen({box.low.x, box.low.y, box.high.z});
  const glm::vec2 other = cloth.eye->WorldToScreen(box.high);
  const glm::vec2 low = glm::min(one, other), room = glm::max(one, other) - low;

  const ClothInSight inSight(cloth, low, room);
  struct Taken {
    glm::vec2 place, size;
  };
  std::vector<Taken> taken;
  const auto& garment = cloth.target->GetObject();
  std::vector<LaidThings::Thing> things;
  if (element.tiles == 1) {
    things = ThingsOf(cloth, others);
    if (const auto* laid = garment.Get<LaidThings>())
      things.insert(things.end(), laid->things.begin(), laid->things.end());
  }
  for (auto& thing : things) {
    const glm::vec3 place = garment.ToWorld(thing.place);
    // What is on the other side is in nobody's way.
    if (glm::dot(garment.Rotation() * thing.outwards, cloth.eye->GetObject().Position() - place) > 0)
      taken.push_back({cloth.eye->WorldToScreen(place), thing.size * cloth.eye->PixelsPerUnit(place)});
  }

  // A garment's lengths in the world: where hems are stitched, and how far the chest is below the collar.
  const float unit = cloth.eye->PixelsPerUnit(box.Middle()), edge = 0.01f * unit, chest = 0.125f * unit;
  const glm::vec2 best = low + glm::vec2(room.x / 2, room.y - chest);
  constexpr int steps = 40;
  const glm::vec2 core = room / 20.0f;
  FreePlace found{best, 1};
  float most = std::numeric_limits<float>::lowest();
  for (float scale : {1.0f, 0.8f, 0.65f, 0.5f}) {
    const glm::vec2 its = element.picture->size * pixels * scale;
    for (int x = 0; x <= steps; ++x)
      for (int y = 0; y <= steps; ++y) {
        const glm::vec2 middle = low + room * glm::vec2(x, y) / static_cast<float>(steps);
        // However full the garment is, the middle lies on cloth: beside it a thing would be lost.
        if (inSight.ShareOf(middle, core) < 1) continue;
        float hidden = 0;
        for (auto& [place, other] : taken) {
          const glm::vec2 covered = 1.0f - glm::abs(place - middle) / ((other + its) / 2.0f);
          const float share = std::max(std::min(covered.x, covered.y), 0.0f);
          // Two may touch, but not lie on each other.
          hidden += share * share;
        }
        const float beside = 1 - inSight.ShareOf(middle, its + edge * 2);
        // A place without is always better; there, size is weighed against the way from the chest.
        const float trouble = hidden + beside > 0 ? 2 + 8 * (hidden + beside) : 0;
        const float worth = scale - glm::length((middle - best) / room) - trouble;
        if (worth <= most) continue;
        most = worth;
        found = {middle, scale};
      }
  }
  return found;
}

}  // namespace Game::DIY
