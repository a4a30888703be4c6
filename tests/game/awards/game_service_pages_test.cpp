#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "framework/publishing/phone/publisher_services.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/localization/lumo_localization.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoRoot;
using RezeZedi::Localization::LumoLocalization;
using testing::HasSubstr;

/// Somebody who is old enough opens the pages of the phone's game service.
class GameServicePagesTest : public GameFixture {
 protected:
  GameServicePagesTest() : GameFixture(LumoSceneID::CoverPage) {
    service = LumoRoot::GetInstance<LumoGcGpgsService>();
    Engine::Phone::Get().cardView = [this](const Engine::PhoneCard& card, auto) { page = card.text; };
  }
  ~GameServicePagesTest() override { Engine::Phone::Get().cardView = nullptr; }

  /// The phone has a new account, and the game signs in.
  void SignIn() {
    Quarvel::PublisherServices::Connect();
    service->AuthenticateGcGpgs();
    Step(3);
  }
  std::string Read(void (LumoGcGpgsService::*show)()) {
    ((*service).*show)();
    Step(2);
    return page;
  }

  Inject<LumoGcGpgsService> service;
  std::string page;
};

TEST_F(GameServicePagesTest, TellWhatSheHasInHerLanguage) {
  SignIn();
  const auto nothing = LumoLocalization::Get("txt_awards_none");
  EXPECT_EQ(Read(&LumoGcGpgsService::ShowLeaderboard), nothing);
  EXPECT_EQ(Read(&LumoGcGpgsService::ShowAchievements), nothing);

  LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().CommitMainRoleLikes(2000, true);
  SignIn();
  EXPECT_THAT(Read(&LumoGcGpgsService::ShowLeaderboard), HasSubstr(LumoLocalization::Format("txt_ranking_score", 2000)));
  EXPECT_THAT(Read(&LumoGcGpgsService::ShowAchievements), HasSubstr(LumoLocalization::Format("txt_award_diyguru", "II")));
}

}  // namespace
}  // namespace Game
