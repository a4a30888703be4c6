#pragma once

#include "shell/layout/endless_tween.h"

/// Grows or shrinks, rests, and begins anew, for as long as it is seen.
class TweenScale : public EndlessTween {
 public:
  void OnDisable() override;

 private:
  Routine Play() override;

  glm::vec3 StartScale{1}, EndScale{1};
  float m_time = 0.5f, m_delaytime = 0;

  BOOST_DESCRIBE_CLASS(TweenScale, (EndlessTween), (), (), (StartScale, EndScale, m_time, m_delaytime))
};
