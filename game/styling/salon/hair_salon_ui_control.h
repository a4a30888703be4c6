#pragma once

#include <map>

#include "engine/draw/flat/particle_system.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/styling/salon/hair_paint_color_control.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "game/styling/salon/haircut_portraits.h"
#include "game/styling/salon/salon_stage.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/lists/lumo_item_shelf.h"

namespace Game {

/// The last stage: shapes, colours for all of her hair, and a brush for some of it.
class HairSalonUIControl : public Quarvel::GameView {
 public:
  /// What takes a while is made ready.
  void Prepare();
  void Show(LMGuideManager& guide);
  bool IsShowed() const { return isShowed; }
  /// Without one a finger on her turns her.
  bool HasBrush() const;

  /// A finger goes over her, or has left her. These are places on the screen.
  void Paint(const std::vector<glm::vec2>& passed);
  void PaintEnd();
  /// Her hair is as it was before the last act.
  void TakeBack();
  /// By now her hair is where this frame shows it.
  void OnLateUpdate() override;
  void RotateRole(float pixels);

 private:
  void OnCategory(const RezeZedi::LumoShelfTab& tab);
  /// To what is chosen there already.
  Routine ScrollTo(std::string id);
  void OnShown(RezeZedi::LumoShelfButton& button);
  void OnTaken(int haircut);
  void OnItem(RezeZedi::LumoShelfButton& button);
  void OnPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, glm::vec2 tip);
  void PickShape(int index);
  void WearShape(int index);
  void PickBrush(int colour);
  Routine HairAutoColor(int colour);
  /// What still falls is on her hair at once.
  void LandDye();
  /// A hand taps at haircuts, or brushes, until one is taken.
  Routine AutoPlayGuide();
  void InitPainter();
  /// From where it is best seen, whatever is done to it now.
  void ShowHair();
  /// On a narrow screen she stands aside for the list.
  void MakeRoom();
  void Turn(float angle);
  void Count();
  /// Of the open list, what she wears or paints with.
  std::string Chosen() const;

  /// All of her hair that can be changed here.
  struct Hair {
    int shape = 0, colour = 0;
    std::vector<glm::u8vec4> picture;
    bool operator==(const Hair&) const = default;
  };
  Hair Worn() const;
  /// An act is over. False when it has changed nothing.
  bool Keep(Hair before);

  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairPaintColorControl> m_PaintColorControl;
  Ref<HaircutPortraits> portraits;
  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<LumoUITweenScaleButton> m_CompleteButton;
  Ref<Engine::Object> undo, m_MainCamera;
  /// What goes aside with her.
  Ref<Engine::Object> overHer;
  Ref<SalonStage> stage;
  /// Hangs over her while all of her hair is dyed, and what falls from it.
  Ref<Engine::Object> m_ColorShower;
  Ref<Engine::ParticleSystem> m_PaintHairParticle;
  /// Ways that a hand shows: across her to turn her, and over her hair.
  Ref<Engine::Object> m_Guide_Left, m_Guide_Right;
  std::vector<Ref<Engine::Object>> m_PathTrans;

  Ref<LMGuideManager> guide;
  std::string category;
  /// How far she stands aside, and where the camera stands when she doesn't.
  float aside = 0;
  glm::vec2 eye{0};
  int m_HairIndex = 0, brushColour = 0, fallingColour = 0, picks = 0, m_PaintGuideCount = 0;
  bool isShowed = false, hasPainted = false;
  /// Where the brush has to go yet, or rests.
  std::vector<glm::vec2> way;
  /// Before each act, the last one at the end.
  std::vector<Hair> takes;
  /// Haircuts that she has tried, with the strands that she has painted there.
  std::map<int, Hair> tried;
  RoutineHandle autoColorCor, guiding, showing;

  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<GameRoleStateModel> roles;

  BOOST_DESCRIBE_CLASS(HairSalonUIControl, (Quarvel::GameView), (), (),
                       (m_RoleControl, m_PaintColorControl, portraits, shelf, m_CompleteButton, undo, m_MainCamera,
                        overHer, stage, m_ColorShower, m_PaintHairParticle, m_Guide_Left, m_Guide_Right, m_PathTrans))
};

}  // namespace Game
