#pragma once

#include "engine/draw/camera.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/styling/makeup/makeup_guide_control.h"
#include "game/styling/makeup/makeup_new_control.h"
#include "game/styling/styling_scene_base.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/lists/lumo_item_shelf.h"
#include "shell/lists/lumo_shelf_button.h"

namespace RezeZedi {
class LumoDressStateModel;
}

namespace Game {

/// The make-up bar: Lumo's face, and everything that can be pulled out of the list onto it.
class GameMakeupFaceAndEyeSceneManage : public StylingSceneBase {
 public:
  GameMakeupFaceAndEyeSceneManage() : StylingSceneBase(GLD::GLDStatisticsFlagType::MakeUp) {}

  /// For content: she turns her face to you if you see her from behind.
  void PattingFaceToCamera();

 protected:
  bool HasChanged() const override { return control->IsRoleMakeuped(); }

  void initCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void cleanCharacter() override;
  void DDNASceneExit() override;
  void OnSceneDrag(const Engine::DragGesture& drag) override;
  void OnScenePinch(const Engine::PinchGesture& pinch) override;

 private:
  void OnCategory(const RezeZedi::LumoShelfTab& tab);
  void OnTapped(RezeZedi::LumoShelfButton& button);
  void OnPulled(RezeZedi::LumoShelfButton& button, Engine::GesturePhase phase, const glm::vec2& tip);
  /// Of brows and eyes, the one that she wears.
  void MarkWorn();
  /// She made use of one of the list.
  void NoteUse(int index);
  void Wipe(Engine::GesturePhase phase, const glm::vec2& tip);
  /// For shadow and liner she shuts her eyes, for lashes she holds still.
  void React(bool begins);

  void MakeCharacterFaceToCamera();
  void ZoomCameraToCharacter(bool zoomIn);

  /// What she does by herself.
  struct Habits;

  Ref<MakeupNewControl> control;
  Ref<MakeupGuideControl> guide;
  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<Engine::Camera> m_MainCamera;
  Ref<LumoUITweenScaleButton> m_Vbutton;
  glm::vec3 m_CameraNearPos{0}, m_CameraFarPos{0};

  RezeZedi::LumoMakeupCategory category = RezeZedi::LumoMakeupCategory::None;
  std::set<RezeZedi::LumoMakeupCategory> listFinishMakeupCategory;
  std::shared_ptr<Habits> habits;
  /// Her face shows that again if she was only looked at.
  ShapingRoleData::Face cameWith;
  bool isWiping = false;

  Inject<RezeZedi::ILumoMakeupData> makeupData;
  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<RezeZedi::LumoMakeupPaintSignal> paintSignal;
  Inject<RezeZedi::LumoMakeupPaintEndSignal> paintEndSignal;
  Inject<RezeZedi::MakeupClearSignal> clearSignal;

  BOOST_DESCRIBE_CLASS(GameMakeupFaceAndEyeSceneManage, (StylingSceneBase), (PattingFaceToCamera), (),
                       (control, guide, shelf, m_MainCamera, m_Vbutton, m_CameraNearPos, m_CameraFarPos))
};

}  // namespace Game
