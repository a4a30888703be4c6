#pragma once

#include "engine/draw/flat/particle_system.h"
#include "engine/models/skinned_renderer.h"

namespace RezeZedi {

/// Sparks on what somebody wears; they go along with every fold. When the last one is out, the effect is gone, or
/// begins anew after a pause.
class LumoSkinnedMeshEffect : public Engine::Component {
 public:
  static LumoSkinnedMeshEffect* Create(Engine::SkinnedRenderer& renderer);

  void OnStart() override;
  void OnLateUpdate() override;

  /// What they shine on; left out, the nearest one above.
  Ref<Engine::SkinnedRenderer> renderer;
  bool isLooped = false;

 private:
  struct Spark {
    Engine::Particle shown;
    size_t vertex;
    float size;
  };
  void Burst();
  /// False when none is alive.
  bool Shine(float seconds);

  // The least and the most. Seconds, but for the sizes and the share of the mesh's vertices that shine at once.
  glm::vec2 loopInterval{7, 14}, emitDuration{2, 3}, emitInterval{0, 1}, emitCountRatio{0.01f, 0.025f};
  glm::vec2 particleLifetime{2, 5}, particleSize{0.01f, 0.06f};
  int maxEmitCount = 100;
  /// Shares of size and light from a spark's first moment to its last, evenly spaced.
  std::vector<float> particleSizeCurveOverLifetime{0, 1, 0};

  std::vector<Spark> sparks;
  float pauseLeft = 0, emitLeft = 0, burstLeft = 0;

  BOOST_DESCRIBE_CLASS(LumoSkinnedMeshEffect, (Engine::Component), (renderer, isLooped), (),
                       (loopInterval, emitDuration, emitInterval, emitCountRatio, particleLifetime, particleSize,
                        maxEmitCount, particleSizeCurveOverLifetime))
};

}  // namespace RezeZedi
