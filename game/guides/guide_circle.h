#pragma once

#include "shell/layout/endless_tween.h"

/// A ring around what a guide means: it grows and fades, again and again.
class GuideCircle : public EndlessTween {
 public:
  glm::vec3 StartScale{1}, EndScale{1};
  /// Seconds that it grows, and rests.
  float m_time = 0.5f, m_delaytime = 0;
  /// Only how much is seen of it; the ring keeps its picture's colours.
  glm::vec4 m_StartColor{1}, m_EndAlpha{1, 1, 1, 0};

  void OnDisable() override;

 private:
  Routine Play() override;

  BOOST_DESCRIBE_CLASS(GuideCircle, (EndlessTween),
                       (StartScale, EndScale, m_time, m_delaytime, m_StartColor, m_EndAlpha), (), ())
};
