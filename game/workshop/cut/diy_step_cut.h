#pragma once

#include "engine/touch/gesture.h"
#include "game/workshop/cut/diy_cut_ui_scissor.h"
#include "game/workshop/cut/diy_step_cutter_owner.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Game::DIY {

/// The player cuts all marked pieces off the cloth. Her finger may go along the dashes itself, or the shears a little
/// above it, so that the line stays in sight. When the last piece has flown away, the next step comes by itself.
class DIYStepCut : public DIYStepCutterOwner {
 public:
  DIYStepCut();

  void InitStep() override;
  void CleanStep() override;
  bool HasPanel() const override { return false; }
  bool HasWork() const override { return hasCut; }

  /// Where a finger goes that cuts the next line, in pixels; empty when all is cut.
  std::vector<glm::vec2> FingerWay() const;
  DIYCutUIScissor& Scissor() const { return *scissor; }

 protected:
  Routine ShowStep() override { co_return; }
  void OnStepEntered() override;
  void OnStepWillExit() override;

 private:
  void OnSceneDrag(const Engine::DragGesture& drag);
  void OnSceneFingerDown(const Engine::FingerEvent& finger);
  void OnSceneFingerUp(const Engine::FingerEvent& finger);

  // Points of the screen, in pixels.
  /// From a finger to where it may cut: there itself, or at the blades beside it. Only what is nearer to a dashed line
  /// is meant; where that can't be told, both.
  std::vector<glm::vec2> HoldsAt(const glm::vec2& touch) const;
  /// Cuts along the way there.
  void Follow(const glm::vec2& touch);
  void BeginCut(const glm::vec2& from, const glm::vec2& to);
  /// Of pieces that begin together, the one whose line lies nearest; none when no line leads on from there.
  DIYMeshCutter* CutterAt(const glm::vec2& from, const glm::vec2& to) const;
  void EndCut();
  void EndStroke();
  void ShowScissor(const glm::vec2& touch);

  void OnCutterMovedOut(DIYMeshCutter& cutter);
  Routine Finish();
  void PlayFinishEffect() const;

  std::string scissorTemplate = "diy/scissors";
  Ref<DIYCutUIScissor> scissor;
  Ref<DIYMeshCutter> currCutter;
  /// How far the stroke has been followed; none while no finger is down.
  std::optional<glm::vec2> finger;
  glm::vec2 hold{0};
  bool hasCut = false, hasStrokeCut = false;

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;
  Inject<FTUEGuideSignal> ftueGuide;

  BOOST_DESCRIBE_CLASS(DIYStepCut, (DIYStepCutterOwner), (), (), (scissorTemplate))
};

}  // namespace Game::DIY
