/*
 * Dresses a temporary role that stands beside the current one and checks what she wears, what of
 * it can be seen and how her hair gets its texture back. The fixture creates that role for each
 * test, so outfits don't carry over from one test to the next. Wearing and showing are separate
 * states here: hiding acts on the renderers' objects, while the list of worn ids stays as it was.
 */
#include <gmock/gmock.h>

#include "game/roles/catalogue/lumo_dress_cover_layer.h"
#include "game/roles/catalogue/lumo_role_dress_holder.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_dress.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/hair_color_data.h"
#include "tests/game/game_fixture.h"

namespace RezeZedi {
namespace {

using testing::Contains;

/// Somebody to be styled, beside the heroine.
class StylingTest : public Game::GameFixture {
 protected:
  StylingTest() : GameFixture(Game::LumoSceneID::CoverPage) {}

  // Must stay above dress, whose initializer calls it: members are initialized in the order of
  // their declaration.
  Inject<LumoRoleControl> roles = LumoRoot::GetInstance<LumoRoleControl>();
  LumoRoleDress& dress = *roles->CreateTempRole("lumo", "lumo_temp", nullptr)->Dress();
};

TEST_F(StylingTest, AnyoneTakesARandomSuit) {
  const auto hers = roles->CurRole->Dress()->GetAllDressIds();
  std::set<std::vector<std::string>> suits;
  for (int i = 0; i < 20; ++i) {
    const auto suit = IdsOf(dress.DressHolder()->GetRandomSuitItemHolders(false));
    // Asked before dressing, because the last-one-wins check is made just for a suit whose last
    // item wasn't on her yet.
    const bool isNew = !dress.ItemIsDressed(suit.back());
    // The callback has to run before AddDressItem returns, since the sets are checked straight
    // after it.
    ModelSets told;
    dress.AddDressItem(suit, [&](const ModelSets& sets) { told = sets; });
    ASSERT_FALSE(told.empty());
    for (auto* set : told) EXPECT_FALSE(set->ItemRenderers.empty()) << set->ItemHolder->id;
    EXPECT_TRUE(!isNew || dress.ItemIsDressed(suit.back())) << "of what excludes each other the last is worn";
    suits.insert(dress.GetAllDressIds());
  }
  // Equal outfits fall together in the set, so at least 16 of the 20 rounds must end in a
  // different one.
  EXPECT_GT(suits.size(), 15u);
  EXPECT_EQ(roles->CurRole->Dress()->GetAllDressIds(), hers);
}

TEST_F(StylingTest, WhatIsWornCanBeOutOfSight) {
  dress.AddDressItem({"hat_sun"});
  const auto isSeen = [this](const char* item) {
    return dress.GetDressItem(item)->ItemRenderers[0]->GetObject().IsActive();
  };
  dress.SetDressItemsActiveByCategory("hair", false);
  dress.SetDressItemsActiveByCoverLayer(Game::LumoDressCoverLayer::Spa_Hat, false);
  EXPECT_FALSE(isSeen("girl_hair_000"));
  EXPECT_FALSE(isSeen("hat_sun"));
  EXPECT_TRUE(isSeen("head"));
  // Showing the category again must not undo the hiding by cover layer, so the hat stays out of
  // sight.
  dress.SetDressItemsActiveByCategory("hair", true);
  EXPECT_TRUE(isSeen("girl_hair_000"));
  EXPECT_FALSE(isSeen("hat_sun"));
  EXPECT_THAT(dress.GetAllDressIds(), Contains("hat_sun"));
}

TEST_F(StylingTest, PaintedHairGrowsBack) {
  auto& look = dress.GetDressItemsByCategory("hair")[0]->ItemRenderers[0]->OwnMaterial();
  const auto grown = look.MainTexture();
  // The replacement has the same size, so the pixels alone tell whether the first texture is back.
  look.SetMainTexture(std::make_shared<Engine::Texture>(grown->Width(), grown->Height()));
  Game::HairColorData::SetHairMaterial(dress.Owner(), 1);
  EXPECT_EQ(look.MainTexture()->Pixels(), grown->Pixels());
}

}  // namespace
}  // namespace RezeZedi
