#pragma once

#include "engine/tween/ease.h"

namespace Quarvel::Animation {

/// A value for each share of a way.
class ICurve {
 public:
  virtual ~ICurve() = default;
  virtual float Get(float ratio) const = 0;
};

/// One that the engine knows.
class EngineCurve : public ICurve {
 public:
  explicit EngineCurve(Engine::Ease curve) : curve(curve) {}
  float Get(float ratio) const override { return Engine::Curve(curve, ratio); }

 private:
  Engine::Ease curve;
};

}  // namespace Quarvel::Animation
