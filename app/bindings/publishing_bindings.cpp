/*
 * Registers what concerns adverts, the publisher's services and analytics. Adverts work through
 * pairs of signals and commands: game code dispatches a request signal, the tied command shows the
 * advert, and further signals tell how it went. BindPublishing is the last of the free binding
 * functions that MainContext calls, so signals bound by the others can be used here.
 */
#include "app/bindings/publishing_bindings.h"

#include "app/bindings/start_commands.h"
#include "engine/inject/context.h"
#include "framework/data/models/currency_state_model.h"
#include "framework/economy/rewards/rewarded_ads_commands.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/analytics/analytics_events.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/analytics/currency_commands.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/device/audience.h"
#include "framework/publishing/phone/publisher_services.h"

namespace Quarvel {

using Engine::Context;

namespace {

void BindPublishingInterface(Context& context) {
  // Not a binding but a call that takes effect at once, while MainContext is still being built. It
  // therefore comes before StartSignal and before any service is loaded from the configuration.
  PublisherServices::Connect();
  context.BindShared<OrvoSessionStartSignal>();
  // Never runs in this game: GameContext binds the signal anew.
  context.On<OrvoSessionStartSignal>().Run<ShowSessionStartCommand>();
  context.BindShared<OrvoRestartAppSignal>();
  context.On<OrvoRestartAppSignal>().Run<RestartAppCommand>();
  context.BindShared<RequestAppShelfSignal>();
  context.On<RequestAppShelfSignal>().Run<ShowAppShelfCommand>();
  context.BindShared<RewardedAdReadySignal>();
  context.BindShared<RewardedAdWillShowSignal>();
  context.BindShared<RewardedAdClosedSignal>();
  // Asking for an advert and handling its outcome are separate: the request runs
  // ShowRewardedAdsCommand, and RewardedAdResultSignal later runs RewardedAdResultHandlerCommand.
  // Neither tie has Once(), so both serve one advert after another.
  context.BindShared<RequestRewardedAdsSignal>();
  context.On<RequestRewardedAdsSignal>().Run<ShowRewardedAdsCommand>();
  context.BindShared<RewardedAdResultSignal>();
  context.On<RewardedAdResultSignal>().Run<RewardedAdResultHandlerCommand>();
  context.BindShared<BannerAdsShownSignal>();
  context.BindShared<BannerAdsHiddenSignal>();
  context.BindShared<BannerAdsClosedSignal>();
  context.BindShared<BannerAdsWillDisplaySignal>();
  context.BindShared<RequestBannersSignal>();
  context.On<RequestBannersSignal>().Run<ShowBannersCommand>();
  context.BindShared<PauseGameMusicSignal>();
  // Same scheme as for banners: the request has a command, while the shown and done signals are
  // left to listeners.
  context.BindShared<RequestInterstitialSignal>();
  context.On<RequestInterstitialSignal>().Run<ShowInterstitialCommand>();
  context.BindShared<InterstitialShownSignal>();
  context.BindShared<InterstitialDoneSignal>();
  context.BindShared<LocationLoadedSignal>();
  context.BindShared<LocationShownSignal>();
  context.BindShared<LocationClosedSignal>();
  // Cross-context but not declared a singleton, unlike the analytics provider below.
  context.Bind<IAudience>().To<OrvoAudienceProvider>().CrossContext();
  context.BindShared<Plugins::Orvo::OrvoEventSystem>();
}

void BindAnalytics(Context& context) {
  using namespace Analytics;
  context.BindShared<AnalyticsService, AnalyticsEvents>();
  context.Bind<IWexoAnalyticsProvider>().To<WexoAnalyticsProvider>().ToSingleton().CrossContext();
  // Both currency signals are bound in BindModelEvents. Tying the commands here keeps analytics
  // out of the currency code, which needs to know nothing but its signals.
  context.On<CurrencyIncreasingSignal>().Run<CurrencyIncreasingCommand>();
  context.On<CurrencyDecreasingSignal>().Run<CurrencyDecreasingCommand>();
}

}  // namespace

// BindAnalytics uses no binding from BindPublishingInterface. What it does need is BindModels,
// which has to run earlier.
void BindPublishing(Context& context) {
  BindPublishingInterface(context);
  BindAnalytics(context);
}

}  // namespace Quarvel
