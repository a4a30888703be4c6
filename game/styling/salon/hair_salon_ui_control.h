#pragma once

#include "engine/draw/flat/particle_system.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/styling/salon/hair_paint_color_control.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/lists/lumo_item_shelf.h"

namespace Game {

/// The last stage: shapes, colours for all of her hair, and a brush for some of it.
class HairSalonUIControl : public Quarvel::GameView {
 public:
  void Show();
  bool IsShowed() const { return isShowed; }

  /// A finger goes over her hair; false when it isn't for the brush.
  bool Paint(const glm::vec2& screen);
  void PaintEnd();

 private:
  void OnCategory(const RezeZedi::LumoShelfTab& tab);
  void OnItem(RezeZedi::LumoShelfButton& button);
  void PickShape(int index);
  Routine HairAutoColor(int colour);
  void Turn(float angle);
  void Count();

  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairPaintColorControl> m_PaintColorControl;
  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<LumoUITweenScaleButton> m_CompleteButton;
  /// Falls over her hair when all of it is dyed.
  std::string splash = "Effect/splash";

  std::string category;
  int m_HairIndex = 0, brushColour = 0, picks = 0;
  bool isShowed = false, hasPainted = false;
  RoutineHandle autoColorCor;

  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<GameRoleStateModel> roles;

  BOOST_DESCRIBE_CLASS(HairSalonUIControl, (Quarvel::GameView), (), (),
                       (m_RoleControl, m_PaintColorControl, shelf, m_CompleteButton, splash))
};

}  // namespace Game
