/*
 * Corrects the selected index on removal: with 3 selected, losing item 1 makes it 2, losing item 3
 * makes it -1.
 */
#include "framework/views/lists/selectable_view_list.h"

namespace Quarvel {

LUMO_CLASS(SelectableViewList);

void SelectableViewList::OnItemRemoved(Engine::Object& item, int index) {
  GenericViewList::OnItemRemoved(item, index);
  if (index == selectedIndex) selectedIndex = -1;
  else if (index < selectedIndex) --selectedIndex;
}

}  // namespace Quarvel
