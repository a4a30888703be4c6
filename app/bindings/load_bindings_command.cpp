/*
 * Runs first in the start sequence and decides which class stands behind each publishing service.
 * The bindings listed in WexoConfigModel are tried first, then each service in a fixed list that
 * still has no binding gets a null class. Later commands such as InitCommand can therefore have
 * these services injected whatever the configuration holds.
 */
#include "app/bindings/load_bindings_command.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/classes/json.h"
#include "engine/classes/type_info.h"
#include "framework/data/models/wexo_config_model.h"
#include "framework/log/core_logger.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/null_social_provider.h"
#include "framework/publishing/adverts/null_adverts.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/core/app_services.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/core_services.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/publishing/rate_us_service.h"

namespace Quarvel {

using Engine::Log;

void LoadBindingsCommand::Execute() {
  CoreLogger::LogDebug("LoadBindingsCommand", "Execute");
  // A binding that fails is logged and passed over, so one bad entry doesn't stop those after it.
  for (const auto& binding : wexoConfigModel->GetBindings()) {
    const std::string text = binding->ToString();
    try {
      // The brackets turn the single entry into a JSON array of one: {"a":1} would be passed as
      // [{"a":1}].
      context->BindFromJson("[" + Engine::ToJson(*binding) + "]");
      Log::Info("BindingLoading - Successfully binded: {}", text);
    } catch (const Engine::InjectionError&) {
      // An InjectionError is reported at info level without its reason. Other exceptions also log
      // theirs as a warning.
      Log::Info("BindingLoading - did not load binding: {}", text);
    } catch (const std::exception& error) {
      Log::Info("BindingLoading - did not load binding: {}", text);
      Log::Warning("{}", error.what());
    }
  }
  // Must come after the loop: a null class bound earlier would already occupy the service that the
  // configuration is about to bind.
  LoadNullBindings();
}

template <class Service, class Null>
void LoadBindingsCommand::LoadNullProvider() {
  // An existing binding wins, whoever made it, so the null class is purely a fallback.
  if (context->Has<Service>()) return;
  Log::Info("LoadBindingsCommand - no provider for {} loaded from wexo_config json bindings, loading null provider {}",
            Engine::ClassOf<Service>().shortName, Engine::ClassOf<Null>().shortName);
  context->Bind<Service>().template To<Null>().ToSingleton().CrossContext();
}

void LoadBindingsCommand::LoadNullBindings() {
  // To give a further service a fallback, add a row with its interface and null class.
  // ISocialService, IAnalyticsService and IRateUsService are also bound across contexts by
  // GameContext, which is built before this command runs.
  LoadNullProvider<Publishing::ILocationManager, NullLocations>();
  LoadNullProvider<IOrvoCoreInitializer, NullOrvoCoreInitializer>();
  LoadNullProvider<IOrvoCoreServices, NullOrvoCoreServices>();
  LoadNullProvider<IAppsFlyer, NullOrvoAppsFlyer>();
  LoadNullProvider<ISocialNetworkService, NullSocialNetworkProvider>();
  LoadNullProvider<ISocialService, NullSocialProvider>();
  LoadNullProvider<Publishing::IRewardedAds, NullRewardedAds>();
  LoadNullProvider<Publishing::IBannerAds, NullBannerAds>();
  LoadNullProvider<IRateUsService, NullRateUsService>();
  LoadNullProvider<IAppInfo, NullAppInfoService>();
  LoadNullProvider<IShareService, NullShareServiceProvider>();
  LoadNullProvider<INotificationService, NullNotificationService>();
  LoadNullProvider<Analytics::IAnalyticsService, Analytics::NullAnalyticsProvider>();
  LoadNullProvider<ICrashTools, NullOrvoCrashTools>();
}

}  // namespace Quarvel
