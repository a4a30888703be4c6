/*
 * Plays taps and waits through the whole game and checks the page where films are shown, commented
 * on and posted. The tests put films straight into the record before the page is opened from the
 * map, then compare the objects on the screen with the film's comments, its flags and the total of
 * likes. The films have no content, so playing one ends almost at once and leaves lines in the log
 * that a test has to take.
 */
#include <gtest/gtest.h>

#include "engine/base/random.h"
#include "engine/draw/camera.h"
#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/state/lumo_root.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY::Video {
namespace {

using RezeZedi::LumoRoot;

/// Somebody who knows the game opens her page on the map.
class FeedPageTest : public GameFixture {
 protected:
  FeedPageTest() { Engine::Random::Shared().Seed(7); }

  // Films are stored oldest first, so the one just saved is at the back. The third number is four
  // times the sum of the others: 640 and 10 give 2600. With isPosted false the film counts as new,
  // and its likes are still to be handed out.
  std::shared_ptr<DIYVideoData> Add(int likes, int dislikes, bool isPosted) {
    films->SaveVideoData({}, nullptr, nullptr, {likes, dislikes, 4 * (likes + dislikes)});
    // Saving makes the film the current one. This is undone, so that the page opens without a
    // choice made beforehand.
    films->CurrVideoData = nullptr;
    auto film = films->VideoDatas.back();
    film->IsPosted = film->IsStatusShowed = isPosted;
    return film;
  }

  Inject<DIYVideoRecordData> films = LumoRoot::GetInstance<DIYVideoRecordData>();
};

TEST_F(FeedPageTest, AnEmptyOneTellsWhatToDoAndCloses) {
  Play(R"(
tap Films
wait 0.5
expect text Hint txt_feed_first
expect no object Film/Play
back
wait 0.5
expect no object Feed
tap Films
wait 0.5
tap Body/Close
tap 64,58
wait 0.5
expect no object Feed
)");
}

TEST_F(FeedPageTest, AFewWriteAfterANewFilmBelowWhoWroteBefore) {
  Add(100, 0, true);
  const auto film = Add(640, 10, false);
  film->CommentDatas.emplace_back().FollowerId = "follower_01";
  Play("tap Films\nwait 8");
  // Of a film with nothing in it.
  log.Take();
  const auto count = film->CommentDatas.size();
  // The comment put in by hand is counted too, so one to three were written within the eight
  // seconds.
  EXPECT_GE(count, 2u);
  EXPECT_LE(count, 4u);
  const auto& shown = world.Find("Feed/Body/Main/Comments/Rows")->Children();
  ASSERT_EQ(shown.size(), count);
  // Larger y is higher up, so the first child is the top row.
  EXPECT_GT(shown[0]->Position().y, shown[1]->Position().y);
  EXPECT_EQ(world.Find("Feed/Body/Main/Comments")->Get<Engine::ScrollView>()->Position().y, 1) << "hers is seen first";
  Play("tap SmallFilm\nwait 2\nexpect object Comments/Places");
  EXPECT_TRUE(films->CurrVideoData->CommentDatas.empty());
}

TEST_F(FeedPageTest, TheyWriteWhenNothingPlays) {
  const auto film = Add(640, 10, false);
  // A new film plays by itself when the page opens. The script lets that one come and go, then
  // starts it again by hand and looks while it is on.
  Play("tap Films\nwait object Film_World\nwait no object Film_World\nwait 0.3\ntap Film/Play\nwait 0.4");
  EXPECT_TRUE(film->CommentDatas.empty());
  Play("wait 8");
  // Of a film with nothing in it.
  log.Take();
  EXPECT_GE(film->CommentDatas.size(), 1u);
}

TEST_F(FeedPageTest, WhoeverLeavesItBeforeItIsThereDoesNotLoseTheMap) {
  // A posted film is left by Close and a new one by Post, hence the flag given to Add. The same
  // tap comes at once and again a second later, when the page has had time to appear.
  for (const std::string leave : {"tap Body/Close\n", "tap Post\n"}) {
    Add(100, 0, leave != "tap Post\n");
    Play("tap Films\n" + leave + "wait 1\n" + leave + "wait 1\nexpect no object Feed");
    EXPECT_TRUE(world.Find("Camera_Main")->Get<Engine::Camera>()->IsEnabled());
  }
}

TEST_F(FeedPageTest, AFollowersFilmShowsHer) {
  Add(100, 0, true);
  // Added last, so this is the film that the page shows first; SmallFilm then leads to the older
  // one, which has another owner.
  Add(200, 0, true)->OwnerId = "follower_12";
  Play("tap Films\nwait 0.5");
  const auto& owner = *world.Find("Feed/Body/Main/Owner")->Get<Engine::Text>();
  const auto& face = *world.Find("Feed/Body/Main/Face/Portrait")->Get<Engine::Image>();
  EXPECT_NE(owner.words.find("Dot"), std::string::npos) << owner.words;
  const auto hers = face.sprite;
  Play("tap SmallFilm\nwait 1");
  EXPECT_EQ(owner.words.find("Dot"), std::string::npos) << owner.words;
  EXPECT_NE(face.sprite, hers);
}

TEST_F(FeedPageTest, PeopleLookAtItAndWriteWhileItIsOpen) {
  const auto film = Add(1000, 160, true);
  Play("tap Films\nwait 220\nexpect no object Comments/Places\ntap Body/Close\nwait 0.5");
  EXPECT_EQ(film->CommentDatas.size(), 10u);
  EXPECT_EQ(film->ViewTime, -1) << "everybody has seen it";
}

TEST_F(FeedPageTest, ANewFilmBringsItsLikesOnceAndLetsNobodyBeStuck) {
  // The game ended before she saw the first one.
  Add(60, 0, false);
  // Both new films bring their likes together: 60 + 580 = 640, and the 10 dislikes take nothing
  // off. The same 640 is expected after playing, after posting and in the total, so no step may
  // add them a second time.
  const auto film = Add(580, 10, false);
  const auto total = [] {
    return LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().mainRoleRankData().Likes;
  };
  Play(R"(
tap Films
wait 0.5
expect no object Body/Close
wait 0.7
expect text Body/GoldCounter/Number "640"
# Two taps, and back before it has begun.
tap Film/Play
tap 529,208
back
wait 1
expect no object Film_UI
# There is nothing in it: it is over at once.
tap Film/Play
wait 0.5
expect no object Film/Play
wait 2
expect no object Film_UI
expect text Body/GoldCounter/Number "640"
# Posted while it is on its way to the screen.
tap Post
tap 529,208
wait 2
expect no object Feed
expect no object Film_UI
expect text Safe/GoldCounter/Number "640"
)");
  // Of a film with nothing in it.
  log.Take();
  EXPECT_TRUE(film->IsPosted);
  EXPECT_EQ(total(), 640);
}

}  // namespace
}  // namespace Game::DIY::Video
