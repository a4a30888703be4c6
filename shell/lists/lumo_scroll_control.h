#pragma once

#include <functional>

#include "engine/draw/camera.h"
#include "engine/tween/tween.h"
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
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

  Ref<Engine::ScrollView> m_ScrollRect;
  Ref<Engine::Grid> m_GridGroup;
  /// What is dropped beside the list stays there.
  bool Enable_Stay_Outside = true;
  /// What comes back glides to its cell with all others. Off: it goes there as any button that was carried away.
  bool Enable_Insert_Action = true;

  DragMoveType DragType() const;
  /// Makes the content as long as its items need it.
  void InitSize();
  void SetGridEnable(bool enable) { m_GridGroup->SetEnabled(enable); }
  void Clear();
  /// What is there slides out, `load` fills the list anew, and that slides in. No touch counts meanwhile, unless content
  /// says otherwise.
  void LoadItemList(std::function<void()> load);
  /// What lies in it slides out or in.
  bool IsExchanging() const { return isExchanging; }
  /// Glides until this place of the grid is in the middle, or as near to it as the ends allow.
  void ScrollTo(const glm::vec2& place, std::function<void()> onEnd = {});

  /// Among the items, or where it lies now. Everything glides to its cell.
  void Insert(Engine::Object& item, int index);
  void Insert(Engine::Object& item);
  void UpdateGrid();

  // For its items.
  /// They lie here while they are out, above all else.
  Engine::Object& DragRootObj();
  bool IsOver(const glm::vec2& screenPoint) const;
  /// Takes an item, or something in it, along. The other items keep their places until it is back or dropped.
  void TakeOut(Engine::Object& item);

 private:
  Routine Rearrange();
  Routine Exchange();
  Engine::TweenHandle& SlideTo(const glm::vec2& place);
  void LoadNow();
  void EndExchange();
  /// An item is out, in somebody's hand.
  bool InDrag() const;

  /// Seconds for each way of an exchange.
  float slideTime = 0.3f;
  /// Off: only what slides can't be touched meanwhile.
  bool blocksTouches = true;

  /// Made when the first item is taken out, if content names none.
  Ref<Engine::Object> m_DragRootObj;
  RoutineHandle moveRoutine, exchange;
  Engine::TweenHandle slide;
  bool isExchanging = false;
  std::function<void()> nextLoad;

  BOOST_DESCRIBE_CLASS(LumoScrollControl, (Engine::Component),
                       (m_ScrollRect, m_GridGroup, Enable_Stay_Outside, Enable_Insert_Action), (),
                       (m_DragRootObj, slideTime, blocksTouches))
};

BOOST_DESCRIBE_ENUM(DragMoveType, Both, Horizontal, Vertical)

}  // namespace RezeZedi
