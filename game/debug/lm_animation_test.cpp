/*
 * Plays a named clip when P goes down, if the object has a clip player.
 */
#include "game/debug/lm_animation_test.h"

#include "engine/classes/class_info.h"
#include "engine/touch/input.h"
#include "engine/world/object.h"

LUMO_CLASS(LMAnimationTest);

void LMAnimationTest::OnUpdate() {
  auto* player = Engine::Input::WentDown(Engine::Key::P) ? Get<Engine::ClipPlayer>() : nullptr;
  if (!player) return;
  // Set at each press, before the clip starts.
  player->wrapMode = warpmode;
  player->Play(m_AniName);
}
