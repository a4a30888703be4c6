#pragma once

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
  Engine::TweenHandle MoveBar(const glm::vec2& place);
  /// A hand leads from the tray to her hair while no tool is in use.
  Routine PlayGuide();

  // What the tools do.
  Routine Cut();
  Routine Fall(Ref<Engine::Object> strand);
  Routine Wash();
  Routine Rinse();
  Routine Drip(int spot);
  Routine Dry();
  Routine Curl();
  Routine ShowOil();
  /// Each spot wants the tool for a while; then something happens to it.
  Routine Treat(double seconds, glm::vec2 reach, std::function<void(int spot)> done);

  /// Of the step that she is at, from 0 to 1.
  void ShowReached(float share);

  HairSalonBaseItem* ToolInHand() const;
  /// Of the screen, where this view has it.
  glm::vec2 PlaceOf(const glm::vec2& screen) const;
  std::optional<glm::vec2> PlaceOf(const HairSalonBaseItem* tool) const;
  void OpenStyling();

  /// The panel of each step.
  std::vector<Ref<Engine::Object>> panels;
  Ref<Engine::Object> m_SkipButton;
  /// Holds them, a picture for each step, and shows how much of the step is done.
  Ref<Engine::Rect> bar, reached;
  Ref<Engine::Object> steps;
  /// Foam over her hair, and a ring around each lock that is too long.
  std::vector<Ref<Engine::Object>> spots, tips;
  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairSalonUIControl> m_RightUIControl;

  Ref<GameHairSalonScenceManager> salon;
  glm::vec2 home{0};
  std::vector<Ref<HairSalonBaseItem>> tools;
  std::vector<Ref<Engine::Object>> drops;
  RoutineHandle running, guiding;
  Ref<LMGuideManager> guide;
  /// Where a tool is needed next.
  Ref<Engine::Object> wanted;
  bool isStyling = false;

  BOOST_DESCRIBE_CLASS(HairSalonAllItemView, (Quarvel::GameView), (), (),
                       (panels, m_SkipButton, bar, reached, steps, spots, tips, m_RoleControl, m_RightUIControl))
};

}  // namespace Game
