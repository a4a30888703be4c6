#pragma once

#include "engine/touch/gesture.h"
#include "game/workshop/cut/diy_cut_ui_scissor.h"
#include "game/workshop/cut/diy_step_cutter_owner.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Game::DIY {

/// The player cuts all marked pieces off the cloth. The shears go a little above her finger, so that the line stays in
/// sight; when the last piece has flown away, the next step comes by itself.
class DIYStepCut : public DIYStepCutterOwner {
 public:
  DIYStepCut();

  void InitStep() override;
  void CleanStep() override;
  bool HasPanel() const override { return false; }
  bool HasWork() const override { return hasCut; }

  /// Where a finger goes that cuts the next line, in pixels; none when all is cut.
  std::optional<std::pair<glm::vec2, glm::vec2>> FingerWay() const;

 protected:
  Routine ShowStep() override { co_return; }
  void OnStepEntered() override;
  void OnStepWillExit() override;

 private:
  void OnSceneDrag(const Engine::DragGesture& drag);
  void OnSceneFingerDown(const Engine::FingerEvent& finger);
  void OnSceneFingerUp(const Engine::FingerEvent& finger);

  // At a point of the screen, in pixels.
  glm::vec2 BladesFor(const glm::vec2& finger) const;
  void Prepare(const glm::vec2& blades);
  bool Cut(const glm::vec2& blades);
  void EndCut();
  void ShowScissor(const glm::vec2& blades);

  void OnCutterMovedOut(DIYMeshCutter& cutter);
  Routine Finish();
  void PlayFinishEffect() const;

  std::string scissorTemplate = "diy/scissors";
  Ref<DIYCutUIScissor> scissor;
  std::vector<Ref<DIYMeshCutter>> preparedCutters;
  Ref<DIYMeshCutter> currCutter;
  bool hasCut = false;

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;
  Inject<FTUEGuideSignal> ftueGuide;

  BOOST_DESCRIBE_CLASS(DIYStepCut, (DIYStepCutterOwner), (), (), (scissorTemplate))
};

}  // namespace Game::DIY
