#pragma once

#include <vector>

#include "engine/draw/renderer.h"
#include "engine/draw/sprite.h"

namespace Engine {

class Material;
class Mesh;

struct Particle {
  glm::vec3 position{0}, speed{0};
  float size = 1;
  glm::vec4 colour{1};
  /// Degrees, and degrees a second.
  float rotation = 0, turn = 0;
  /// Seconds in all, and those that are left.
  float lifetime = 1, remaining = 1;
};

/// Small flat pictures that fly: they come by themselves as the content says, or are set by code.
class ParticleSystem : public Renderer {
 public:
  // What content says. Lengths are the object's units; pairs are the least and the most.
  std::shared_ptr<Sprite> sprite;
  bool playsByItself = true, loops = false;
  /// Seconds in which new ones come.
  float duration = 1;
  float rate = 10;
  /// So many at once at the beginning of each round.
  int burst = 0;
  int most = 1000;
  glm::vec2 life{1, 1}, speed{1, 1}, size{0.1f, 0.1f}, turn{0, 0};
  glm::vec3 direction{0, 1, 0};
  /// Degrees to each side of the direction; flat ones stay in the object's plane.
  float spread = 30;
  bool flat = true;
  /// They begin anywhere in this box around the object.
  glm::vec3 area{0};
  glm::vec3 gravity{0};
  /// Share of the speed that air takes in a second.
  float drag = 0;
  /// One of these each.
  std::vector<glm::vec4> colours{glm::vec4(1)};
  /// Size at the end of life, as a share; and the share of life after which they fade.
  float endSize = 1, fadeFrom = 0.7f;
  /// Those that fly stay behind when the object moves.
  bool inWorld = false;

  void Play(bool childrenToo = true);
  /// No new ones; those that fly live to their end.
  void Stop(bool childrenToo = true);
  /// From the beginning, with none in the air.
  void Restart(bool childrenToo = true);
  bool IsPlaying() const { return playing; }
  /// Still playing, or some are in the air.
  bool IsAlive(bool childrenToo = true) const;

  const std::vector<Particle>& Particles() const { return particles; }
  void SetParticles(std::vector<Particle> list) { particles = std::move(list); }
  void Advance(float seconds);

  void OnEnable() override;
  void OnUpdate() override;
  void Collect(DrawList& list, const Camera& camera) override;

 private:
  void Emit(int count);
  /// The pixels across the largest one before the camera; 0 when all are behind it.
  float LargestSeen(const Camera& camera, const glm::mat4& place) const;
  template <class F>
  void Each(bool childrenToo, F&& call) const;

  std::vector<Particle> particles;
  bool playing = false;
  float time = 0, due = 0;
  std::shared_ptr<Mesh> mesh;
  std::shared_ptr<Material> material;

  BOOST_DESCRIBE_CLASS(ParticleSystem, (Renderer),
                       (sprite, playsByItself, loops, duration, rate, burst, most, life, speed, size, turn, direction,
                        spread, flat, area, gravity, drag, colours, endSize, fadeFrom, inWorld),
                       (), ())
};

}  // namespace Engine
