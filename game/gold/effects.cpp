#include "game/gold/effects.h"

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace Game {

void PlayEffect(std::string_view path, Engine::Object& where) {
  constexpr double longest = 3;
  if (auto* effect = RezeZedi::LumoLoad::Instantiate(path, &where)) where.GetWorld().Destroy(*effect, longest);
}

Engine::TweenHandle FlyInArc(Engine::Object& thing, const Engine::Object& target, double seconds) {
  const auto from = thing.Position(), to = target.Position(), way = to - from;
  // Always to the left: the counter stands near the screen's right edge.
  const auto aside = glm::vec3(-way.y, way.x, 0) * (way.y > 0 ? 0.3f : -0.3f);
  auto top = (from + to) * 0.5f + aside;
  // Not out of the window.
  top.y = std::min(top.y, std::max(from.y, to.y));
  return Tweens::MoveAlong(thing, std::array{from, top, top, to}, seconds);
}

}  // namespace Game
