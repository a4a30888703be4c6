// What MainContext binds of framework/publishing/.
#include "app/bindings/main_context.h"

#include "framework/data/models/currency_state_model.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/economy/rewards/rewarded_ads_commands.h"
#include "framework/publishing/analytics/analytics_events.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/analytics/currency_commands.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/device/audience.h"
#include "framework/publishing/phone/publisher_services.h"

namespace Quarvel {

void MainContext::BindPublishingInterface() {
  PublisherServices::Connect();
  BindShared<OrvoSessionStartSignal>();
  On<OrvoSessionStartSignal>().Run<ShowSessionStartCommand>();
  BindShared<OrvoRestartAppSignal>();
  BindShared<RequestAppShelfSignal>();
  On<RequestAppShelfSignal>().Run<ShowAppShelfCommand>();
  BindShared<RewardedAdReadySignal>();
  BindShared<RewardedAdWillShowSignal>();
  BindShared<RewardedAdClosedSignal>();
  BindShared<RequestRewardedAdsSignal>();
  On<RequestRewardedAdsSignal>().Run<ShowRewardedAdsCommand>();
  BindShared<RewardedAdResultSignal>();
  On<RewardedAdResultSignal>().Run<RewardedAdResultHandlerCommand>();
  BindShared<BannerAdsShownSignal>();
  BindShared<BannerAdsHiddenSignal>();
  BindShared<BannerAdsClosedSignal>();
  BindShared<BannerAdsWillDisplaySignal>();
  BindShared<RequestBannersSignal>();
  On<RequestBannersSignal>().Run<ShowBannersCommand>();
  BindShared<PauseGameMusicSignal>();
  BindShared<RequestInterstitialSignal>();
  On<RequestInterstitialSignal>().Run<ShowInterstitialCommand>();
  BindShared<InterstitialShownSignal>();
  BindShared<InterstitialDoneSignal>();
  BindShared<LocationLoadedSignal>();
  BindShared<LocationShownSignal>();
  BindShared<LocationClosedSignal>();
  Bind<IAudience>().To<OrvoAudienceProvider>().CrossContext();
  BindShared<Plugins::Orvo::OrvoEventSystem>();
}

void MainContext::BindAnalytics() {
  using namespace Analytics;
  BindShared<AnalyticsService, AnalyticsEvents>();
  Bind<IWexoAnalyticsProvider>().To<WexoAnalyticsProvider>().ToSingleton().CrossContext();
  On<CurrencyIncreasingSignal>().Run<CurrencyIncreasingCommand>();
  On<CurrencyDecreasingSignal>().Run<CurrencyDecreasingCommand>();
}

}  // namespace Quarvel
