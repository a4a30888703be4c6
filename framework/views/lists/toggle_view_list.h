/*
 * Declares a list that selects through toggles: it hooks into the adding and removing of items,
 * and has an event of its own for a selection that goes away.
 */
#pragma once

#include "engine/ui/controls/toggle.h"
#include "framework/views/lists/selectable_view_list.h"

namespace Quarvel {

/// Its items are toggles of the group beside it.
class ToggleViewList : public SelectableViewList {
 public:
  void OnCreate() override;

  // Raised while selectedIndex still points at the item that went off.
  HandlerList<Engine::Object&> ToggleUnSelectedEvent;

  void SelectItemByIndex(int index, bool allowEvent) override;
  void ResetSelected() override;

 protected:
  void OnItemAdded(Engine::Object& item) override;
  void OnItemRemoved(Engine::Object& item, int index) override;

 private:
  void OnToggleValueChanged(bool isOn);

  Ref<Engine::ToggleGroup> toggleGroup;

  BOOST_DESCRIBE_CLASS(ToggleViewList, (SelectableViewList), (), (), ())
};

}  // namespace Quarvel
