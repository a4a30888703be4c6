/*
 * Switches toggles and keeps those of a group exclusive. Enabled toggles stand in `live`, where a
 * group looks for its members. `SetOn` asks the group first, while `Turn` is what the group itself
 * uses.
 */
#include "engine/ui/controls/toggle.h"

#include "engine/ui/canvas_group.h"

namespace Engine {
namespace {

std::vector<Toggle*> live;

}  // namespace

LUMO_CLASS(Toggle);
LUMO_CLASS(ToggleGroup);

void Toggle::OnEnable() {
  live.push_back(this);
  ShowMark();
  // One that is on when it is enabled wins over those already on.
  if (isOn && group) group->SwitchOffOthers(*this);
}

void Toggle::OnDisable() { std::erase(live, this); }

void Toggle::OnPointerClick(PointerEvent&) {
  if (interactable && CanvasGroup::IsInteractable(GetObject())) SetOn(!isOn);
}

void Toggle::SetOn(bool value) {
  if (isOn == value) return;
  if (!value && group && !group->allowsAllOff && IsLive() && group->FirstOn() == this) return;
  isOn = value;
  ShowMark();
  if (value && group && IsLive()) group->SwitchOffOthers(*this);
  changed.Raise(isOn);
}

void Toggle::SetGroup(ToggleGroup* value) {
  group = value;
  if (isOn && group && IsLive()) group->SwitchOffOthers(*this);
}

// Goes without the group's rule: `SetOn` would refuse to switch off the old toggle whenever that
// comes first in `live`.
void Toggle::Turn(bool value) {
  if (isOn == value) return;
  isOn = value;
  ShowMark();
  changed.Raise(isOn);
}

void Toggle::ShowMark() {
  if (onMark) onMark->SetActive(isOn);
  if (offMark) offMark->SetActive(!isOn);
}

Toggle* ToggleGroup::FirstOn() const {
  for (auto* toggle : live)
    if (toggle->isOn && toggle->Group() == this) return toggle;
  return nullptr;
}

void ToggleGroup::SwitchAllOff() {
  // A copy, as handlers of `changed` may enable or disable toggles and so alter `live` during the
  // walk.
  const auto all = live;
  for (auto* toggle : all)
    if (toggle->Group() == this) toggle->Turn(false);
}

void ToggleGroup::SwitchOffOthers(const Toggle& chosen) {
  const auto all = live;
  for (auto* toggle : all)
    if (toggle != &chosen && toggle->Group() == this) toggle->Turn(false);
}

}  // namespace Engine
