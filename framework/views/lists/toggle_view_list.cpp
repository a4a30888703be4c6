/*
 * Keeps a list's selected index in step with a group of toggles. An item's toggle joins the group
 * when the item is added, and reports its changes to one shared handler until the item is removed.
 * That handler asks the group who is on, stores the index and raises the selected or unselected
 * event. Selecting by code switches the toggle too, so it can end in the same handler.
 */
#include "framework/views/lists/toggle_view_list.h"

#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(ToggleViewList);

void ToggleViewList::OnCreate() {
  // Items that stand there from the start join it.
  toggleGroup = Get<Engine::ToggleGroup>();
  SelectableViewList::OnCreate();
}

void ToggleViewList::OnItemAdded(Engine::Object& item) {
  SelectableViewList::OnItemAdded(item);
  auto* toggle = item.Get<Engine::Toggle>();
  if (!toggle) return CoreLogger::LogError("ToggleViewList", "ImplementToggle missing Toggle component");
  // Off before it joins: the group may want one of its own to stay on.
  toggle->SetGroup(nullptr);
  toggle->SetOn(false);
  toggle->SetGroup(toggleGroup.Get());
  // Comes last, so that switching off and joining above do not reach the handler.
  toggle->changed.AddListener(this, &ToggleViewList::OnToggleValueChanged);
}

void ToggleViewList::OnItemRemoved(Engine::Object& item, int index) {
  if (auto* toggle = item.Get<Engine::Toggle>())
    toggle->changed.RemoveListener(this, &ToggleViewList::OnToggleValueChanged);
  SelectableViewList::OnItemRemoved(item, index);
}

void ToggleViewList::OnToggleValueChanged(bool isOn) {
  if (isOn) {
    // The change does not say whose it is, so the group has to name the toggle. One that is no
    // item of this list gives -1 and is ignored.
    auto* toggle = toggleGroup->FirstOn();
    const int index = toggle ? IndexOf(toggle->GetObject()) : -1;
    if (index < 0) return;
    selectedIndex = index;
    ToggleSelectedEvent.Raise(toggle->GetObject());
    return;
  }
  // Another one's may have gone off to make room for it.
  auto* item = SelectedItem();
  if (!toggleGroup->allowsAllOff || !item || item->Get<Engine::Toggle>()->IsOn()) return;
  ToggleUnSelectedEvent.Raise(*item);
  selectedIndex = -1;
}

void ToggleViewList::SelectItemByIndex(int index, bool allowEvent) {
  auto* item = ItemAt(index);
  auto* toggle = item ? item->Get<Engine::Toggle>() : nullptr;
  if (!toggle) return;
  // Set here because the handler does not run for a toggle that is on already, nor for this one
  // without allowEvent.
  selectedIndex = index;
  if (toggle->IsOn()) return;
  if (!allowEvent) toggle->changed.RemoveListener(this, &ToggleViewList::OnToggleValueChanged);
  toggle->SetOn(true);
  if (!allowEvent) toggle->changed.AddListener(this, &ToggleViewList::OnToggleValueChanged);
}

void ToggleViewList::ResetSelected() {
  // Goes first, so that toggles going off no longer count as the selected one.
  selectedIndex = -1;
  toggleGroup->SwitchAllOff();
}

}  // namespace Quarvel
