#pragma once

#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/layout.h"

namespace RezeZedi {

/// The way that a finger goes.
enum class DragMoveType { Both, Horizontal, Vertical };

/// A scrolling list of which items may be pulled out. It sits beside the scroll view, the grid lies below. Who fills it
/// clears it, adds the items to `m_GridGroup` and calls `InitSize`.
class LumoScrollControl : public Engine::Component {
 public:
  void OnCreate() override;
  void OnDestroy() override;

  Ref<Engine::ScrollView> m_ScrollRect;
  Ref<Engine::Grid> m_GridGroup;
  /// What is dropped beside the list stays there.
  bool Enable_Stay_Outside = false;

  DragMoveType DragType() const;
  /// Makes the content as long as its items need it.
  void InitSize();
  void SetGridEnable(bool enable) { m_GridGroup->SetEnabled(enable); }
  void Clear();

  // For its items.
  /// They lie here while they are out, above all else.
  Engine::Object& DragRootObj();
  bool IsOver(const glm::vec2& screenPoint) const;
  /// Takes an item, or something in it, along. The other items keep their places until it is back or dropped.
  void TakeOut(Engine::Object& item);
  /// Everything glides to its place.
  void Insert(Engine::Object& item, int index);
  void CloseGap();

 private:
  Routine Rearrange();

  Ref<Engine::Object> m_DragRootObj;
  int itemsOut = 0;
  Engine::RoutineHandle moveRoutine;

  BOOST_DESCRIBE_CLASS(LumoScrollControl, (Engine::Component), (m_ScrollRect, m_GridGroup, Enable_Stay_Outside), (), ())
};

BOOST_DESCRIBE_ENUM(DragMoveType, Both, Horizontal, Vertical)

}  // namespace RezeZedi
