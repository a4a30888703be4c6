/*
 * Follows the photos of a contest: those of rivals made by the photo factory, her own from which
 * one is chosen, and the portrait file that changes after a contest. The factory dresses an object
 * named lumo_temp, photographs it and adds the result to votePhotoTextureList, and the first two
 * tests look at that object while it still wears the outfit. Slot 0 of playerPhotoDict holds the
 * chosen shot.
 */
#include <gmock/gmock.h>

#include "engine/files/files.h"
#include "game/contest/contest_data.h"
#include "game/data/game_global_data.h"
#include "game/social/gld_leaderboard_unit.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

class ContestPhotoTest : public GameFixture {
 protected:
  ContestPhotoTest() : GameFixture(LumoSceneID::CoverPage) {}
};

TEST_F(ContestPhotoTest, EachShowsAnotherRivalAsInHerPortrait) {
  Enter(LumoSceneID::Contest);
  const auto contest = RezeZedi::LumoRoot::GetInstance<ContestData>();
  const auto& board = RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit();
  std::set<std::string> seen;
  std::vector<std::string> outfit;
  // The listener relies on its moment: the last entry of the list is the rival that lumo_temp is
  // still dressed as.
  contest->signalCreateFactoryPhotoProgress.AddListener(nullptr, [&](float) {
    const auto& rival = *board.GetRoleConfigData(contest->votePhotoTextureList.back().RoleId);
    const auto worn = world.Find("lumo_temp")->Get<RezeZedi::LumoRoleEntity>()->Dress()->GetAllDressIds();
    // She may wear more than the rival's list names, so the list only has to be contained.
    EXPECT_THAT(worn, testing::IsSupersetOf(rival.Wears)) << rival.NickName;
    EXPECT_NE(worn, outfit);
    seen.insert(rival.RoleId);
    outfit = worn;
  });
  constexpr int count = 10;
  contest->signalPhotoFactoryCreatePhoto.Dispatch(count, ContestPhotoFactoryType::Random, "");
  Wait(2);
  // The set drops repeats, so ten entries mean ten different rivals.
  EXPECT_EQ(seen.size(), count);
}

TEST_F(ContestPhotoTest, AskedForHerItShowsHerInHerOwnClothes) {
  Enter(LumoSceneID::DressupDesigner);
  Lumo().Dress()->AddDressItem({"dress_002_001", "girl_hair_004"});
  Enter(LumoSceneID::Contest);
  const auto contest = RezeZedi::LumoRoot::GetInstance<ContestData>();
  const auto taken = contest->votePhotoTextureList.size();
  // The count is the length the list should reach, not how many to add: with taken + 1 just one
  // photo is made.
  contest->signalPhotoFactoryCreatePhoto.Dispatch(static_cast<int>(taken) + 1, ContestPhotoFactoryType::MainRole,
                                                  "selfies_pose01");
  const auto roles = world.FindAll<RezeZedi::LumoRoleEntity>();
  const auto posing = std::ranges::find_if(roles, [](auto* role) { return role->GetObject().name == "lumo_temp"; });
  ASSERT_NE(posing, roles.end());
  // Checked before the wait, while the model still stands there for its photo.
  EXPECT_THAT((*posing)->Dress()->GetAllDressIds(),
              testing::UnorderedElementsAreArray(Lumo().Dress()->GetAllDressIds()));
  Wait(1);
  EXPECT_EQ(contest->votePhotoTextureList.size(), taken + 1);
}

TEST_F(ContestPhotoTest, ItCanBeChosenOnAPopUpToo) {
  Enter(LumoSceneID::Contest);
  auto& photos = RezeZedi::LumoRoot::GetInstance<ContestData>()->playerPhotoDict;
  for (int shot = 1; shot <= 3; ++shot) photos[shot] = std::make_shared<Engine::Texture>(2, 2);
  RezeZedi::LumoMainController::ShowPopup("GamePopups/SelectPhoto");
  Wait(1);
  // The pop-up opens with the second shot chosen, and slot 0 must already share its texture.
  EXPECT_EQ(photos[0], photos[2]);
  Play("tap btnSelectPhoto3\nexpect object Third/Chosen\nexpect no object Second/Chosen");
  EXPECT_EQ(photos[0], photos[3]);
}

TEST_F(ContestPhotoTest, HerPortraitHasTheHairOfThatDay) {
  const auto portrait = [] {
    return *Engine::Files::Read(
        GameGlobalData::GetTexturePersistentDataPath(GameGlobalData::CharacterAvatarImagePathForBig));
  };
  Enter(LumoSceneID::Map);
  const auto before = portrait();
  Lumo().Dress()->AddDressItem({"girl_hair_004"});
  Enter(LumoSceneID::Contest);
  Play(
      "tap Free\nwait 2\ntap btnBounsReady\nwait 3\ntap TakePhoto\nwait 1\ntap TakePhoto\nwait 1\ntap TakePhoto\n"
      "wait object btnSelectPhoto2\nwait 2\ntap btnSelectPhoto2\ntap btnSelectPhotoNext\nwait 2");
  EXPECT_NE(portrait(), before);
}

}  // namespace
}  // namespace Game
