/*
 * Switches between views by hiding the active one before it shows the next; an index out of range
 * or an empty entry changes nothing.
 */
#include "framework/views/lists/view_toggle.h"

namespace Quarvel {

LUMO_CLASS(ViewToggle);

void ViewToggle::OnCreate() {
  for (auto& view : views)
    if (view) view->SetActive(false);
}

void ViewToggle::OpenView(int index) {
  if (index < 0 || index >= static_cast<int>(views.size())) return;
  if (auto* view = views[static_cast<size_t>(index)].Get()) OpenView(*view);
}

void ViewToggle::OpenView(Engine::Object& view) {
  // Hidden first, so that opening the active view again leaves it shown.
  if (activeView) activeView->SetActive(false);
  activeView = view;
  view.SetActive(true);
}

}  // namespace Quarvel
