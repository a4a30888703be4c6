#pragma once

#include "shell/layout/endless_tween.h"

/// Lets the picture beside it fade from one colour to another, rest there, and begin anew, for as long as it is seen.
class TweenAlpha : public EndlessTween {
 private:
  Routine Play() override;

  glm::vec4 m_StartColor{1}, m_EndAlpha{1, 1, 1, 0};
  float m_time = 0.5f, m_delaytime = 0;

  BOOST_DESCRIBE_CLASS(TweenAlpha, (EndlessTween), (), (), (m_StartColor, m_EndAlpha, m_time, m_delaytime))
};
