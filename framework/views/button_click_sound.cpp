/*
 * Plays a sound on a click. Both components hook their DoOnClick up through Listen when they are
 * created. One then plays the general click from the sound mapping through its injected manager,
 * the other its own clip through the player of its world.
 */
#include "framework/views/button_click_sound.h"

#include "engine/touch/event_trigger.h"
#include "engine/ui/controls/button.h"
#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(ButtonClickSound);
LUMO_CLASS(ButtonClickBasicSound);

namespace {

// At most one of the two is listened to, so an object with both a button and a trigger isn't heard
// twice. With neither, nothing happens.
template <class T>
void Listen(T& sound) {
  if (auto* button = sound.template Get<Engine::Button>()) button->click.AddListener(&sound, &T::DoOnClick);
  else if (auto* trigger = sound.template Get<Engine::EventTrigger>())
    trigger->click.AddListener(&sound, [&sound](auto&) { sound.DoOnClick(); });
}

}  // namespace

void ButtonClickSound::OnCreate() {
  GameView::OnCreate();
  Listen(*this);
}

void ButtonClickSound::DoOnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
}

void ButtonClickBasicSound::OnCreate() { Listen(*this); }

void ButtonClickBasicSound::DoOnClick() {
  // Not from here: a button often goes with what it closes.
  if (sound) SoundManagerPlayer::FindOrCreate(GetWorld()).Play(sound->name, SoundLayer::Main, false);
}

}  // namespace Quarvel
