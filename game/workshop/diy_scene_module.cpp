/*
 * Binds the signals and submodules of the workshop, and changes how one-finger drags are
 * recognised while it is open. The recognisers hang under the main controller's finger control and
 * not under this module, so InitObjects keeps their former tolerance and CleanObjects writes it
 * back. The two have to run as a pair, in that order.
 */
#include "game/workshop/diy_scene_module.h"

#include "engine/touch/gesture_recogniser.h"
#include "game/orders/diy_request_signals.h"
#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/camera/cutscene_module.h"
#include "game/workshop/diy_video_record_module.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Game::DIY {

LUMO_CLASS(DIYSceneModule);

using RezeZedi::LumoGestureType;

// DIYStepBase and DIYSceneManager inject signals from this list, such as the reminder and usage
// ones. The film signals that the manager injects too are bound by DIYVideoRecordModule instead.
void DIYSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  Bind<FTUEGuideSignal>();
  Bind<DIYPatternTextureGenerateSignal>();
  Bind<Request::DIYRequestShowReminderSignal>();
  Bind<Request::DIYRequestHideReminderSignal>();
  Bind<Request::DIYRequestUseContentStepSignal>();
  Bind<Request::DIYRequestUnUseContentStepSignal>();
  Bind<Request::DIYRequestResetContentStepUsageSignal>();
  Bind<Request::DIYRequestHoldContentStepUsageSignal>();
  Bind<Request::DIYRequestResetContentUsageSignal>();
  Bind<Request::DIYRequestCommitContentUsageSignal>();
  Bind<Request::DIYRequestContentStepClickSignal>();
}

void DIYSceneModule::InitObjects() {
  LumoSceneModuleBase::InitObjects();
  // A stroke begins where the finger goes down.
  for (auto* drag :
       RezeZedi::LumoMainController::FingerControl()->GetObject().GetAllInChildren<Engine::DragRecogniser>())
    if (drag->fingers == 1) dragTolerance = std::exchange(drag->moveTolerance, 0.01f);
  // An existing control on this object is reused, otherwise one is added; its address is what gets
  // bound below.
  auto& touches = GetObject().GetOrAdd<RezeZedi::LumoTouchPriorityControl>();
  touches.SetGesturePriorities(LumoGestureType::Twist, {LumoGestureType::Pinch});
  touches.SetGesturePriorities(LumoGestureType::Pinch, {LumoGestureType::Drag});
  BindValue<RezeZedi::LumoTouchPriorityControl>(&touches);
}

void DIYSceneModule::CleanObjects() {
  // The finger test has to match the one in InitObjects, as drags with more fingers were left
  // alone there.
  for (auto* drag :
       RezeZedi::LumoMainController::FingerControl()->GetObject().GetAllInChildren<Engine::DragRecogniser>())
    if (drag->fingers == 1) drag->moveTolerance = dragTolerance;
  LumoSceneModuleBase::CleanObjects();
}

void DIYSceneModule::InitSubModules() {
  LumoSceneModuleBase::InitSubModules();
  BindSubModule<CameraCutscene::CutsceneModule>();
  BindSubModule<Video::DIYVideoRecordModule>();
}

}  // namespace Game::DIY
