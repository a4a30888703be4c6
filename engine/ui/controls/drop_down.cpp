/*
 * Keeps an index into the options and shows that option on the label. Open copies the inactive
 * `item` once for each option, and Close destroys the copies; `shown` holds them and tells a tap
 * whether to open or to close.
 */
#include "engine/ui/controls/drop_down.h"

#include <algorithm>

#include "engine/touch/event_trigger.h"
#include "engine/ui/canvas_group.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(DropDown);

void DropDown::OnEnable() {
  if (list) list->SetActive(false);
  if (item) item->SetActive(false);
  Show();
}

void DropDown::OnDisable() { Close(); }

void DropDown::OnPointerClick(PointerEvent&) {
  if (!shown.empty()) Close();
  else if (CanvasGroup::IsInteractable(GetObject())) Open();
}

void DropDown::SetOptions(std::vector<std::string> values) {
  Close();
  options = std::move(values);
  // With 3 options a value of 5 becomes 2, and with none it is 0. `changed` is not raised for
  // this.
  value = std::clamp(value, 0, std::max(0, static_cast<int>(options.size()) - 1));
  Show();
}

void DropDown::SetValue(int index) {
  if (index == value || index < 0 || index >= static_cast<int>(options.size())) return;
  value = index;
  Show();
  changed.Raise(value);
}

void DropDown::Open() {
  if (!list || !item) return;
  for (int i = 0; i < static_cast<int>(options.size()); ++i) {
    auto& one = GetWorld().Instantiate(*item, item->Parent());
    if (auto* text = one.GetInChildren<Text>(true)) text->words = options[static_cast<size_t>(i)];
    one.GetOrAdd<EventTrigger>().click.AddListener(this, [this, i](PointerEvent&) {
      // Closed first, so that whoever hears `changed` finds the list shut.
      Close();
      SetValue(i);
    });
    one.SetActive(true);
    shown.emplace_back(one);
  }
  list->SetActive(true);
}

void DropDown::Close() {
  // Emptied before the first is destroyed, so a Close from within finds nothing left.
  for (auto& one : std::exchange(shown, {}))
    if (one) GetWorld().Destroy(*one);
  if (list) list->SetActive(false);
}

void DropDown::Show() {
  if (label) label->words = value < static_cast<int>(options.size()) ? options[static_cast<size_t>(value)] : "";
}

}  // namespace Engine
