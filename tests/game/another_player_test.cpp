/*
 * Lets two players share one phone and checks that each finds her own things again. SignIn
 * switches the players by id, Settle gives the one signed in a hat, a look, likes and a filter,
 * and ExpectAllOf checks these along with the absence of the other's hat. The first test repeats
 * the switch in eight scenes and checks after a change of scene; the second follows the likes of a
 * film that one player saved and the other must not receive.
 */
#include <gmock/gmock.h>

#include "framework/net/server_merge.h"
#include "game/contest/contest_data.h"
#include "game/data/game_record_state_model.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "shell/buttons/button_signals.h"
#include "shell/control/lumo_main_controller.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoRoot;
using testing::Contains;
using testing::Not;

/// What a player finds again by which she knows that all is hers.
struct Belongings {
  std::string hat;
  GameRoleID look;
  int likes, filter;
  // Not set by Settle but expected from look, as the name of the eyeball's texture.
  std::string eyes;
};

/// Two who know their way share a phone, and sign in whenever they like.
class AnotherPlayerTest : public GameFixture {
 protected:
  void SignIn(const std::string& next) {
    // Hands over the old id and keeps the new one in player. The flags below are set after the
    // switch, so they belong to the one now signed in.
    EXPECT_TRUE(LumoRoot::GetInstance<Quarvel::ServerMerge>()->SwitchPlayer(std::exchange(player, next), next));
    record->SetIsIntroFinished(true);
    record->SetIsFTUEFinished(true);
    record->SetIsRegisterNotifications(true);
    record->SetIsGameShowedRateUs(true);
  }
  static std::string Eyes() {
    return Lumo().Body()->GetRenderer(LumoRoleRendererID::EyeBall)->materials[0]->MainTexture()->name;
  }
  static GLD::GLDLeaderboardUnit& Ranking() { return LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit(); }

  void Settle(const Belongings& hers) {
    Lumo().Dress()->AddDressItem({hers.hat});
    LumoRoot::GetInstance<GameRoleStateModel>()->ChooseRole(hers.look);
    Ranking().CommitMainRoleLikes(hers.likes, true);
    auto contest = LumoRoot::GetInstance<ContestData>();
    contest->contestSaveData.VIPFilterType = hers.filter;
    contest->OnSave();
  }
  void ExpectAllOf(const Belongings& hers, const Belongings& others) {
    EXPECT_TRUE(Lumo().Dress()->ItemIsDressed(hers.hat));
    EXPECT_FALSE(Lumo().Dress()->ItemIsDressed(others.hat));
    EXPECT_EQ(Eyes(), hers.eyes);
    EXPECT_EQ(Ranking().mainRoleRankData().Likes, hers.likes);
    EXPECT_GT(Ranking().RankRoleTotalCount(), 1);
    EXPECT_EQ(LumoRoot::GetInstance<ContestData>()->contestSaveData.VIPFilterType, hers.filter);
  }

  std::string player = "1";
};

TEST_F(AnotherPlayerTest, FindsHerOwnInEveryScene) {
  const Belongings first{"hat_sun", GameRoleID::Ava, 3000, 5, "art/texture/eyecolor/eyecolor_002.jpg"},
      second{"hat_crown", GameRoleID::Lumo, 20, 7, "art/texture/eyecolor/eyecolor_001.jpg"};
  SignIn("1");
  Settle(first);
  SignIn("2");
  EXPECT_GT(Ranking().RankRoleTotalCount(), 1) << "nobody to compare with";
  // Player 2 has chosen nothing yet and must not inherit the hat.
  EXPECT_FALSE(Lumo().Dress()->ItemIsDressed(first.hat));
  Settle(second);
  Enter(LumoSceneID::Map);
  ExpectAllOf(second, first);
  for (const auto scene : {LumoSceneID::Map, LumoSceneID::DIY, LumoSceneID::DressupDesigner, LumoSceneID::Makeup,
                           LumoSceneID::Hairsalon, LumoSceneID::Contest, LumoSceneID::CoverPage, LumoSceneID::Intro}) {
    SCOPED_TRACE(static_cast<int>(scene));
    // Player 2 is signed in when the loop begins, so each pass, here and in the next scene,
    // changes to the other player.
    for (const auto& [name, hers, others] : {std::tuple("1", first, second), {"2", second, first}}) {
      SCOPED_TRACE(name);
      Enter(scene);
      SignIn(name);
      // Whatever she does in what is left of this scene is done to her own.
      auto& shoes = player == "1" ? "shoes_003_004" : "shoes_005_002";
      Lumo().Dress()->AddDressItem({shoes});
      // A commit of 0 must leave the likes as Settle made them, 3000 or 20.
      Ranking().CommitMainRoleLikes(0, true);
      Wait(1);
      EXPECT_THAT(log.Take(), testing::IsEmpty());
      // The checks come after a room has been entered anew, so they show what was kept beyond the
      // scene where she signed in.
      Enter(LumoSceneID::DressupDesigner);
      ExpectAllOf(hers, others);
      EXPECT_TRUE(Lumo().Dress()->ItemIsDressed(shoes));
    }
  }
}

TEST_F(AnotherPlayerTest, FindsNoLikesOfFilmsThatSheDidNotMake) {
  const auto films = LumoRoot::GetInstance<DIY::Video::DIYVideoRecordData>();
  const auto likes = [] { return Ranking().mainRoleRankData().Likes; };
  SignIn("1");
  const int before = likes();
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 300}));
  // The game ends before she sees it.
  films->CurrVideoData = nullptr;
  SignIn("2");
  const int others = likes();
  Enter(LumoSceneID::Map);
  LumoRoot::GetInstance<RezeZedi::LumoUIButtonTriggerClickSignal>()->Dispatch(LumoUIButtonID::Map_Btn_Video);
  Wait(2);
  // Opening the films on the map must not bring player 2 the 300 likes; player 1 has them once she
  // signs in again.
  EXPECT_EQ(likes(), others);
  SignIn("1");
  EXPECT_EQ(likes(), before + 300);
  log.Take();
}

}  // namespace
}  // namespace Game
