/*
 * Cycles an image through a list of sprites in a routine that lives from enable to disable.
 */
#include "shell/toolkit/effects/sprite_animaton.h"

#include "engine/base/log.h"
#include "engine/ui/image.h"

LUMO_CLASS(SpriteAnimaton);

void SpriteAnimaton::OnEnable() {
  // An empty list would make the modulo and the division in the routine divide by zero.
  if (!m_Sprites.empty() && m_Time > 0) StartRoutine(ShowSprites());
}

Routine SpriteAnimaton::ShowSprites() {
  for (;;) {
    auto* image = Get<Engine::Image>();
    if (!image) {
      Engine::Log::Error("SpriteAnimaton: {} has no image", GetObject().Path());
      co_return;
    }
    image->sprite = m_Sprites[m_Index % m_Sprites.size()];
    if (NeedNativeSize) image->SetNativeSize();
    // The index outlives a disable, so the cycle resumes where it was.
    m_Index = (m_Index + 1) % m_Sprites.size();
    // Four sprites and an m_Time of 1 show each for 0.25 seconds.
    co_yield Engine::RealSeconds(m_Time / static_cast<float>(m_Sprites.size()));
  }
}
