#pragma once

#include <set>

#include "game/guides/lm_guide_manager.h"
#include "game/styling/salon/hair_salon_base_item.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "game/styling/salon/hair_salon_ui_control.h"

namespace Game {

class GameHairSalonScenceManager;

/// Brings the tools in turn: scissors, shampoo, shower, dryer and curlers. Then her hair is styled.
class HairSalonAllItemView : public Quarvel::GameView {
 public:
  void Begin(GameHairSalonScenceManager& salon);
  /// To the shapes and colours at once.
  void SkipToHairStyle();

 private:
  Routine Run();
  Routine ShowTools(size_t step);
  Routine HideTools(size_t step);
  Routine Cut();
  Routine Fall(Ref<Engine::Object> strand);
  /// Each spot wants the tool for a while; then something happens to it.
  Routine Treat(double seconds, float reach, std::function<void(int spot)> done);
  Routine Dry();
  Routine Curl();
  Routine ShowOil();
  void ShowFoam(int spot);
  void Rinse(int spot);
  void OpenStyling();
  void PlayGuide();

  HairSalonBaseItem* ToolInHand() const;

  /// The panel of each step.
  std::vector<Ref<Engine::Object>> panels;
  Ref<Engine::Object> m_SkipButton, strands;
  /// Over her hair; each has foam and drops.
  std::vector<Ref<Engine::Object>> spots;
  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairSalonUIControl> m_RightUIControl;

  Ref<GameHairSalonScenceManager> salon;
  std::vector<Ref<HairSalonBaseItem>> tools;
  RoutineHandle running;
  bool isStyling = false;
  Ref<LMGuideManager> guide;

  BOOST_DESCRIBE_CLASS(HairSalonAllItemView, (Quarvel::GameView), (), (),
                       (panels, m_SkipButton, strands, spots, m_RoleControl, m_RightUIControl))
};

}  // namespace Game
