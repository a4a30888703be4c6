#include "shell/layout/game_follow_rect_size.h"

LUMO_CLASS(GameFollowRectSize);

void GameFollowRectSize::OnLateUpdate() {
  if (!m_Current || !m_Follow) return;
  const glm::vec2 followed = m_Follow->Size();
  const glm::vec2 wanted = followed.y < 1 ? glm::vec2(0) : followed + m_offset;
  if (m_Current->Size() != wanted) m_Current->SetSize(wanted);
}
