#pragma once

#include "engine/tween/ease.h"
#include "shell/layout/endless_tween.h"

/// Moves to and fro for as long as it is seen, as the arrow of a hint does.
class TweenPosition : public EndlessTween {
 public:
  glm::vec3 from{0}, end{0};
  float move_time = 0.5f;
  /// Glides back; or else rests for as long, and begins anew.
  bool m_bEnableBack = true;
  Ease type = Ease::Linear;

 private:
  Routine Play() override;

  BOOST_DESCRIBE_CLASS(TweenPosition, (EndlessTween), (from, end, move_time, m_bEnableBack, type), (), ())
};
