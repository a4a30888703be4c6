#pragma once

#include "engine/tween/ease.h"
#include "engine/world/object.h"

/// Moves to and fro for as long as it is seen, as the arrow of a hint does.
class TweenPosition : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  void Stop() { StopRoutines(); }

  glm::vec3 from{0}, end{0};
  float move_time = 0.5f;
  /// Glides back; or else rests for as long, and begins anew.
  bool m_bEnableBack = true;
  Ease type = Ease::Linear;

 private:
  Routine Play();

  BOOST_DESCRIBE_CLASS(TweenPosition, (Engine::Component), (from, end, move_time, m_bEnableBack, type), (), ())
};
