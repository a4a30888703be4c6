/*
 * Scatters short-lived sparks over random vertices of a skinned mesh and moves each along with its
 * vertex. Three timers steer it: how long it emits, when the next burst is due, and how long it
 * rests. A run ends only when the emitting time is over and the last spark is out; then the object
 * is destroyed or, when looped, rests and starts again.
 */
#include "game/roles/look/lumo_skinned_mesh_effect.h"

#include <algorithm>

#include "engine/base/random.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace RezeZedi {

LUMO_CLASS(LumoSkinnedMeshEffect);

namespace {

float Between(const glm::vec2& range) { return Engine::Random::Shared().Real(range.x, range.y); }

/// A curve of evenly spaced values at a place from 0 to 1.
float At(const std::vector<float>& curve, float place) {
  // The curve needs at least one value. With {0, 1, 0}, place 0.25 is step 0.5, halfway between
  // the first two: 0.5.
  const float step = glm::clamp(place, 0.0f, 1.0f) * static_cast<float>(curve.size() - 1);
  const auto before = static_cast<size_t>(step), after = std::min(before + 1, curve.size() - 1);
  return glm::mix(curve[before], curve[after], glm::fract(step));
}

}  // namespace

LumoSkinnedMeshEffect* LumoSkinnedMeshEffect::Create(Engine::SkinnedRenderer& renderer) {
  auto* effect = LumoLoad::Instantiate<LumoSkinnedMeshEffect>("Lumo_SkinnedMesh_Effect", &renderer.GetObject());
  if (effect) effect->renderer = &renderer;
  return effect;
}

void LumoSkinnedMeshEffect::OnStart() {
  if (!renderer) renderer = GetInParents<Engine::SkinnedRenderer>();
  pauseLeft = Between(loopInterval);
  emitLeft = Between(emitDuration);
}

void LumoSkinnedMeshEffect::OnLateUpdate() {
  if (!renderer) return;
  const auto seconds = static_cast<float>(GetWorld().clock.Delta());
  emitLeft -= seconds;
  burstLeft -= seconds;
  if (emitLeft > 0 && burstLeft <= 0) {
    Burst();
    burstLeft = Between(emitInterval);
  }
  if (Shine(seconds) || emitLeft > 0) return;
  if (!isLooped) return GetWorld().Destroy(GetObject());
  pauseLeft -= seconds;
  if (pauseLeft > 0) return;
  pauseLeft = Between(loopInterval);
  emitLeft = Between(emitDuration);
}

void LumoSkinnedMeshEffect::Burst() {
  const auto vertices = static_cast<int>(renderer->mesh ? renderer->mesh->positions.size() : 0);
  if (vertices == 0) return;
  const int wanted = static_cast<int>(Between(emitCountRatio) * static_cast<float>(vertices));
  // A mesh of 20 vertices at 0.01 would get 0.2, so none, and is raised to 1. maxEmitCount must be
  // at least 1, as clamp needs bounds in order.
  for (int left = std::clamp(wanted, 1, std::min(maxEmitCount, vertices)); left > 0; --left) {
    Spark spark;
    spark.vertex = Engine::Random::Shared().Int(0, vertices);
    spark.size = Between(particleSize);
    spark.shown.lifetime = spark.shown.remaining = Between(particleLifetime);
    spark.shown.rotation = Between({-180, 180});
    sparks.push_back(spark);
  }
}

bool LumoSkinnedMeshEffect::Shine(float seconds) {
  // Dead ones go first, so a spark with no lifetime is never divided by it below.
  std::erase_if(sparks, [](auto& spark) { return spark.shown.remaining <= 0; });
  std::vector<Engine::Particle> shown;
  // Null without sparks; the loop below then doesn't run either.
  const auto posed = sparks.empty() ? nullptr : renderer->Bake();
  for (auto& spark : sparks) {
    auto& particle = spark.shown;
    if (spark.vertex < posed->positions.size()) particle.position = posed->positions[spark.vertex];
    const float light = At(particleSizeCurveOverLifetime, 1 - particle.remaining / particle.lifetime);
    particle.size = light * spark.size;
    particle.colour.a = light;
    particle.remaining -= seconds;
    shown.push_back(particle);
  }
  // An empty list is handed on too, once the last spark is out.
  if (auto* particles = Get<Engine::ParticleSystem>()) particles->SetParticles(std::move(shown));
  return !sparks.empty();
}

}  // namespace RezeZedi
