#include <gmock/gmock.h>

#include "game/contest/contest_photo_factory_view.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

class ContestPhotoTest : public GameFixture {
 protected:
  ContestPhotoTest() : GameFixture(LumoSceneID::CoverPage) {}
};

TEST_F(ContestPhotoTest, TheOthersNeverWearWhatTheLastOneWore) {
  const auto roles = RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoRoleControl>();
  auto& dress = *roles->CreateTempRole("lumo", "lumo_temp", nullptr)->Dress();
  std::set<std::string> seen;
  for (int photo = 0; photo < 50; ++photo) {
    ContestPhotoFactoryView::DressAnew(dress);
    const auto accessories = dress.GetDressItemsByCategory("accessories");
    EXPECT_LE(accessories.size(), 1u);
    for (auto* item : accessories) seen.insert(item->ItemHolder->id);
  }
  EXPECT_GT(seen.size(), 3u) << "but some wear something";
}

TEST_F(ContestPhotoTest, AskedForHerItShowsHerInHerOwnClothes) {
  Enter(LumoSceneID::DressupDesigner);
  Lumo().Dress()->AddDressItem({"dress_002_001", "girl_hair_004"});
  Enter(LumoSceneID::Contest);
  const auto contest = RezeZedi::LumoRoot::GetInstance<ContestData>();
  const auto taken = contest->votePhotoTextureList.size();
  contest->signalPhotoFactoryCreatePhoto.Dispatch(static_cast<int>(taken) + 1, ContestPhotoFactoryType::MainRole,
                                                  "selfies_pose01");
  const auto roles = world.FindAll<RezeZedi::LumoRoleEntity>();
  const auto posing = std::ranges::find_if(roles, [](auto* role) { return role->GetObject().name == "lumo_temp"; });
  ASSERT_NE(posing, roles.end());
  EXPECT_THAT((*posing)->Dress()->GetAllDressIds(), testing::UnorderedElementsAreArray(Lumo().Dress()->GetAllDressIds()));
  Wait(1);
  EXPECT_EQ(contest->votePhotoTextureList.size(), taken + 1);
}

}  // namespace
}  // namespace Game
