/*
 * Copies the followed size plus the offset in each late update, and cuts the height at the
 * parent's lower edge.
 */
#include "shell/layout/game_follow_rect_size.h"

#include <algorithm>

LUMO_CLASS(GameFollowRectSize);

void GameFollowRectSize::OnLateUpdate() {
  if (!m_Current || !m_Follow) return;
  const glm::vec2 followed = m_Follow->Size();
  glm::vec2 wanted = followed.y < 1 ? glm::vec2(0) : followed + m_offset;
  if (const auto* parent = m_Current->GetObject().Parent()) {
    const auto* around = Engine::Rect::Of(*parent);
    const float top = m_Current->GetObject().LocalPosition().y + m_Current->High().y;
    // With top at 300 and the lower edge at -500, the height is at most 800.
    if (around) wanted.y = std::min(wanted.y, top - around->Low().y);
  }
  if (m_Current->Size() != wanted) m_Current->SetSize(wanted);
}
