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
  /// For when she leaves: no work outlives the hair that it is done on.
  void Stop();
  /// To the shapes and colours at once.
  void SkipToHairStyle();

  void OnLateUpdate() override;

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
  Routine Treat(double seconds, glm::vec2 reach, std::function<void(int spot)> done,
                std::function<void(int spot, double spent)> meanwhile = {});

  /// None while all lie on the tray.
  HairSalonBaseItem* ToolInHand() const;
  /// Where it has been since the frame before, as this view has it.
  std::vector<glm::vec2> TakeWay();
  glm::vec2 PlaceOf(const Engine::Object& inWorld) const;
  void OpenStyling();

  /// The panel of each step.
  std::vector<Ref<Engine::Object>> panels;
  Ref<Engine::Object> m_SkipButton;
  /// Holds them.
  Ref<Engine::Rect> bar;
  /// Keeps fingers from them while they come and go, and while a lock is curled.
  Ref<Engine::Object> m_Mask;
  /// Foam over her hair, and a ring around each lock that is too long.
  std::vector<Ref<Engine::Object>> spots, tips;
  /// Where the hand leads: the middle of her hair.
  Ref<Engine::Object> GuideEnd;
  /// Of the shower's water.
  Ref<Engine::ParticleSystem> splash;
  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairSalonUIControl> m_RightUIControl;

  Ref<GameHairSalonScenceManager> salon;
  glm::vec2 home{0};
  std::vector<Ref<HairSalonBaseItem>> tools;
  /// Too long, until they are cut.
  std::vector<Ref<Engine::Object>> locks;
  /// The water of each spot, from which it drips until it is dry.
  std::vector<Ref<Engine::Object>> drops;
  RoutineHandle running, guiding;
  Ref<LMGuideManager> guide;
  bool isStyling = false;

  BOOST_DESCRIBE_CLASS(HairSalonAllItemView, (Quarvel::GameView), (), (),
                       (panels, m_SkipButton, bar, m_Mask, spots, tips, GuideEnd, splash, m_RoleControl,
                        m_RightUIControl))
};

}  // namespace Game
