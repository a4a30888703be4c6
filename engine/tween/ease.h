#pragma once

#include <boost/describe/enum.hpp>

namespace Engine {

/// How a tween gets from its beginning to its end.
enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutQuart,
  OutExpo,
  InBack,
  OutBack,
  OutElastic,
  InOutElastic
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutQuart,
                    OutExpo, InBack, OutBack, OutElastic, InOutElastic)

/// The share of the way that is done after a share of the time; may go past the end and come back.
float Curve(Ease ease, float time);

}  // namespace Engine

using Engine::Ease;
