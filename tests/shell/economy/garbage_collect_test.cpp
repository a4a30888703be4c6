/*
 * Dispatches advert signals and reads from the log when the garbage collection control reacts. An
 * interstitial counts at scene transitions but not at MoreApps, and a rewarded advert counts both
 * when shown and when closed.
 */
#include "framework/publishing/adverts/advert_signals.h"
#include "shell/state/lumo_root.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

using namespace Quarvel;

class GarbageCollectTest : public CoverFixture {
 protected:
  GarbageCollectTest() : CoverFixture("Buttons") {}
};

TEST_F(GarbageCollectTest, TellsOfAdvertsThatCoverTheGame) {
  // The expected lines are looked for in the log, so its lowest level is set to Info first.
  Engine::Log::SetLowest(Engine::LogLevel::Info);
  for (const auto& location : {ApplicationLocation::SceneTransitions, ApplicationLocation::MoreApps}) {
    Publishing::LocationResult result;
    result.location = location;
    LumoRoot::GetInstance<InterstitialShownSignal>()->Dispatch(result);
    LumoRoot::GetInstance<InterstitialDoneSignal>()->Dispatch(result);
  }
  LumoRoot::GetInstance<RequestRewardedAdsSignal>()->Dispatch({});
  std::string told;
  // The prefix is 27 characters long and is cut off, leaving just the message of each line.
  for (auto& line : log.All())
    if (line.starts_with("GameGarbageCollectControl: ")) told += line.substr(27) + "\n";
  // A player has no adverts: the answer comes while the question is still being told.
  EXPECT_EQ(told,
            "OnInterstitialShown (sceneTransitions): collect\nOnInterstitialDone (sceneTransitions): collect\n"
            "OnRewardedAdsClosed : collect\nOnRewardedAdsShown : collect\n");
}

}  // namespace
}  // namespace RezeZedi
