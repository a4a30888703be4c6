/*
 * Opens the achievements and leaderboard pages of the phone's game service and looks at the
 * objects on them. The first visit is by a player with no awards, the second follows 2,000
 * committed likes. Each visit signs in before it opens a page, and the waits give the page time to
 * appear.
 */
#include "engine/run/drive_target.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/publishing/phone/publisher_services.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "game/social/gld_leaderboard_unit.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoRoot;

/// Somebody who is old enough opens the pages of the phone's game service.
class GameServicePagesTest : public GameFixture {
 protected:
  GameServicePagesTest() : GameFixture(LumoSceneID::CoverPage) {}

  /// The phone has a new account, and the game signs in.
  void SignIn() {
    Quarvel::PublisherServices::Connect();
    service->AuthenticateGcGpgs();
    Step(3);
  }

  Inject<LumoGcGpgsService> service = LumoRoot::GetInstance<LumoGcGpgsService>();
};

TEST_F(GameServicePagesTest, TellWhatSheHas) {
  SignIn();
  service->ShowAchievements();
  Wait(1);
  for (auto& award : LumoRoot::GetInstance<Quarvel::AchievementsConfigModel>()->GetAllConfigs()) {
    // Cuts off the level at the end, so achievement_cut1 becomes achievement_cut, the name of its
    // row on the page. This holds for levels of one digit.
    const auto kind = award->achievementId.substr(0, award->achievementId.size() - 1);
    EXPECT_TRUE(Engine::DriveTarget::Find(kind + "/What")) << kind;
    EXPECT_FALSE(Engine::DriveTarget::Find(kind + "/Light")) << kind;
  }
  Play("expect text Sheet/Words txt_awards_none\nback");

  LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().CommitMainRoleLikes(2000, true);
  SignIn();
  service->ShowAchievements();
  Play(R"(
wait 1
expect object achievement_diyguru/Stars/2/Light
expect no object achievement_diyguru/Stars/3/Light
expect no object Sheet/Words
back
)");
  service->ShowLeaderboard();
  Play(R"(
wait 1
expect text leaderboard/Figure "2,000"
)");
}

}  // namespace
}  // namespace Game
