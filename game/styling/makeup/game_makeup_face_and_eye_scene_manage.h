#pragma once

#include "engine/draw/camera.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/styling/makeup/makeup_guide_control.h"
#include "game/styling/makeup/makeup_hand.h"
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
  void OnFingerDown(const Engine::FingerEvent& finger);
  void OnFingerUp(const Engine::FingerEvent& finger);
  /// Of brows and eyes, the one that she wears.
  void MarkWorn();
  /// The open kind is painted. All others are put on by a tap in the list.
  bool IsPainted() const;
  /// One of the open kind; none is the eraser.
  void TakeUp(std::optional<int> index);

  /// There a finger uses what is in the hand; anywhere else it turns her.
  bool IsOnFace(const glm::vec2& finger) const;
  void Rub(Engine::GesturePhase phase, const glm::vec2& finger);
  void Work(Engine::GesturePhase phase, const glm::vec2& tip, const glm::vec2& finger);
  void Paint(Engine::GesturePhase phase, const glm::vec2& point);
  void Wipe(const glm::vec2& point);
  void PutOn(int index);
  /// What it has changed can be taken back, and what is on her now wiped.
  void EndAct();
  /// For shadow and liner she shuts her eyes, for lashes she holds still.
  void React(bool begins);

  void MakeCharacterFaceToCamera();
  void LeanIn();

  Ref<MakeupNewControl> control;
  Ref<MakeupGuideControl> guide;
  Ref<MakeupEffectControl> places;
  Ref<MakeupHand> hand;
  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<Engine::Camera> m_MainCamera;
  Ref<LumoUITweenScaleButton> m_Vbutton;
  Ref<Engine::Object> broom, undo;
  glm::vec3 m_CameraNearPos{0}, m_CameraFarPos{0};

  RezeZedi::LumoMakeupCategory category = RezeZedi::LumoMakeupCategory::None;
  std::set<RezeZedi::LumoMakeupCategory> listFinishMakeupCategory;

  ShapingRoleData::Face cameWith;
  std::optional<int> inHand;
  std::map<RezeZedi::LumoMakeupCategory, int> lastUsed;
  /// What a finger does, from the time when it has something in the hand until it lets go.
  struct Stroke {
    /// From the tip to the point that counts, once one of them has come to where the kind belongs.
    std::optional<glm::vec2> lead;
    glm::vec2 last{0};
    /// So far it has rubbed there.
    float length = 0;
    bool isThere = false, isDone = false;
  } stroke;
  /// The finger that rubs her face.
  std::optional<int> rubbing;
  bool isTurning = false;

  Inject<RezeZedi::ILumoMakeupData> makeupData;
  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<RezeZedi::LumoMakeupPaintSignal> paintSignal;
  Inject<RezeZedi::LumoMakeupPaintEndSignal> paintEndSignal;
  Inject<RezeZedi::MakeupClearSignal> clearSignal;

  BOOST_DESCRIBE_CLASS(GameMakeupFaceAndEyeSceneManage, (StylingSceneBase), (PattingFaceToCamera), (),
                       (control, guide, places, hand, shelf, m_MainCamera, m_Vbutton, broom, undo,
                        m_CameraNearPos, m_CameraFarPos))
};

}  // namespace Game
