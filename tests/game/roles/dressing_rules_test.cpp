/*
 * Tries the rules by which clothes replace and uncover each other, on the real catalogue but
 * without a role or a scene to show them. A change is first prepared as two lists, what to detach
 * and what to attach, and then carried out on the dress data. That data also remembers earlier
 * pieces, so the order in which things were put on decides what comes back. The cover layers of
 * the worn pieces tell whether she is decent.
 */
#include <gmock/gmock.h>

#include "engine/files/content_files.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "game/roles/dress/lumo_role_dress_data.h"
#include "tests/engine/world_fixture.h"

namespace RezeZedi {
namespace {

using Game::LumoDressCoverLayer;
using testing::UnorderedElementsAre;

/// The game's own catalogue, and somebody who wears her basic pieces.
class DressingRulesTest : public WorldFixture {
 protected:
  DressingRulesTest() {
    // Static, so the folder is mounted once for the whole run, while the result is checked again
    // in each test.
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(mounted);
    const auto file = Engine::Resources::Load<Engine::TextFile>("asset_config/config_asset_global");
    EXPECT_TRUE(Engine::FromJson(file->text, catalogue));
    catalogue.LoadAsset();
    // Comes after loading, because the links run from the catalogue down to the loaded items.
    catalogue.LinkParent(nullptr);
    basics = catalogue.GetRoleHolder("lumo")->basicItemIds;
    data.emplace(catalogue, basics);
    Wear(basics);
  }

  void Wear(const std::vector<std::string>& ids) { Apply(data->PrepareAddDressItems(ids)); }
  void TakeOff(const std::vector<std::string>& ids) { Apply(data->PrepareRemoveDressItems(ids)); }
  // Pieces to detach go first, so that the replaced ones are gone before the new ones are added.
  void Apply(const LumoRoleDressData::Change& change) {
    for (auto* item : change.detach) data->RemoveDress(*item);
    for (auto* item : change.attach) data->AddDress(*item);
  }
  /// All but head, body and hair.
  std::vector<std::string> Clothes() const {
    std::vector<std::string> ids;
    for (auto* item : data->Worn())
      if (item->CategoryId() != "figure" && item->CategoryId() != "hair") ids.push_back(item->id);
    return ids;
  }
  void ExpectDecent(const std::string& after) const {
    int covered = 0;
    for (auto* item : data->Worn()) {
      // Compares the piece with the layers of those before it. Its own layer is added afterwards,
      // or it would conflict with itself.
      EXPECT_FALSE(item->IsCoverLayerConflicted(static_cast<LumoDressCoverLayer>(covered)))
          << item->id << " is worn over something else after " << after;
      covered |= static_cast<int>(item->CoverLayer());
    }
    for (auto layer :
         {LumoDressCoverLayer::Head_Skin, LumoDressCoverLayer::Body, LumoDressCoverLayer::Head_Hair,
          LumoDressCoverLayer::Top_Coat, LumoDressCoverLayer::Bottom_Pants, LumoDressCoverLayer::Bottom_Shoes})
      EXPECT_TRUE(covered & static_cast<int>(layer)) << static_cast<int>(layer) << " is bare after " << after;
  }

  // Declared before the data, which works with its items, and so destroyed after it.
  LumoAssetConfigHolder catalogue;
  std::vector<std::string> basics;
  std::optional<LumoRoleDressData> data;
};

TEST_F(DressingRulesTest, WhatWasWornBeforeComesBack) {
  Wear({"top_003_002", "bottom_001_001"});
  // The steps build on each other, so their order matters. The top in the second step pushes out
  // the dress, which leaves the legs bare, and the trousers hidden by the dress return. Taking
  // that top off brings back the one from before the dress.
  struct {
    const char* what;
    std::vector<std::string> on, off, worn;
  } const steps[] = {
      {"a dress takes the place of both", {"dress_007_001"}, {}, {"dress_007_001"}},
      {"a top brings the trousers back", {"top_005_002"}, {}, {"top_005_002", "bottom_001_001"}},
      {"the top before it returns", {}, {"top_005_002"}, {"top_003_002", "bottom_001_001"}},
      {"a hat goes with everything", {"hat_sun"}, {}, {"top_003_002", "bottom_001_001", "hat_sun"}},
      {"and leaves nothing behind", {}, {"hat_sun"}, {"top_003_002", "bottom_001_001"}},
      {"of two tops the later is worn", {"top_005_002", "top_006_003"}, {}, {"top_006_003", "bottom_001_001"}},
      {"but not when she wears it already", {"dress_007_001", "top_006_003"}, {}, {"dress_007_001"}},
  };
  for (auto& step : steps) {
    Wear(step.on);
    TakeOff(step.off);
    auto worn = step.worn;
    // The basic shoes stay on through all the steps, so they are added here and not in the table.
    worn.push_back("shoes_001_001");
    EXPECT_THAT(Clothes(), testing::UnorderedElementsAreArray(worn)) << step.what;
  }
}

TEST_F(DressingRulesTest, SheIsDecentInAnyTwoPiecesOfTheCatalogue) {
  std::vector<std::string> all;
  for (auto& category : catalogue.categoryConfigHolders)
    for (auto& item : category->AssetEntity->itemHolders)
      if (item->id != "player") all.push_back(item->id);
  // An empty or half loaded catalogue would let the loops below pass without testing much.
  ASSERT_GT(all.size(), 90u);
  for (auto& first : all)
    for (auto& second : all) {
      // Nothing is reset between pairs, so the remembered pieces pile up and the rules are tried
      // with a long past as well.
      Wear({first});
      Wear({second});
      EXPECT_TRUE(data->ItemIsDressed(second)) << second << " over " << first;
      ExpectDecent(first + ", " + second);
      TakeOff({second});
      ExpectDecent("taking off " + second);
    }
}

TEST_F(DressingRulesTest, CoverLayersAreNamesOrNumbers) {
  LumoDressCategoryHolder category;
  category.coverLayerId = "Body";
  LumoDressItemHolder item;
  struct {
    const char* text;
    // Names joined by a comma give one combined number, and capitals count. The last two rows both
    // end at 16640 under a category set to Body, but only the misspelt name is logged.
    int layer;
  } const cases[] = {{"Head_Hair, Head_Hat", 48}, {"Spa_Hat", 48}, {"48", 48}, {"", 16640}, {"head_hair", 16640}};
  category.LinkParent(nullptr);
  for (auto& [text, layer] : cases) {
    item.coverLayerId = text;
    item.LinkParent(&category);
    EXPECT_EQ(static_cast<int>(item.CoverLayer()), layer) << text;
  }
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("head_hair")));
}

}  // namespace
}  // namespace RezeZedi
