#pragma once

#include "engine/tween/tween.h"
#include "engine/world/object.h"

namespace RezeZedi {

enum class AutoLoop { Once, Loop, PingPong };

/// How one property of an object goes from where it stands, or from a start that is forced on it, to its end.
struct AutoWay {
  bool change = false, isLocal = true, forceStart = false;
  glm::vec3 start{0}, end{0};
  float time = 1;
  Ease tweenType = Ease::Linear;
  AutoLoop loopType = AutoLoop::Once;

  BOOST_DESCRIBE_CLASS(AutoWay, (), (change, isLocal, forceStart, start, end, time, tweenType, loopType), (), ())
};

/// Moves, turns and scales an object as soon as it is there.
class UIAutoTransform : public Engine::Component {
 public:
  void OnStart() override;

  /// Left out, its own object.
  Ref<Engine::Object> tweenTarget;
  /// The scale is always local.
  AutoWay pos, eulr, scale;

  BOOST_DESCRIBE_CLASS(UIAutoTransform, (Engine::Component), (tweenTarget, pos, eulr, scale), (), ())
};

BOOST_DESCRIBE_ENUM(AutoLoop, Once, Loop, PingPong)

}  // namespace RezeZedi
