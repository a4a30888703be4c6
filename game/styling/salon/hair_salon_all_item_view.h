#pragma once

#include "engine/touch/event_trigger.h"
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
  /// She turns round and enjoys what was done to her.
  Routine ShowCurls();

  /// Whether a tool that is there touches one of several.
  using IsAt = std::function<bool(int one, const glm::vec2& place)>;
  /// What then happens to it.
  using Act = std::function<void(int one, const glm::vec2& place)>;
  Routine Treat(const std::vector<Ref<Engine::Object>>& all, IsAt isAt, Act act);
  Routine TreatSpots(Act act);
  /// Of the step that she is at, from 0 to 1.
  void ShowReached(float share);

  /// A finger that begins on her, or beside her, has the next tool in it.
  void Lead(Engine::PointerEvent& finger);
  HairSalonBaseItem* NextTool() const;
  bool IsToolWorking() const;
  /// All that the tools have passed over since the frame before.
  std::vector<glm::vec2> TakePassed();
  /// Where this view has it.
  glm::vec2 PlaceOf(const Engine::Object& inWorld) const;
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
  /// Hides how her hair becomes another.
  Ref<Engine::ParticleSystem> puff;
  /// All that is no part of the interface.
  Ref<Engine::EventTrigger> room;

  Ref<GameHairSalonScenceManager> salon;
  glm::vec2 home{0};
  std::vector<Ref<HairSalonBaseItem>> tools;
  /// Used or tapped last, and led by a finger that began beside the tray.
  Ref<HairSalonBaseItem> inUse, led;
  /// Too long, until they are cut.
  std::vector<Ref<Engine::Object>> locks;
  std::vector<Ref<Engine::Object>> drops;
  RoutineHandle running, guiding;
  Ref<LMGuideManager> guide;
  /// Where a tool is needed next.
  Ref<Engine::Object> wanted;
  double untilGuide = 0;
  bool isStyling = false;

  BOOST_DESCRIBE_CLASS(HairSalonAllItemView, (Quarvel::GameView), (), (),
                       (panels, m_SkipButton, bar, reached, steps, spots, tips, m_RoleControl, m_RightUIControl, puff, room))
};

}  // namespace Game
