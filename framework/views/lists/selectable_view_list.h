#pragma once

#include "framework/views/lists/generic_view_list.h"

namespace Quarvel {

/// A list of which one item at most is selected.
class SelectableViewList : public GenericViewList {
 public:
  HandlerList<Engine::Object&> ToggleSelectedEvent;

  /// -1 for none.
  int SelectedIndex() const { return selectedIndex; }
  Engine::Object* SelectedItem() const { return ItemAt(selectedIndex); }
  /// Without `allowEvent` nobody is told.
  virtual void SelectItemByIndex(int index, bool allowEvent) = 0;
  template <class Id>
  void SelectItemById(const Id& id, bool allowEvent) {
    if (const int index = GetItemIndexById(id); index >= 0) SelectItemByIndex(index, allowEvent);
  }
  virtual void ResetSelected() = 0;

 protected:
  /// The selection stays with its item.
  void OnItemRemoved(Engine::Object& item, int index) override;

  int selectedIndex = -1;

  BOOST_DESCRIBE_CLASS(SelectableViewList, (GenericViewList), (), (), ())
};

}  // namespace Quarvel
