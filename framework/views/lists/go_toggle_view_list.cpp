/*
 * Turns separate toggles into a choice of one: a click on an item's toggle selects that item and
 * switches the former one off.
 */
#include "framework/views/lists/go_toggle_view_list.h"

namespace Quarvel {

LUMO_CLASS(GoToggleViewList);

void GoToggleViewList::OnItemAdded(Engine::Object& item) {
  SelectableViewList::OnItemAdded(item);
  if (auto* toggle = item.Get<GoToggle>()) toggle->ToggleEvent.AddListener(this, &GoToggleViewList::OnToggle);
}

void GoToggleViewList::OnItemRemoved(Engine::Object& item, int index) {
  // Done while the item still lives, before the base adjusts the selection.
  if (auto* toggle = item.Get<GoToggle>()) toggle->ToggleEvent.RemoveListener(this, &GoToggleViewList::OnToggle);
  SelectableViewList::OnItemRemoved(item, index);
}

void GoToggleViewList::Show(int index, bool isOn) {
  auto* item = ItemAt(index);
  if (auto* toggle = item ? item->Get<GoToggle>() : nullptr) toggle->SetOn(isOn);
}

void GoToggleViewList::SelectItemByIndex(int index, bool allowEvent) {
  if (!ItemAt(index)) return;
  // Off comes before on, so picking the selected item again leaves it on: a click on item 1 while
  // 1 is selected turns it off, and the last step turns it back on. With -1 nothing is switched
  // off.
  Show(selectedIndex, false);
  selectedIndex = index;
  Show(index, true);
  if (allowEvent) ToggleSelectedEvent.Raise(*SelectedItem());
}

void GoToggleViewList::ResetSelected() {
  selectedIndex = -1;
  // Goes through the whole list, as a toggle can be on without being selected.
  for (int i = 0; i < Count(); ++i) Show(i, false);
}

}  // namespace Quarvel
