/*
 * Shows a popup that runs by itself: it grows from nothing with a click sound, stays for a second,
 * shrinks and destroys its own object. Create only instantiates it, and the start hook runs the
 * rest, so the caller has nothing to close.
 */
#include "game/town/intro_idea_popup.h"

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"

LUMO_CLASS(IntroIdeaPopup);

using Engine::Ease;
using Engine::Tweens;

IntroIdeaPopup* IntroIdeaPopup::Create(Engine::Object& parent) {
  return RezeZedi::LumoLoad::Instantiate<IntroIdeaPopup>("intro_idea", &parent, Engine::Keep::Local);
}

void IntroIdeaPopup::OnCreate() { GetObject().SetLocalScale(glm::vec3(0)); }
void IntroIdeaPopup::OnStart() { StartRoutine(Play()); }

Routine IntroIdeaPopup::Play() {
  constexpr double comes = 0.3, stays = 1, goes = 0.1;
  RezeZedi::LumoAudio::PlaySound(Game::LumoAudioID::Button_Click_06);
  Tweens::Scale(GetObject(), 1, comes).Ease(Ease::InSine);
  // The tween runs beside this routine, so the wait covers 0.3 seconds of growth and 1 of rest.
  co_yield Engine::Seconds(comes + stays);
  Tweens::Scale(GetObject(), 0, goes).Ease(Ease::InSine);
  // Twice the shrinking time, so that the tween is over before its object goes.
  co_yield Engine::Seconds(2 * goes);
  GetWorld().Destroy(GetObject());
}
