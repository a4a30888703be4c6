#include <gmock/gmock.h>

#include "game/contest/contest_photo_factory_view.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

class ContestPhotoTest : public CoverFixture {
 protected:
  ContestPhotoTest() : CoverFixture("UITemplates/GoldCounter") {}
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

}  // namespace
}  // namespace Game
