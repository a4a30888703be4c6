#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// A button that the finger carries away; let go, it returns to where it was. Those that do something on the way
/// override the `OnLM` hooks and call them here first. Who doesn't pass on the start declines the whole drag.
class LumoUIDragButton : public LumoUINormalButton, public Engine::DragHandler {
 public:
  void OnDisable() override;

  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;
  /// From the first movement until it is back.
  bool InDrag() const { return m_InDrag; }
  /// Ends a drag at once: it lies where it belongs.
  virtual void InitStatus();
  bool IsTouchEnabled() const override { return !m_InDrag && LumoUINormalButton::IsTouchEnabled(); }
  /// No click comes of a drag, not even of one that was over before the finger was lifted.
  void OnPointerClick(Engine::PointerEvent& event) override;

 protected:
  virtual void OnLMDragStart(Engine::PointerEvent& event);
  virtual void OnLMDragMove(Engine::PointerEvent& event);
  virtual void OnLMDragEnd(Engine::PointerEvent& event);
  /// Also ends a drag before its time.
  void StopDrag();
  virtual void GoBack();
  /// It lies where it belongs.
  virtual void OnMoveBackFinish();

  void OnRegister() override;
  void OnClick() override;

  bool m_EnableBackAnimation = false;
  /// What moves; left out, the button.
  Ref<Engine::Object> m_DragTrans;
  glm::vec3 m_StartLocalPos{0};
  /// That carries it; others don't count meanwhile.
  int finger = 0;

 private:
  Routine MoveBack();

  bool m_InDrag = false;
  /// The finger is still at it.
  bool isDragging = false;

  BOOST_DESCRIBE_CLASS(LumoUIDragButton, (LumoUINormalButton, Engine::DragHandler), (),
                       (m_EnableBackAnimation, m_DragTrans), ())
};

}  // namespace RezeZedi
