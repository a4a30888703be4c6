#pragma once

#include "engine/touch/gesture.h"
#include "engine/ui/image.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "game/scenes/game_generic_scene_base.h"
#include "shell/localization/lumo_localize_view.h"

namespace Game {

/// A room in which Lumo is styled. Done leads to the next room; while a contest waits for her, both ways out lead back
/// to it.
class StylingSceneBase : public GameGenericSceneBase {
 public:
  void EnterNextScene() override;

 protected:
  explicit StylingSceneBase(GLD::GLDStatisticsFlagType styling) { m_StylistSceneType = styling; }

  /// Something was done for her, which counts in the next contest.
  virtual bool HasChanged() const = 0;

  void initUI() override;
  void PlayEnd() override;
  void OnBackButtonClick() override;

  // What fingers do beside the interface.
  virtual void OnSceneDrag(const Engine::DragGesture&) {}
  virtual void OnScenePinch(const Engine::PinchGesture&) {}

 private:
  /// False when none waits.
  bool ReturnToContest();

  Ref<Engine::Image> m_BackButtonImage;
  Ref<RezeZedi::Localization::LumoLocalizeView> doneWords;

  Inject<Quarvel::IModalityManager> modalityManager;

  BOOST_DESCRIBE_CLASS(StylingSceneBase, (GameGenericSceneBase), (), (), (m_BackButtonImage, doneWords))
};

}  // namespace Game
