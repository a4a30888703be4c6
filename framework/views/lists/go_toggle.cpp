/*
 * Flips between two faces on a click and then tells the listeners. SetOn changes the faces
 * silently, so a listener may call it without setting off another event.
 */
#include "framework/views/lists/go_toggle.h"

#include "engine/touch/event_trigger.h"
#include "engine/ui/controls/button.h"

namespace Quarvel {

LUMO_CLASS(GoToggle);

void GoToggle::OnCreate() {
  // With both parts present just the button is heard; otherwise one click could flip it twice.
  if (auto* button = Get<Engine::Button>()) button->click.AddListener(this, &GoToggle::DoOnClick);
  else if (auto* trigger = Get<Engine::EventTrigger>()) trigger->click.AddListener(this, &GoToggle::OnClickTrigger);
}

void GoToggle::SetOn(bool value) {
  isOn = value;
  if (selected) selected->SetActive(isOn);
  if (unSelected) unSelected->SetActive(!isOn);
}

void GoToggle::DoOnClick() {
  SetOn(!isOn);
  ToggleEvent.Raise(*this);
}

}  // namespace Quarvel
