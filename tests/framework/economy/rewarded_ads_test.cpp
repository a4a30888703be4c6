/*
 * Runs the way from a request for a rewarded advert to its result and the reward. The fixture ties
 * the request signal to the command that shows the advert and the result signal to the command
 * that handles the outcome. Each test must bind an IRewardedAds before it asks. One uses a double
 * whose promise the test settles by hand, the other NullRewardedAds.
 */
#include "framework/economy/rewards/rewarded_ads_commands.h"
#include "framework/publishing/adverts/null_adverts.h"
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

struct TestVideos : Publishing::IRewardedAds {
  // Keeps a copy of the promise it returns, and settling that copy settles the advert. The next
  // call replaces it, so a test settles one advert before it asks for another.
  Promise<bool> ShowAd() override { return asked = Promise<bool>(); }
  bool IsAdReady() const override { return isReady; }
  bool IsAdPlaying() const override { return false; }
  bool isReady = true;
  Promise<bool> asked;
};

class RewardedAdsTest : public EconomyFixture {
 protected:
  RewardedAdsTest() {
    context.BindShared<RequestRewardedAdsSignal, RewardedAdResultSignal>();
    context.On<RequestRewardedAdsSignal>().Run<ShowRewardedAdsCommand>();
    context.On<RewardedAdResultSignal>().Run<RewardedAdResultHandlerCommand>();
  }
  void Ask(GameElementType type, const char* key) {
    // The amount is fixed at 2, which is where the 2 soft and 2 parcels expected below come from.
    Get<RequestRewardedAdsSignal>().Dispatch(GameElementData{type, key, 2});
  }
};

TEST_F(RewardedAdsTest, TheRewardComesOnceTheFilmWasWatched) {
  TestVideos videos;
  context.Bind<Publishing::IRewardedAds>().ToValue(&videos);
  const int& results = Count<RewardedAdResultSignal>();
  const int before = Soft();

  // An advert that is not ready is answered at once, without a promise to settle.
  videos.isReady = false;
  Ask(GameElementType::Currency, "soft");
  EXPECT_EQ(results, 1);
  videos.isReady = true;
  Ask(GameElementType::Currency, "soft");
  EXPECT_EQ(results, 1) << "it still plays";
  // Both a film broken off and a rejected promise still give a result, which makes 3 in all, but
  // no money.
  videos.asked.Resolve(false);
  Ask(GameElementType::Currency, "soft");
  videos.asked.Reject("no film");
  EXPECT_EQ(results, 3);
  EXPECT_EQ(Soft(), before);

  Ask(GameElementType::Currency, "soft");
  videos.asked.Resolve(true);
  Ask(GameElementType::Item, "parcel");
  videos.asked.Resolve(true);
  // A State reward gives a result too, yet leaves the purse alone although its key is "soft". So
  // the count is 3 + 3 = 6 while the purse grows by 2.
  Ask(GameElementType::State, "soft");
  videos.asked.Resolve(true);
  EXPECT_EQ(results, 6);
  EXPECT_EQ(Soft(), before + 2);
  EXPECT_EQ(Get<InventoryStateModel>().GetQuantity("parcel"), 2);
}

TEST_F(RewardedAdsTest, WithoutAdvertsSheIsAnsweredAtOnce) {
  context.Bind<Publishing::IRewardedAds>().To<NullRewardedAds>().ToSingleton();
  const int& results = Count<RewardedAdResultSignal>();
  const int before = Soft();
  // The second round shows that the one shared instance answers again, and not just the first
  // time.
  for (int time : {1, 2}) {
    Ask(GameElementType::Currency, "soft");
    EXPECT_EQ(results, time);
  }
  EXPECT_EQ(Soft(), before);
}

}  // namespace Quarvel
