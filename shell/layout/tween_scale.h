#pragma once

#include "engine/world/object.h"

/// Grows or shrinks, rests, and begins anew, for as long as it is seen.
class TweenScale : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  void Stop() { StopRoutines(); }

 private:
  Routine Play();

  glm::vec3 StartScale{1}, EndScale{1};
  float m_time = 0.5f, m_delaytime = 0;

  BOOST_DESCRIBE_CLASS(TweenScale, (Engine::Component), (), (), (StartScale, EndScale, m_time, m_delaytime))
};
