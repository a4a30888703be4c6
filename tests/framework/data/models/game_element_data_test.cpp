/*
 * Checks the arithmetic of game elements, which refuses a bad change and logs it, and the property
 * lists, which add a property when it is first asked for. Both work on plain values in memory,
 * without a database.
 */
#include "framework/data/models/game_element_data.h"

#include <gmock/gmock.h>

#include "framework/data/models/generic_property_data.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using Type = GameElementType;

class GameElementDataTest : public WorldFixture {};

TEST_F(GameElementDataTest, TakesNoMoreThanThereIs) {
  GameElementData gold{Type::Currency, "gold", 10};
  gold += {Type::Currency, "gold", 2};
  gold -= {Type::Currency, "gold", 5};
  EXPECT_EQ(gold.value, 7);
  // Taking 8 from 7 is refused outright and not cut down to 0. The negative amount and the other
  // type are refused too, so 7 stays, with one log line for each.
  gold -= {Type::Currency, "gold", 8};
  gold += {Type::Currency, "gold", -3};
  gold += {Type::Item, "gold", 3};
  EXPECT_EQ(gold.value, 7);
  EXPECT_THAT(TakeLog(), ElementsAre("Not enough gold of type Currency", "Value cannot be negative",
                                     "Tried to modify GameElementData of different types."));
}

TEST_F(GameElementDataTest, PropertiesAppearWhenTheyAreAskedFor) {
  using Properties = GenericPropertyListExtensions;
  GenericPropertyList list;
  EXPECT_FALSE(Properties::GetBoolProperty(list, "loud"));
  EXPECT_EQ(list[0]->ToString(), "[GenericPropertyData: Id=loud, Type=Bool, Value=False]");
  Properties::SetProperty(list, "loud", true);
  EXPECT_TRUE(Properties::GetBoolProperty(list, "loud"));
  Properties::SetProperty(list, "size", PropertyType::String, "1.5");
  EXPECT_FLOAT_EQ(Properties::GetFloatProperty(list, "size"), 1.5f);
  // Asking is enough to add "count" with the value 0. With loud, size and icon that makes 4
  // entries, as setting "loud" again changed the one it had.
  EXPECT_FLOAT_EQ(Properties::GetIntProperty(list, "count"), 0);
  EXPECT_EQ(Properties::GetImageProperty(list, "icon"), "");
  EXPECT_EQ(list.back()->type, PropertyType::String);
  EXPECT_EQ(list.size(), 4u);
}

}  // namespace Quarvel
