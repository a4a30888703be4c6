#pragma once

#include "engine/draw/camera.h"
#include "game/data/game_record_state_model.h"
#include "game/designs/diy_customized_control.h"
#include "game/guides/lm_guide_manager.h"
#include "game/styling/dressing/lumo_dressup_data.h"
#include "game/styling/styling_scene_base.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/lists/lumo_item_shelf.h"
#include "shell/lists/lumo_shelf_button.h"

namespace RezeZedi {
class LumoDressStateModel;
}

namespace Game {

/// The dressing room: what the player taps is on Lumo at once, and a second tap takes it off.
class GameDressupSceneManage : public StylingSceneBase {
 public:
  GameDressupSceneManage() : StylingSceneBase(GLD::GLDStatisticsFlagType::DressUp) {}

  void OnUpdate() override;
  void EnterNextScene() override;

 protected:
  bool HasChanged() const override { return isDressChanged; }

  void AddListeners() override;
  void initCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void cleanCharacter() override;
  void OnBackButtonClick() override;
  void DDNASceneExit() override;
  void OnSceneDrag(const Engine::DragGesture& drag) override;
  void OnScenePinch(const Engine::PinchGesture& pinch) override;

 private:
  void OnCategory(const RezeZedi::LumoShelfTab& tab);
  void OnItem(RezeZedi::LumoShelfButton& button);
  RezeZedi::RoleDressItems OffersOf(const std::string& category) const;
  /// What stands behind an advert.
  void SetTermsOf(const std::string& category);
  std::vector<RezeZedi::LumoShelfItem> ItemsOf(const std::string& category) const;
  /// Her own pieces have pictures that no path leads to.
  void OnItemShown(RezeZedi::LumoShelfButton& button);
  void MarkWorn();

  // A new player is shown where she finds what she has sewn, and the way on. Later she keeps what she wears.
  bool IsFirstVisit() const {
    return !gameRecordStateModel->IsFTUEFinished() && gameRecordStateModel->GameFlowStep() == 2;
  }
  Routine PointAtOwnDesign(double wait);
  void PointAt(const Engine::Object& target);

  /// She is glad of it, or one time in three she isn't.
  void React(const LumoDressupCategoryData& kind);
  void PlayEffect(const std::string& itemId);
  /// Where a piece of this kind is seen best.
  void MoveCamera(std::string_view category);
  /// From where she is seen whole. An upright window has room for her from nearer.
  glm::vec3 FarPos() const;
  glm::vec3 NearPos() const { return m_CurCategory == "shoes" ? m_Camera_Pos_Shoes : m_CameraNearPos; }
  void PutCamera(glm::vec3 position);

  Ref<LumoUITweenScaleButton> m_NextButton;
  Ref<Engine::Object> m_BackButton;
  Ref<RezeZedi::LumoItemShelf> shelf;
  /// Where she stands.
  Ref<Engine::Object> place;
  /// Where a hand points at the way on.
  Ref<Engine::Object> nextPlace;
  Ref<Engine::Camera> m_MainCamera;
  glm::vec3 m_CameraFarPos{0}, m_CameraNearPos{0}, m_Camera_Pos_Shoes{0}, m_Camera_Pos_Acessory{0};

  Ref<LMGuideManager> guide;
  Ref<Engine::Object> effect;
  std::string m_CurCategory;
  /// What she wore when she came in.
  std::vector<std::string> _StartRoleItems;
  int itemClicks = 0;
  /// For which the camera stands right.
  glm::ivec2 screen{0};
  bool isDressChanged = false, isDressedDiy = false, isDragRotating = false;
  /// She wears something that isn't hers until she changes anything.
  bool isLent = false;

  Inject<RezeZedi::DownEventSignal> down;
  Inject<RezeZedi::LumoAssetControl> assetControl;
  Inject<RezeZedi::LumoDressStateModel> dressStateModel;
  Inject<DIY::Customized::DIYCustomizedControl> customizedControl;

  BOOST_DESCRIBE_CLASS(GameDressupSceneManage, (StylingSceneBase), (), (),
                       (m_NextButton, m_BackButton, shelf, place, nextPlace, m_MainCamera, m_CameraFarPos,
                        m_CameraNearPos, m_Camera_Pos_Shoes, m_Camera_Pos_Acessory))
};

}  // namespace Game
