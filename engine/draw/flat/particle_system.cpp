/*
 * Emits, moves and draws small pictures that live for a limited time. `Play` begins a round, and
 * `OnUpdate` passes the clock's step to `Advance`, which ages and moves what flies, removes what
 * is spent and calls `Emit` for new ones. `Collect` then writes them all into one mesh, turned
 * towards the camera. Positions and speeds are in the object's space, or in the world's with
 * `inWorld`, and these methods must agree on that.
 */
#include "engine/draw/flat/particle_system.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

#include "engine/base/random.h"
#include "engine/draw/camera.h"
#include "engine/draw/flat/quads.h"
#include "engine/draw/material.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

/// Of its own, so that what flies about never changes what the game draws by lot.
Random& Chance() {
  // One source for all systems, with a fixed seed.
  static Random source(1);
  return source;
}

/// Pixels. What flies past the eye closer than that may be soft.
constexpr float finest = 512;

// Pairs may also be given the wrong way round.
float Between(const glm::vec2& range) { return Chance().Real(std::min(range.x, range.y), std::max(range.x, range.y)); }

}  // namespace

LUMO_CLASS(ParticleSystem);

// Const so that `IsAlive` can use it too; the cast lets the other callers change the system
// itself.
template <class F>
void ParticleSystem::Each(bool childrenToo, F&& call) const {
  if (!childrenToo) return call(const_cast<ParticleSystem&>(*this));
  for (auto* one : GetObject().GetAllInChildren<ParticleSystem>(true)) call(*one);
}

void ParticleSystem::Play(bool childrenToo) {
  Each(childrenToo, [](ParticleSystem& one) {
    // A second call while it plays neither starts the round again nor adds another burst.
    if (one.playing) return;
    one.playing = true;
    one.time = one.due = 0;
    one.Emit(one.burst);
  });
}

void ParticleSystem::Stop(bool childrenToo) {
  Each(childrenToo, [](ParticleSystem& one) { one.playing = false; });
}

void ParticleSystem::Restart(bool childrenToo) {
  Each(childrenToo, [](ParticleSystem& one) {
    // `Play` would return at once if this were still set. It gets false below, as `Each` already
    // goes through the children.
    one.playing = false;
    one.particles.clear();
    one.Play(false);
  });
}

bool ParticleSystem::IsAlive(bool childrenToo) const {
  bool alive = false;
  Each(childrenToo, [&](ParticleSystem& one) { alive |= one.playing || !one.particles.empty(); });
  return alive;
}

void ParticleSystem::OnEnable() {
  Renderer::OnEnable();
  if (playsByItself) Play(false);
}

void ParticleSystem::OnUpdate() {
  // After `Stop`, this goes on until the last one is gone.
  if (playing || !particles.empty()) Advance(GetWorld().clock.Delta());
}

void ParticleSystem::Emit(int count) {
  const auto& object = GetObject();
  const auto place = inWorld ? object.WorldMatrix() : glm::mat4(1);
  const float scale = inWorld ? object.WorldScale().x : 1;
  const auto ahead = glm::length(direction) > 0 ? glm::normalize(direction) : glm::vec3(0, 1, 0);
  // What exceeds `most` is dropped, not put off: with 990 in the air and room for 1000, a call for
  // 30 adds 10.
  for (; count > 0 && static_cast<int>(particles.size()) < most; --count) {
    Particle one;
    const glm::vec3 from(Chance().Real(-1, 1), Chance().Real(-1, 1), Chance().Real(-1, 1));
    one.position = place * glm::vec4(from * area / 2.0f, 1);
    const float angle = glm::radians(Chance().Real(-spread, spread));
    auto way = glm::angleAxis(angle, glm::vec3(0, 0, 1)) * ahead;
    if (!flat) {
      // Any axis will do that isn't nearly parallel to `ahead`, as their cross product would
      // vanish. The way is tilted by `angle` and then spun round `ahead`, which fills a cone.
      const auto other = std::abs(ahead.z) < 0.9f ? glm::vec3(0, 0, 1) : glm::vec3(1, 0, 0);
      const auto beside = glm::normalize(glm::cross(ahead, other));
      way = glm::angleAxis(glm::radians(Chance().Real(0, 360)), ahead) * glm::angleAxis(angle, beside) * ahead;
    }
    // The 3 by 3 part turns and scales, but leaves out the object's place.
    one.speed = glm::mat3(place) * way * Between(speed);
    one.size = Between(size) * scale;
    one.turn = Between(turn);
    if (one.turn != 0) one.rotation = Chance().Real(0, 360);
    // Never zero, as `Collect` divides by it.
    one.lifetime = one.remaining = std::max(Between(life), 0.001f);
    if (!colours.empty()) one.colour = Chance().Pick(colours);
    particles.push_back(one);
  }
}

void ParticleSystem::Advance(float seconds) {
  const auto pull = inWorld ? gravity * GetObject().WorldScale() : gravity;
  // A power, so that the loss doesn't depend on the frame rate: with a drag of 0.5, half a second
  // keeps 0.71, and two of those keep 0.5.
  const float kept = std::pow(1 - std::clamp(drag, 0.0f, 1.0f), seconds);
  for (auto& one : particles) {
    one.remaining -= seconds;
    one.speed = one.speed * kept + pull * seconds;
    one.position += one.speed * seconds;
    one.rotation += one.turn * seconds;
  }
  // Before anything is emitted, so that spent ones make room under `most`.
  std::erase_if(particles, [](auto& one) { return one.remaining <= 0; });

  if (!playing) return;
  time += seconds;
  const float length = std::max(duration, 0.001f);
  // Without loops only the part of the step within the duration counts. `time` has already moved
  // on: from 0.9 of 1 second, a step of 0.25 counts as 0.1.
  due += rate * std::min(seconds, loops ? seconds : std::max(0.0f, length - (time - seconds)));
  const int now = static_cast<int>(due);
  // The fraction waits for the next step; otherwise a rate of 10 at 60 frames a second would never
  // emit anything.
  due -= static_cast<float>(now);
  Emit(now);
  if (time < length) return;
  playing = loops;
  // Keeps what went past the end, so that rounds don't drift. A step over several rounds still
  // gives one burst.
  time = std::fmod(time, length);
  if (loops) Emit(burst);
}

float ParticleSystem::LargestSeen(const Camera& camera, const glm::mat4& place) const {
  float largest = 0;
  for (auto& one : particles) {
    const glm::vec3 at(place * glm::vec4(one.position, 1));
    if (camera.DepthOf(at) > camera.near) largest = std::max(largest, one.size * camera.PixelsPerUnit(at));
  }
  // The first column's length is the scale along x, which brings sizes from the object's units to
  // the world's.
  return largest * glm::length(glm::vec3(place[0]));
}

void ParticleSystem::Collect(DrawList& list, const Camera& camera) {
  if (particles.empty()) return;
  const auto& object = GetObject();
  const auto place = inWorld ? glm::mat4(1) : object.WorldMatrix();
  SpritePicture picture;
  if (sprite) {
    const float pixels = LargestSeen(camera, place);
    if (pixels <= 0) return;
    // One picture for about this size: the next frame's largest one is hardly ever as large.
    const float side = std::exp2(std::ceil(std::log2(std::clamp(pixels, 4.0f, finest))));
    // 100 pixels become 128, so the sprite is asked for a few sizes only, from 4 to 512 along its
    // longer side.
    picture = sprite->At(side / std::max(sprite->size.x, sprite->size.y));
  }
  // The camera's axes in the mesh's space. Drawing with `place` turns them back, so the pictures
  // face the camera however the object is turned.
  const auto turned = glm::inverse(glm::mat3(place));
  const auto& seer = camera.GetObject();
  const auto right = glm::normalize(turned * seer.Right()), up = glm::normalize(turned * seer.Up());
  const auto shape = sprite ? sprite->size / std::max(sprite->size.x, sprite->size.y) : glm::vec2(1);

  if (!mesh) mesh = std::make_shared<Mesh>();
  ClearQuads(*mesh);
  for (auto& one : particles) {
    const float age = 1 - one.remaining / one.lifetime;
    const auto half = shape * one.size * glm::mix(1.0f, endSize, age) / 2.0f;
    auto colour = one.colour;
    // With `fadeFrom` at 0.7, an age of 0.85 leaves half of the alpha.
    if (age > fadeFrom) colour.a *= (1 - age) / (1 - fadeFrom);
    AddQuad(*mesh, {-half, half}, {picture.uvLow, picture.uvHigh}, colour);
    const float angle = glm::radians(one.rotation), c = std::cos(angle), s = std::sin(angle);
    // The four corners just added lie around zero; they are turned by the particle's own angle,
    // then laid along the camera's axes at its position.
    for (size_t i = mesh->positions.size() - 4; i < mesh->positions.size(); ++i) {
      const auto corner = mesh->positions[i];
      mesh->positions[i] = one.position + right * (corner.x * c - corner.y * s) + up * (corner.x * s + corner.y * c);
    }
  }
  mesh->Changed();

  PutInto(material, picture.texture, "Particle");
  // The whole system is sorted as one thing, by its object's place.
  list.Add({mesh, 0, material, place, nullptr, sortingLayer, sortingOrder, camera.DepthOf(object.Position())});
}

}  // namespace Engine
