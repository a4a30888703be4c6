/*
 * A selectable list driven by its items' own clicks. The listener on each toggle is added and
 * removed along with its item.
 */
#pragma once

#include "framework/views/lists/go_toggle.h"
#include "framework/views/lists/selectable_view_list.h"

namespace Quarvel {

/// Its items bear a `GoToggle` each.
class GoToggleViewList : public SelectableViewList {
 public:
  void SelectItemByIndex(int index, bool allowEvent) override;
  void ResetSelected() override;

 protected:
  void OnItemAdded(Engine::Object& item) override;
  void OnItemRemoved(Engine::Object& item, int index) override;

 private:
  // Selecting uses SetOn, which raises no ToggleEvent, so this does not call itself again.
  void OnToggle(GoToggle& toggle) { SelectItemByIndex(IndexOf(toggle.GetObject()), true); }
  void Show(int index, bool isOn);

  BOOST_DESCRIBE_CLASS(GoToggleViewList, (SelectableViewList), (), (), ())
};

}  // namespace Quarvel
