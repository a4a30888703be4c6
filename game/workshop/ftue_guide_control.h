#pragma once

#include "game/data/game_record_state_model.h"
#include "game/guides/lm_guide_area.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/workshop/ftue_guide_signal.h"

namespace Game::DIY {

class DIYStepUIControl;

/// Leads a new player through her first garment. Whatever she does herself takes the hint for it away.
class FTUEGuideControl : public Quarvel::GameView {
 public:
  /// For a step that she has just entered.
  void ShowGuide(DIYStepType step);

 protected:
  void AddListeners() override;

 private:
  using Way = std::vector<LMGuidePlace>;

  bool IsWanted() const;
  void OnGuide(FTUEGuide hint, bool show);
  void StartFinger();
  Routine ShowFinger();
  /// What the finger does in this step; empty when there is nothing to show.
  Way FingerWay() const;
  /// Its middle on the screen, in pixels.
  glm::vec2 Garment() const;
  void ShowScaling();
  void PointAtNext();
  void StopFinger();
  /// She can touch this, and nothing else.
  void ShowMask(const Engine::Object& free);
  LMGuideManager& Guide();
  glm::vec3 OnSheet(const glm::vec2& screen) const;

  /// Where the hand touches the button that leads on, so that one can still read it.
  Ref<Engine::Object> nextPlace;
  Ref<Engine::Object> nextButton;
  Ref<LMGuideArea> mask;
  Ref<DIYStepUIControl> panel;
  Ref<LMGuideManager> guide;
  Engine::RoutineHandle finger;
  bool isFingerMoving = false, isScaleShown = false, isGalleryShown = false, hasOwnPicture = false;
  /// When the mask went, in game time.
  double darkUntil = -1;
  DIYStepType currentStep = DIYStepType::None;

  Inject<GameRecordStateModel> gameRecordStateModel;
  Inject<FTUEGuideSignal> ftueGuideSignal;

  BOOST_DESCRIBE_CLASS(FTUEGuideControl, (Quarvel::GameView), (), (), (nextPlace, nextButton, mask, panel))
};

}  // namespace Game::DIY
