#include "shell/toolkit/effects/sprite_animaton.h"

#include "engine/ui/image.h"

LUMO_CLASS(SpriteAnimaton);

void SpriteAnimaton::OnEnable() {
  if (!m_Sprites.empty() && m_Time > 0) StartRoutine(ShowSprites());
}

Routine SpriteAnimaton::ShowSprites() {
  auto& image = *Get<Engine::Image>();
  for (;;) {
    image.sprite = m_Sprites[m_Index % m_Sprites.size()];
    if (NeedNativeSize) image.SetNativeSize();
    m_Index = (m_Index + 1) % m_Sprites.size();
    co_yield Engine::RealSeconds(m_Time / static_cast<float>(m_Sprites.size()));
  }
}
