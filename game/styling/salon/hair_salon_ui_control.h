#pragma once

#include "engine/draw/flat/particle_system.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/styling/salon/hair_paint_color_control.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "game/styling/salon/salon_stage.h"
#include "shell/lists/lumo_item_shelf.h"

namespace Game {

/// The last stage: shapes, colours for all of her hair, and a brush for some of it.
class HairSalonUIControl : public Quarvel::GameView {
 public:
  void Show(LMGuideManager& guide);
  bool IsShowed() const { return isShowed; }

  /// A finger goes over her, or has left her. These are places on the screen.
  void Paint(const std::vector<glm::vec2>& passed);
  void PaintEnd();
  /// By now her hair is where this frame shows it.
  void OnLateUpdate() override;
  void RotateRole(float pixels);

 private:
  void OnCategory(const RezeZedi::LumoShelfTab& tab);
  void OnShown(RezeZedi::LumoShelfButton& button);
  void OnItem(RezeZedi::LumoShelfButton& button);
  void PickShape(int index);
  void PickBrush(int colour);
  Routine HairAutoColor(int colour);
  /// What still falls is on her hair at once.
  void LandDye();
  void SaveColour(int colour);
  /// A hand taps at the brushes for a while, unless one is taken.
  Routine AutoPlayGuide();
  void InitPainter();
  /// On a narrow screen she stands aside for the list.
  void MakeRoom();
  /// Of the open list, what she wears or paints with.
  std::string Chosen() const;

  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairPaintColorControl> m_PaintColorControl;
  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<Engine::Object> m_MainCamera;
  /// What goes aside with her.
  Ref<Engine::Object> overHer;
  Ref<SalonStage> stage;
  /// Hangs over her while all of her hair is dyed, and what falls from it.
  Ref<Engine::Object> m_ColorShower;
  Ref<Engine::ParticleSystem> m_PaintHairParticle;
  /// Ways that a hand shows: from beside her, to turn her, and over her hair.
  Ref<Engine::Object> m_Guide_Left, m_Guide_Right;
  std::vector<Ref<Engine::Object>> m_PathTrans;

  Ref<LMGuideManager> guide;
  /// The open list, and what was taken from it last.
  std::string category, picked;
  /// How far she stands aside, and where the camera stands when she doesn't.
  float aside = 0, eyeX = 0;
  int m_HairIndex = 0, brushColour = 0, fallingColour = 0, m_PaintGuideCount = 0;
  bool isShowed = false, hasPainted = false;
  /// Where the brush has to go yet, or rests.
  std::vector<glm::vec2> way;
  RoutineHandle autoColorCor, guiding;

  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<GameRoleStateModel> roles;

  BOOST_DESCRIBE_CLASS(HairSalonUIControl, (Quarvel::GameView), (), (),
                       (m_RoleControl, m_PaintColorControl, shelf, m_MainCamera, overHer, stage, m_ColorShower,
                        m_PaintHairParticle, m_Guide_Left, m_Guide_Right, m_PathTrans))
};

}  // namespace Game
