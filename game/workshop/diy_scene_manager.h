#pragma once

#include "engine/draw/flat/particle_system.h"
#include "game/designs/diy_customized_control.h"
#include "game/scenes/game_generic_scene_base.h"
#include "game/scenes/leave_question.h"
#include "game/workshop/diy_camera_control.h"
#include "game/workshop/diy_step_base.h"
#include "game/workshop/diy_video_record_signals.h"

namespace CameraCutscene {
class CutsceneControl;
}

namespace Game::DIY::Request {
class DIYRequestReminder;
}

namespace Game::DIY {

class DIYSceneTargetGroup;
class DIYStepProgress;
class FTUEGuideControl;
struct FTUEGuideSignal;

/// Leads the player through the making of one garment, step by step, and lets Lumo wear it in the end.
class DIYSceneManager : public GameGenericSceneBase {
 public:
  DIYStepBase* CurrStep() const { return currStep.Get(); }
  // For the steps. All of it is passed over while the workshop changes from one to the next.
  void SwitchNextStep() { SwitchStep(currStepIndex + 1); }
  /// Asks first when the garment would be lost.
  void SwitchPrevStep();
  /// Below 0 leaves the workshop; past the last one finishes the garment.
  void SwitchStep(int index);
  /// The nearest one before that Back may return to; -1 when there is none.
  int PrevStepIndex() const;

  void ShowNextButton(bool show);
  void ShowCleanButton(bool show);
  /// Tells, until she has done it once, that the garment turns with the finger.
  void ShowRotateHint(bool show);
  void OnRotateHintUsed();

  DIYStepUIControl& Panel() const;
  Engine::Camera& MainCamera() const;
  DIYConfigData& ConfigData() const;
  Customized::DIYCustomizedControl& CustomizedControl() const;

  /// The garment that is being made. Another one begins the film anew.
  const DIYItemData* DressItemData() const { return dressItemData; }
  void SetDressItemData(const DIYItemData* garment);
  Engine::Object* LoadTargetItemGo(DIYTargetItemType type);
  void UnloadTargetItemGo(DIYTargetItemType type);
  Engine::Object* GetTargetItemParent() const;
  /// The camera finds the place from where the whole garment is seen beside the list.
  void ResetCameraPosition();
  void OnUpdate() override;

  void OnRVItemUsed();

  /// All steps are done, whichever of them is open.
  void EnterNextScene() override { SwitchStep(static_cast<int>(stepSequence.size())); }

 protected:
  void OnRegister() override;
  void initCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void PlayEnd() override;
  /// One step back.
  bool OnBackButtonPress() override;
  /// Out of the workshop. Asks first, too.
  void OnBackButtonClick() override;
  // The drawing board has a way on of its own, and buttons all around.
  void OnPopupShow(const std::string& key) override { FadeControls(key, 0); }
  void OnPopupClose(const std::string& key) override { FadeControls(key, 1); }
  void IncreaseSceneNumber() override;
  void DDNASceneEnter() override;
  void DDNASceneExit() override;

 private:
  void BuildStepSequence();
  Routine Switch(int index);
  Routine GoBack();
  void SwitchIn(DIYStepBase& step, int index);
  /// Does it at once when there is nothing to lose but a choice.
  void AskToLose(const LeaveQuestion::Words& words, std::function<void()> leave);
  void FadeControls(const std::string& popup, float alpha);
  void CaptureCover();
  /// It is kept from here on, whatever happens.
  void CommitGarment();
  void TellStep(DIYStepType step, bool begins) const;

  /// When nobody has chosen a garment.
  DIYSceneType _initSceneType = DIYSceneType::Top;
  std::vector<DIYStepType> stepSequence;
  Ref<DIYSceneTargetGroup> targetGroup;
  Ref<DIYCameraControl> cameraControl;
  Ref<CameraCutscene::CutsceneControl> cutsceneControl;
  Ref<Engine::Camera> sceneCamera;
  /// All that is touched beside the garment.
  Ref<Engine::CanvasGroup> controls;
  Ref<DIYStepUIControl> panel;
  Ref<DIYStepProgress> progress;
  Ref<Request::DIYRequestReminder> requestReminder;
  Ref<FTUEGuideControl> guide;
  Ref<RezeZedi::LumoTweenShowOrHide> prevButton, nextButton, cleanButton, rotateHint;
  /// The two faces of the button that leads on.
  Ref<Engine::Object> nextFace, okFace;
  Ref<Engine::ParticleSystem> nextSparks;

  std::map<DIYStepType, DIYStepBase*> steps;
  int currStepIndex = -1;
  glm::ivec2 screen{0};
  Ref<DIYStepBase> currStep;
  Engine::RoutineHandle switching;
  bool isStepSwitching = false, isFinished = false, isRotateHintUsed = false;
  const DIYItemData* dressItemData = nullptr;
  LeaveQuestion question;

  Inject<DIYConfigData> configData;
  Inject<Customized::DIYCustomizedControl> customizedControl;
  Inject<Request::DIYRequestData> requestData;
  Inject<Quarvel::IGameDB> gameDB;
  Inject<FTUEGuideSignal> ftueGuide;
  Inject<Video::DIYVideoInitRecordSignal> initRecord;
  Inject<Video::DIYVideoStartStepRecordSignal> startStepRecord;
  Inject<Video::DIYVideoEndStepRecordSignal> endStepRecord;
  Inject<Video::DIYVideoCaptureRecordCoverSignal> captureRecordCover;
  Inject<Video::DIYVideoCommitRecordSignal> commitRecord;
  Inject<Request::DIYRequestResetContentUsageSignal> resetContentUsage;
  Inject<Request::DIYRequestCommitContentUsageSignal> commitContentUsage;

  BOOST_DESCRIBE_CLASS(DIYSceneManager, (GameGenericSceneBase), (), (),
                       (_initSceneType, stepSequence, targetGroup, cameraControl, cutsceneControl, sceneCamera,
                        controls, panel, progress, requestReminder, guide, prevButton, nextButton, cleanButton,
                        rotateHint, nextFace, okFace, nextSparks))
};

}  // namespace Game::DIY
