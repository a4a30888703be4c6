#pragma once

#include "engine/world/component.h"
#include "engine/world/ref.h"
#include "engine/world/routine.h"

class TweenPosition;

namespace Engine {
class Object;
}

/// Which side of its place a hint's arrow comes from.
enum class GuideArrowType { Left, Right, Up, Down };

/// A ring that blinks around a place, and an arrow that hops towards it.
class LMGuideCircle : public Engine::Component {
 public:
  bool CircleEnable = true, ArrowEnable = true;

  /// A place in the world. Without blinks it stays until it is hidden.
  void ShowTip(const glm::vec3& position, GuideArrowType side, int blinks = 8);
  void HideTip();

 private:
  Routine Blink(int blinks);

  Ref<TweenPosition> targetArrow;
  Ref<Engine::Object> targetCircle;

  BOOST_DESCRIBE_CLASS(LMGuideCircle, (Engine::Component), (CircleEnable, ArrowEnable), (), (targetArrow, targetCircle))
};
