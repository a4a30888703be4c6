/*
 * Drives the advert commands and the popup handle through their signals, with a location manager
 * whose readiness the tests switch by hand. A request signal runs its command, the command asks
 * the manager, and listeners write what they hear into one list of words. Nothing closes by
 * itself: a test sends the closing signal, and only then may whatever waits for the end go on.
 */
#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/null_adverts.h"
#include "framework/publishing/adverts/popup_handle.h"
#include "framework/publishing/core/core_initializer.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using Publishing::LocationResult;
using testing::ElementsAre;

/// Shows whatever is ready, until it is told to close it.
struct TestLocations : Publishing::ILocationManager {
  bool IsReady(const ApplicationLocation&) const override { return isReady; }
  bool IsViewVisible() const override { return false; }
  std::shared_ptr<IPopupHandle> Get(const ApplicationLocation& location) override {
    // The handle is taken from the context, which makes it a PopupHandle; only the place is filled
    // in here.
    const auto handle = context->Get<IPopupHandle>().Share();
    handle->Location = location;
    return handle;
  }
  // The promise is resolved before it is returned, so whoever asks hears of the showing within the
  // same dispatch.
  Promise<LocationResult> Show(const ApplicationLocation& location) override {
    Promise<LocationResult> shown;
    shown.Resolve(LocationResult{location, true, true, false, ""});
    return shown;
  }
  bool isReady = false;
  Engine::Context* context = nullptr;
};

class AdvertsTest : public ModelFixture {
 protected:
  AdvertsTest() {
    locations.context = &context;
    context.Bind<Publishing::ILocationManager>().ToValue(&locations);
    context.Bind<Publishing::IBannerAds>().To<NullBannerAds>().ToSingleton();
    context.Bind<IPopupHandle>().To<PopupHandle>();
    context.BindShared<RoutineRunner, GeneralParameterConfigModel, LocationLoadedSignal, LocationClosedSignal>();
    context.BindShared<RequestInterstitialSignal, InterstitialShownSignal, InterstitialDoneSignal>();
    context.BindShared<RequestAppShelfSignal, RequestBannersSignal>();
    context.On<RequestInterstitialSignal>().Run<ShowInterstitialCommand>();
    context.On<RequestAppShelfSignal>().Run<ShowAppShelfCommand>();

    // Makes a listener that writes the given word, the place and the success, for example "shown
    // moreApps true".
    auto tell = [this](const char* what) {
      return [this, what](const LocationResult& result) {
        told.push_back(fmt::format("{} {} {}", what, result.location.Name, result.success));
      };
    };
    context.Get<InterstitialShownSignal>()->AddListener(nullptr, tell("shown"));
    context.Get<InterstitialDoneSignal>()->AddListener(nullptr, tell("done"));
    context.Get<RequestBannersSignal>()->AddListener(nullptr, [this] { told.push_back("banners"); });
  }
  // Plays the part of the advert's own closing, which the pretend manager never reports.
  void Close(const ApplicationLocation& location) {
    context.Get<LocationClosedSignal>()->Dispatch(LocationResult{location, true, true, false, ""});
  }

  TestLocations locations;
  std::vector<std::string> told;
};

TEST_F(AdvertsTest, AnInterstitialEndsWhenItIsClosedOrCantBeShown) {
  auto& request = *context.Get<RequestInterstitialSignal>();
  // Without a place the request falls back to sceneTransitions. Nothing is ready, so both signals
  // come with false inside this one dispatch, and whoever waits for the end isn't left waiting.
  request.Dispatch(std::nullopt);
  EXPECT_THAT(told, ElementsAre("shown sceneTransitions false", "done sceneTransitions false"));

  told.clear();
  locations.isReady = true;
  request.Dispatch(ApplicationLocation::MoreApps);
  // The end of another place must not end this advert, so "done" is still absent after it.
  Close(ApplicationLocation::AppLoaded);
  EXPECT_THAT(told, ElementsAre("shown moreApps true"));
  Close(ApplicationLocation::MoreApps);
  // The second closing finds nobody waiting any more, which keeps "done" from being told twice.
  Close(ApplicationLocation::MoreApps);
  EXPECT_THAT(told, ElementsAre("shown moreApps true", "done moreApps true"));
}

TEST_F(AdvertsTest, BannersMakeRoomForTheAppShelf) {
  context.Get<RequestAppShelfSignal>()->Dispatch();
  EXPECT_EQ(TakeLog().size(), 1u) << "not ready";
  locations.isReady = true;
  context.Get<RequestAppShelfSignal>()->Dispatch();
  // Neither the refused request nor the open shelf has asked for banners; they are asked for when
  // the shelf closes.
  EXPECT_THAT(told, ElementsAre());
  Close(ApplicationLocation::MoreApps);
  EXPECT_THAT(told, ElementsAre("banners"));
}

TEST_F(AdvertsTest, ADevelopmentBuildIsSparedTheAdvertOfTheStart) {
  context.BindShared<OrvoSessionStartSignal>();
  context.On<OrvoSessionStartSignal>().Run<ShowSessionStartCommand>();
  Engine::Preferences::Set("TimesLaunched", 2);
  locations.isReady = true;
  bool& isDebugBuild = Engine::Device::Facts().isDebugBuild;
  // The list isn't cleared between the rounds: the debug build must leave it empty for the release
  // build to end with exactly one entry. False comes last, so the shared flag is left off.
  for (const bool value : {true, false}) {
    isDebugBuild = value;
    context.Get<OrvoSessionStartSignal>()->Dispatch();
    Close(ApplicationLocation::AppLoaded);
    EXPECT_EQ(told.size(), value ? 0u : 1u);
  }
}

TEST_F(AdvertsTest, AHandleWaitsForItsLocation) {
  for (const bool loads : {true, false}) {
    std::vector<bool> results;
    locations.isReady = false;
    const auto handle = locations.Get(ApplicationLocation::AppLoaded);
    // The handle is given a limit of 10. Three steps of 1 bring no answer; a loaded signal then
    // brings true within one more step, while without it eight further steps make 11, past the
    // limit, and bring false.
    handle->Open([&](const LocationResult& result) { results.push_back(result.success); }, 10);
    Step(3, 1);
    EXPECT_THAT(results, ElementsAre());
    // Readiness changes before the signal is sent, so whoever looks again on hearing it finds the
    // place ready.
    locations.isReady = loads;
    if (loads) {
      LocationResult loaded;
      loaded.location = ApplicationLocation::AppLoaded;
      context.Get<LocationLoadedSignal>()->Dispatch(loaded);
    }
    Step(loads ? 1 : 8, 1);
    EXPECT_THAT(results, ElementsAre(loads));
  }
}

}  // namespace Quarvel
