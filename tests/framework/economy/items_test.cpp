/*
 * Checks how items, categories, collectibles and item groups are read from saved rows, and what an
 * item turns into when it is handed out. SaveRows puts JSON fragments into tables and the models
 * answer from them, so rows are saved before the model is first asked. The group test then joins
 * the group rows to the bag, whose order of items decides which one counts as in use. Refused
 * questions are checked by their answer and by the messages TakeLog returns.
 */
#include "framework/data/models/category_config_model.h"
#include "framework/economy/items/collectible_config_model.h"
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

using testing::ElementsAre;

class ItemsTest : public EconomyFixture {
 protected:
  template <class List>
  static std::vector<std::string> IdsOf(const List& rows) {
    std::vector<std::string> ids;
    for (const auto& row : rows) ids.push_back(row->id);
    return ids;
  }
};

TEST_F(ItemsTest, ListsFollowTheIndexAndThenTheTable) {
  // Row y has no index and still lands between two jars in the full list. It has no category
  // either, so the jars list leaves it out.
  SaveRows("item_config", {{"x", R"("index":2,"category":"jars")"}, {"y", R"("name":"an old row")"}});
  const auto& items = Get<ItemConfigModel>();
  EXPECT_THAT(IdsOf(items.GetAllItems()), ElementsAre("jar_small", "y", "jar_large", "x", "parcel"));
  EXPECT_THAT(IdsOf(items.GetItemsByCategory("jars")), ElementsAre("jar_small", "jar_large", "x"));
  EXPECT_EQ(items.GetItem("y")->quantity, 1);
  EXPECT_EQ(items.GetItem("none"), nullptr);
  EXPECT_EQ(items.GetAsset("parcel", "icon")->value, "gift_parcel");
  EXPECT_EQ(items.GetAssets("parcel", AssetType::Template).size(), 0u);

  SaveRows("category_config", {{"late", R"("index":5)"}, {"none", R"("name":"first")"}});
  EXPECT_THAT(IdsOf(Make<CategoryConfigModel>().GetAllCategories()), ElementsAre("parcels", "none", "jars", "late"));
  // The two ids differ in nothing but case and must stay two rows.
  SaveRows("collectible_config", {{"b", R"("name":"2")"}, {"B", R"("name":"1")"}});
  EXPECT_THAT(IdsOf(Make<CollectibleConfigModel>().GetAllCollectible()), ElementsAre("B", "b"));
}

TEST_F(ItemsTest, AnItemIsWorthWhatItsTypeSays) {
  const struct {
    ItemType type;
    const char* worth;
  } cases[] = {{ItemType::PackCost, "[GameElementData: Type=Currency, Key=soft, Value = 0]"},
               {ItemType::Currency, "[GameElementData: Type=Currency, Key=hard, Value = 7]"},
               {ItemType::Item, "[GameElementData: Type=Item, Key=it, Value = 7]"},
               {ItemType::Reward, "[GameElementData: Type=Item, Key=it, Value = 7]"}};
  for (const auto& row : cases) {
    ItemConfigData item;
    item.id = "it";
    item.quantity = 7;
    item.itemType = row.type;
    item.itemTypeKey = "hard";
    EXPECT_EQ(ItemConfigModel::ToGameElement(item)->ToString(), row.worth);
  }
}

TEST_F(ItemsTest, GroupsKnowWhatIsInUseAndWhatComesNext) {
  SaveRows("item_config", {{"a", R"("index":1)"}, {"b", R"("index":1)"}, {"c", R"("index":1)"}});
  SaveRows("item_group_config", {{"chain", R"("type":1,"items":["a","b","c"])"}, {"set", R"("items":["a"])"}});
  const auto& groups = Get<ItemGroupConfigModel>();
  const auto chain = *groups.GetGroup("chain"), set = *groups.GetGroup("set");
  // The last item and an item outside the chain get the same empty answer, so a caller can't tell
  // the two apart.
  EXPECT_EQ(groups.GetNextUpgradeItemId("a", chain), "b");
  EXPECT_EQ(groups.GetNextUpgradeItemId("c", chain), "");
  EXPECT_EQ(groups.GetNextUpgradeItemId("x", chain), "");

  auto& bag = Get<InventoryStateModel>();
  EXPECT_EQ(groups.GetUsedItemId(chain), "");
  // All three are in use at the end, and b was put to use last. The answer is still c, because it
  // entered the bag before b, and parcel is no member of the chain.
  for (const char* item : {"parcel", "c", "b"}) {
    bag.SetQuantity(item, 1);
    bag.SetItemInUse(item);
  }
  EXPECT_EQ(groups.GetUsedItemId(chain), "c") << "the first in the bag";

  // The three calls from here on log one message each, in this order. A group saved without a type
  // counts as a Pack.
  EXPECT_EQ(groups.GetUsedItemId(set), "");
  EXPECT_EQ(groups.GetPackCost(set), nullptr);
  EXPECT_EQ(groups.GetPackCost(chain), nullptr);
  EXPECT_THAT(TakeLog(), ElementsAre("Attempted to get next item upgrade for an item group of type: Pack",
                                     "Cannot find a pack cost item for item group with id set",
                                     "Attempted to get cost for an item group type that is not a pack: Upgrades"));
}

}  // namespace Quarvel
