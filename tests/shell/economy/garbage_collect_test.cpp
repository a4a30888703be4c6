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
  std::string told;
  Engine::Log::SetLowest(Engine::LogLevel::Info);
  const auto before = Engine::Log::SetHandler([&](Engine::LogLevel, std::string_view, std::string_view text) {
    if (text.starts_with("GameGarbageCollectControl: ")) told += std::string(text.substr(27)) + "\n";
  });
  for (const auto& location : {ApplicationLocation::SceneTransitions, ApplicationLocation::MoreApps}) {
    Publishing::LocationResult result;
    result.location = location;
    LumoRoot::GetInstance<InterstitialShownSignal>()->Dispatch(result);
    LumoRoot::GetInstance<InterstitialDoneSignal>()->Dispatch(result);
  }
  LumoRoot::GetInstance<RequestRewardedAdsSignal>()->Dispatch({});
  Engine::Log::SetHandler(before);
  // A player has no adverts: the answer comes while the question is still being told.
  EXPECT_EQ(told,
            "OnInterstitialShown (sceneTransitions): collect\nOnInterstitialDone (sceneTransitions): collect\n"
            "OnRewardedAdsClosed : collect\nOnRewardedAdsShown : collect\n");
}

}  // namespace
}  // namespace RezeZedi
