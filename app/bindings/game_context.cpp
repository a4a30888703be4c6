/*
 * Builds the second of the two contexts, on top of what MainContext has bound. It replaces some
 * cross-context services and signals by its own, ties new commands to the replaced signals, and
 * adds gesture, input and device signals that stay local. It has to be built after MainContext,
 * since ReBind is meant to override rows made there.
 */
#include "app/bindings/game_context.h"

#include "app/bindings/start_commands.h"
#include "framework/events/application_signals.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/rate_us_service.h"
#include "framework/publishing/social_service.h"
#include "framework/scenes/scene_signals.h"
#include "shell/economy/lumo_session_start_command.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/state/device_signals.h"
#include "shell/state/lumo_global_record_model.h"

namespace Quarvel {

GameContext::GameContext(Engine::Object& root) {
  SetRoot(root);
  BindLifecycle();
  BindServices();
}

// Neither row is cross-context, so these signals are separate from those of MainContext. That is
// why InjectionRoot dispatches OnDestroySignal once for each context.
void GameContext::BindLifecycle() {
  Bind<StartSignal>().ToSingleton();
  Bind<OnDestroySignal>().ToSingleton();
}

void GameContext::BindServices() {
  using namespace Analytics;
  using namespace RezeZedi;

  ReBind<ISocialService>().To<SocialService>().ToSingleton().CrossContext();
  ReBind<IAnalyticsService>().To<AnalyticsService>().ToSingleton().CrossContext();
  Bind<IRateUsService>().To<RateUsService>().ToSingleton().CrossContext();

  // New instances: what the main context tied to its own ones never runs.
  ReBind<FirstSceneLoadedSignal>().ToSingleton().CrossContext();
  // Once() ends the tie after the first dispatch. The session start tie below has no such limit,
  // so LumoSessionStartCommand can run again for a later OrvoSessionStartSignal.
  On<FirstSceneLoadedSignal>().Run<FirstSceneLoadedCommand, LumoSessionStartCommand>().Once();
  ReBind<OrvoSessionStartSignal>().ToSingleton().CrossContext();
  On<OrvoSessionStartSignal>().Run<LumoSessionStartCommand>();

  // From here down nothing is marked CrossContext(), so these singletons belong to this context
  // alone.
  Bind<UpdateRvStatusSignal>().ToSingleton();
  Bind<TapGestureSignal>().ToSingleton();
  Bind<DragGestureSignal>().ToSingleton();
  Bind<PinchGestureSignal>().ToSingleton();
  Bind<SwipeGestureSignal>().ToSingleton();
  Bind<TwoFingerDragGestureSignal>().ToSingleton();
  Bind<TwistGestureSignal>().ToSingleton();
  Bind<EnableFingerGestureSignal>().ToSingleton();
  Bind<DownEventSignal>().ToSingleton();
  Bind<UpEventSignal>().ToSingleton();
  Bind<RequestGeneralLocalNotificationSignal>().ToSingleton();
  Bind<LumoGlobalRecordModel>().ToSingleton();
}

}  // namespace Quarvel
