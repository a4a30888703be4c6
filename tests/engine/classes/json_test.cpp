/*
 * Checks how described records are written to JSON and read back, and how enums are read from
 * names. Item gathers the member kinds the reader must handle, from an inherited id to maps with
 * enum keys and a link to another Item. Reading goes into an object that already exists: what the
 * text lacks stays as it was, and what is wrong is skipped and reported with the path to it. The
 * later tests depend on that, since they look at the error and at what was read despite it.
 */
#include <gtest/gtest.h>

#include "engine/classes/class_info.h"
#include "engine/classes/enum_names.h"
#include "engine/classes/json.h"
#include "engine/classes/nullable.h"

using namespace Engine;

namespace {

enum class Category { Dress = 1, Shoe = 5 };
BOOST_DESCRIBE_ENUM(Category, Dress, Shoe)

struct Price {
  int Value = 0;
  bool IsInfinity() const { return Value == 99; }
  // Passing false leaves Value alone, so reading "IsInfinity":false after a Value doesn't disturb
  // it.
  void SetIsInfinity(bool infinite) { Value = infinite ? 99 : Value; }
  BOOST_DESCRIBE_CLASS(Price, (), (Value, IsInfinity, SetIsInfinity), (), ())
};

struct Base {
  int64_t playerId = 0;
  BOOST_DESCRIBE_CLASS(Base, (), (playerId), (), ())
};

struct Item : Base {
  std::string m_Name = "none";
  float weight = 1.5f;
  Category category = Category::Dress;
  std::vector<std::string> tags{"a"};
  std::map<Category, std::vector<int>> counts;
  std::optional<std::string> note;
  std::optional<std::vector<int>> extras;
  std::shared_ptr<Item> next;
  glm::vec3 place{0};
  glm::vec4 colour{1};
  JsonText anything;
  Price price;

 private:
  // Described, but private: it is neither written out nor read, and a "secret" in the text counts
  // as unknown.
  int secret = 7;
  BOOST_DESCRIBE_CLASS(Item, (Base),
                       (m_Name, weight, category, tags, counts, note, extras, next, place, colour, anything, price), (),
                       (secret))
};

}  // namespace

TEST(Json, GoesThereAndBack) {
  // Written exactly as ToJson writes it, since the test compares the whole text. The id is 2^53 +
  // 1, which a double can't hold, so it fails if whole numbers pass through one. An enum is a
  // number as a value but a name as a map key.
  const std::string text =
      R"({"playerId":9007199254740993,"m_Name":"\"Grün\"\n","weight":12.1,"category":5,"tags":[],)"
      R"("counts":{"Shoe":[1,-2]},"note":"","extras":null,"next":null,"place":{"x":1.0,"y":0.5,"z":-3.0},)"
      R"("colour":{"r":1.0,"g":0.0,"b":0.25,"a":1.0},"anything":{"a":[1,{"b":null}],"c":"d"},)"
      R"("price":{"Value":99,"IsInfinity":true}})";
  Item item;
  EXPECT_EQ(FromJson(text, item).error, "");
  EXPECT_EQ(item.m_Name, "\"Grün\"\n");
  EXPECT_TRUE(item.note && item.note->empty()) << "empty differs from none";
  EXPECT_FALSE(item.extras);
  EXPECT_EQ(ToJson(item), text);

  Item copy;
  // The indented form must read back to the same record as the compact one.
  EXPECT_TRUE(FromJson(ToJson(item, true), copy));
  EXPECT_EQ(ToJson(copy), text);
}

TEST(Json, KeepsWhatIsMissingAndSkipsWhatIsUnknown) {
  Item item;
  item.next = std::make_shared<Item>();
  EXPECT_TRUE(
      FromJson(R"({"unknown":[{"m_Name":3}],"secret":1,"price":{"IsInfinity":true},"next":{"weight":2}})", item));
  EXPECT_EQ(item.m_Name, "none");
  EXPECT_EQ(item.tags.size(), 1u);
  EXPECT_EQ(item.price.Value, 99) << "members with a setter are written by the reader";
  EXPECT_EQ(item.next->weight, 2);
  // Empty text counts as success and changes nothing.
  EXPECT_TRUE(FromJson("", item));
  EXPECT_EQ(ToJson(std::vector<int>{}), "[]");
  EXPECT_EQ(ToJson(Price{}, true), "{\n  \"Value\": 0,\n  \"IsInfinity\": false\n}");
}

TEST(Json, LeavesMissingRecordsOutOfLists) {
  std::vector<std::shared_ptr<Price>> shared;
  // A null among records is dropped, whether the list holds them by pointer or by value. In a list
  // of strings it still takes a place, so [null, "a"] gives two.
  EXPECT_TRUE(FromJson(R"([null, {"Value":1}, null, {"Value":2}, null])", shared));
  EXPECT_EQ(ToJson(shared), R"([{"Value":1,"IsInfinity":false},{"Value":2,"IsInfinity":false}])");
  std::vector<Price> own;
  EXPECT_TRUE(FromJson("[null]", own));
  EXPECT_TRUE(own.empty());
  std::vector<std::string> words;
  EXPECT_TRUE(FromJson(R"([null, "a"])", words));
  EXPECT_EQ(words.size(), 2u);
}

TEST(Json, NamesTheMemberThatIsWrong) {
  // The path joins members with dots and list places with brackets, counted from 0. An Item that
  // doesn't have a single known member in its record's text is an error, unlike one unknown name
  // among known ones. 4000000000 fails because it is above the int limit of 2147483647.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"weight":"heavy"})", "weight: text can't be its value"},
      {R"({"category":"Shoe"})", "category: text can't be its value"},
      {R"({"next":{"next":{"tags":["a",4]}}})", "next.next.tags[1]: a number can't be its value"},
      {R"({"counts":{"Shoe":[1,2.5]}})", "counts.Shoe[1]: a number with a fraction can't be its value"},
      {R"({"counts":{"Hat":[]}})", "counts: \"Hat\" is no key of this map"},
      {R"({"price":{"Value":4000000000}})", "price.Value: a number can't be its value"},
      {R"({"price":[]})", "price: a list can't be its value"},
      {R"({"place":{"x":null}})", "place: null can't be its value"},
      {R"({"tags":null})", "tags: null can't be its value"},
      {R"({"counts":{"Shoe":null}})", "counts.Shoe: null can't be its value"},
      {R"({"next":{"price":null}})", "next.price: null can't be its value"},
      {R"({"next":{"price":{"Cost":5}}})", "next.price: it has no member of this record"},
      {R"({"place":{"size":5}})", "place: it has no member of this record"},
      {R"([])", "the text: a list can't be its value"},
  };
  for (auto& [text, error] : cases) {
    // A fresh Item for each case, so that nothing read before can hide an error.
    Item item;
    EXPECT_EQ(FromJson(text, item).error, error) << text;
  }
  Item item;
  // Text that isn't JSON at all is reported by line instead of by member.
  EXPECT_NE(FromJson("{\"weight\":1,\n\"tags\":[}", item).error.find("line 2"), std::string::npos);
}

TEST(Json, SomeListsAndRecordsMayComeAsNull) {
  // A plain list refuses null, as the cases above show; Nullable takes it and becomes empty,
  // dropping the 1 and 2 it held.
  Nullable<std::vector<int>> numbers({1, 2});
  EXPECT_TRUE(FromJson("null", numbers));
  EXPECT_EQ(ToJson(numbers), "[]");
  EXPECT_TRUE(FromJson("[3]", numbers));
  EXPECT_EQ(numbers, std::vector{3});
}

TEST(Json, ReadsAllThatIsRight) {
  Item item;
  // One wrong value costs only itself. The list ["a",4,"b"] keeps two entries, the key "Hat" goes
  // while "Shoe" keeps 1 and 3, and z is read although y before it failed.
  EXPECT_FALSE(FromJson(R"({"m_Name":5,"weight":"heavy","category":[1,{"category":2}],"tags":["a",4,"b"],"next":7,)"
                        R"("counts":{"Hat":[1],"Shoe":[1,{},3]},"note":[],"place":{"x":1,"y":"up","z":3},)"
                        R"("price":{"Value":"much","IsInfinity":true},"playerId":12})",
                        item));
  EXPECT_EQ(item.m_Name, "none");
  EXPECT_EQ(item.playerId, 12);
  EXPECT_EQ(ToJson(item.tags), R"(["a","b"])");
  EXPECT_EQ(ToJson(item.counts), R"({"Shoe":[1,3]})");
  EXPECT_FALSE(item.next || item.note);
  EXPECT_EQ(item.place.z, 3);
  // Value couldn't be read, but the setter behind IsInfinity still ran and made it 99.
  EXPECT_TRUE(item.price.IsInfinity());

  std::vector<std::shared_ptr<Price>> prices;
  EXPECT_FALSE(FromJson(R"([{"Value":1},{"Cost":5},{"Value":2}])", prices));
  // The record with only "Cost" has no known member, so it is left out of the list and the call
  // reports failure.
  EXPECT_EQ(prices.size(), 2u);
}

TEST(EnumNames, ReadFlagsFromAList) {
  EXPECT_EQ(EnumFrom<Category>("Shoe"), Category::Shoe);
  EXPECT_EQ(EnumFrom<Category>("shoe"), std::nullopt);
  EXPECT_EQ(NameOf(Category::Dress), "Dress");
  // Names and plain numbers may be mixed, and spaces around them don't matter: 1 | 2 | 5 is 7. An
  // empty entry, as after a trailing comma, makes the whole list invalid.
  EXPECT_EQ(static_cast<int>(*FlagsFrom<Category>("Dress , 2,Shoe")), 7);
  EXPECT_EQ(FlagsFrom<Category>("Dress, "), std::nullopt);
}
