#pragma once

#include "engine/ui/rect.h"

/// Keeps a rectangle as large as another, and by so much larger; away while the other has no height.
/// It ends at the lower edge of what it lies in: what scrolls in it needs no more.
class GameFollowRectSize : public Engine::Component {
 public:
  void OnLateUpdate() override;

 private:
  Ref<Engine::Rect> m_Current, m_Follow;
  glm::vec2 m_offset{0};

  BOOST_DESCRIBE_CLASS(GameFollowRectSize, (Engine::Component), (), (), (m_Current, m_Follow, m_offset))
};
