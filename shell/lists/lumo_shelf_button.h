#pragma once

#include <string>
#include <vector>

#include "engine/touch/gesture.h"
#include "engine/ui/image.h"
#include "shell/economy/lumo_lockable_state_control.h"
#include "shell/lists/lumo_scroll_drag_button.h"
#include "shell/localization/lumo_localize_view.h"

namespace RezeZedi {

class LumoShelfList;

/// One of the things to choose from.
struct LumoShelfItem {
  /// Its button is called so, and its badge asks for it unless `lock` names another.
  std::string id{};
  /// For the pictures of its template, in their order; the last one also fills those that are left.
  std::vector<std::string> icons{};
  LumoLockableItemData lock{};
  /// Another template than its neighbours'.
  std::string itemTemplate{};
  /// Its text's key, for a template that has one.
  std::string caption{};
};

/// A thing on a shelf, or one of its tabs. A tap and a pull ask its badge first; then its list tells of them.
class LumoShelfButton : public LumoScrollDragButton {
 public:
  void Show(LumoShelfList& list, const LumoShelfItem& item, bool chosen);

  const std::string& Id() const { return id; }
  /// For pictures that no path leads to.
  const std::vector<Ref<Engine::Image>>& Icons() const { return m_Icons; }
  void SetChosen(bool value);
  /// The picture that the finger carries, and how far its tip is from the finger.
  const Engine::Object& Carried() const { return *m_DragTrans; }
  glm::vec3 TipToFinger() const { return tip ? m_DragTrans->Position() - tip->Position() : glm::vec3(0); }

  bool IsTouchEnabled() const override;
  void InitStatus() override;

 protected:
  void OnClick() override;
  bool MayLeave() override;
  void OnStartDarg(Engine::PointerEvent& event) override;
  void OnLMDragMove(Engine::PointerEvent& event) override;
  void OnLMDragEnd(Engine::PointerEvent& event) override;
  void OnMoveBackFinish() override;

 private:
  bool IsLocked() const { return m_ButtonState && !m_ButtonState->IsPurchased(); }
  void TellPull(Engine::GesturePhase phase);
  void EndPull();

  std::vector<Ref<Engine::Image>> m_Icons;
  /// Shown while it is chosen.
  Ref<Engine::Object> m_Select;
  /// As a tab, which stays open.
  bool restsWhenChosen = false;
  /// What of the carried picture touches things; left out, its middle.
  Ref<Engine::Object> tip;
  Ref<LumoLockableStateControl> m_ButtonState;
  Ref<Localization::LumoLocalizeView> caption;

  std::string id;
  Ref<LumoShelfList> list;
  bool isChosen = false, isPulled = false;

  BOOST_DESCRIBE_CLASS(LumoShelfButton, (LumoScrollDragButton), (), (),
                       (m_Icons, m_Select, restsWhenChosen, tip, m_ButtonState, caption))
};

}  // namespace RezeZedi
