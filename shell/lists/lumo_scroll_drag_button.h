#pragma once

#include "shell/lists/lumo_scroll_control.h"
#include "shell/lists/lumo_ui_drag_button.h"

namespace RezeZedi {

/// An item of a scrolling list. The first movement decides whether the finger scrolls the list or pulls the item out
/// of it; let go, the item returns to its place.
class LumoScrollDragButton : public LumoUIDragButton {
 public:
  bool TakesDrags() const override { return m_EnableMove; }
  void OnDragPossible(Engine::PointerEvent& event) override;
  void InitStatus() override;

  /// Off: it neither moves nor scrolls the list.
  void SetDragEnable(bool enable) { m_EnableDrag = enable; }

 protected:
  void OnLMDragStart(Engine::PointerEvent& event) override;
  void OnLMDragMove(Engine::PointerEvent& event) override;
  void OnLMDragEnd(Engine::PointerEvent& event) override;
  void GoBack() override;
  void OnMoveBackFinish() override;
  /// The finger pulls at it; refused, it stays and the drag is over.
  virtual bool MayLeave() { return true; }
  /// It has just left the list.
  virtual void OnStartDarg(Engine::PointerEvent&) {}

  void OnRegister() override;

  /// Pulled out, not scrolling the list.
  bool IsOut() const { return m_StartParent.Get() != nullptr; }

  Ref<LumoScrollControl> m_ScrollView;
  /// Off: every movement scrolls the list.
  bool m_EnableMove = true;
  /// The movement that pulls it out, unless the list scrolls that way.
  DragMoveType m_DefaultDragType = DragMoveType::Both;
  /// Degrees from the horizontal; what is steeper is vertical.
  float MaxAngel = 45;
  /// Follows the finger while it is out.
  bool m_EnableSetPos = true;
  /// Returns also where the list lets things stay outside.
  bool AutoBack = false;

 private:
  DragMoveType GetMoveType(const glm::vec2& way) const;
  void PutBack();
  /// The button itself is carried, not a picture of it.
  bool IsWhole() const;
  /// Let go there, it returns.
  bool EnableBack(const glm::vec2& position) const;

  /// Where it belongs while it is out.
  Ref<Engine::Object> m_StartParent;
  int startSiblingIndex = 0;
  glm::vec3 startScale{1};
  bool m_EnableDrag = true;

  BOOST_DESCRIBE_CLASS(LumoScrollDragButton, (LumoUIDragButton), (),
                       (m_ScrollView, m_EnableMove, m_DefaultDragType, MaxAngel, m_EnableSetPos, AutoBack), ())
};

}  // namespace RezeZedi
