#pragma once

#include <map>

#include "engine/models/mesh_renderer.h"
#include "game/orders/diy_request_signals.h"
#include "game/workshop/camera/camera_point.h"
#include "game/workshop/diy_step_ui_control.h"

namespace Game::DIY {

class DIYSceneManager;

/// What a step is, once and for all.
struct DIYStepKind {
  DIYStepType StepType = DIYStepType::None;
  CameraCutscene::CameraPoint CameraPoint = CameraCutscene::CameraPoint::None;
  DIYTargetItemType TargetItemType = DIYTargetItemType::None;
  /// Back never returns into it.
  bool ShouldSkipBack = false;
  /// Awards count what was used in it; empty for none.
  const char* StepAchievementId = "";
};

/// One step of the work on a garment. The scene's manager leads through them, in this order:
/// - the garment comes: `PullStep`, `InitStep`, and the camera finds its place;
/// - the player may begin: `EnterStep`;
/// - she goes on: `ExitStep`, `PushStep`, and out of sight `CleanStep`.
/// A step may be entered several times.
class DIYStepBase : public Quarvel::GameView {
 public:
  explicit DIYStepBase(const DIYStepKind& kind) : kind(kind) {}

  const DIYStepKind& Kind() const { return kind; }
  void RegisterStep(DIYSceneManager& manager);

  /// Takes the garment over from the manager.
  virtual void PullStep();
  virtual void InitStep() = 0;
  Routine EnterStep();
  Routine ExitStep();
  /// Gives it back, with all that was done to it.
  virtual void PushStep();
  virtual void CleanStep() = 0;
  /// What was done in this step is undone.
  virtual void CleanContent();

  /// What the camera has to show.
  virtual std::vector<Ref<Engine::MeshRenderer>> AlignTargetRenderers() const;
  /// The step has a list of things to choose from.
  virtual bool HasPanel() const { return true; }
  /// The garment is seen with the form's head, and with some of its stand.
  virtual bool ShowsForm() const { return false; }
  /// Leads her to something in the list.
  void PointAt(const std::string& itemId);
  /// There is more to lose by now than a choice.
  virtual bool HasWork() const { return true; }
  /// The garment is seen from elsewhere.
  virtual void OnViewChanged() {}

 protected:
  /// From its coming until she goes on. What she touches while it slides away belongs to nobody.
  bool IsOpen() const { return isOpen; }
  DIYSceneManager& Owner() const;
  DIYStepUIControl& Panel() const;
  /// The garment's model while the step has it; none before.
  Engine::Object* CurrDressGo() const { return currDressGo.Get(); }

  virtual Routine ShowStep();
  virtual Routine HideStep();
  /// The player may act from here on, and until there.
  virtual void OnStepEntered() {}
  virtual void OnStepWillExit() {}

  // For orders and awards: this item is in use, once more or once less. A fuzzy id stands for all of its kind.
  void UseStepItem(const std::string& itemId, const std::string& fuzzyId = "");
  void UnUseStepItem(const std::string& itemId, const std::string& fuzzyId = "");
  /// Special pieces raise the chances in the next contest.
  void UseLockItem(RezeZedi::LumoLockType lockType);
  void HoldStepItemUsage() { holdUsage->Dispatch(kind.StepType); }

  void AddListeners() override;

 private:
  void OnContentStepClick(const Request::DIYRequestContentStepData& asked);

  const DIYStepKind kind;
  Ref<DIYSceneManager> owner;
  Ref<Engine::Object> currDressGo;
  bool isOpen = false;
  std::map<std::string, int> achievementItems;

  Inject<Request::DIYRequestShowReminderSignal> showReminder;
  Inject<Request::DIYRequestHideReminderSignal> hideReminder;
  Inject<Request::DIYRequestUseContentStepSignal> useContent;
  Inject<Request::DIYRequestUnUseContentStepSignal> unUseContent;
  Inject<Request::DIYRequestResetContentStepUsageSignal> resetUsage;
  Inject<Request::DIYRequestHoldContentStepUsageSignal> holdUsage;
  Inject<Request::DIYRequestContentStepClickSignal> contentStepClick;

  BOOST_DESCRIBE_CLASS(DIYStepBase, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::DIY
