/*
 * Checks the JSON tree of elements, objects and arrays: reading and writing text, looking up,
 * converting, merging and removing. Two rules run through the cases. Looking up what is missing
 * gives a null element, and errors come only from some conversions of it; a parsed element gives
 * back its source text until something in it changes, after which the text is written anew in one
 * fixed form.
 */
#include "framework/config/data_element.h"

#include <gtest/gtest.h>

#include "engine/world/world.h"

namespace Quarvel::Data {

TEST(DataElement, LooksUpWhatIsMissingWithoutFailing) {
  const auto settings = DataElement::Parse(R"({"port": 28777, "name": null, "on": true})");
  const auto missing = settings["ip"]["deeper"][3];
  EXPECT_TRUE(missing.IsNull());
  EXPECT_EQ(missing.Count(), 0);
  EXPECT_EQ(missing.ToText(), "");
  EXPECT_EQ(missing.ToInt(), 0);
  // The null element converts to 0 and to empty text, but it has no truth value to give.
  EXPECT_THROW(missing.ToBool(), ConversionError);

  EXPECT_TRUE(settings.ContainsKey("name"));
  EXPECT_FALSE(settings["name"].IsNull()) << "an empty slot is not the null element";
  EXPECT_FALSE(settings["name"].ToBool());
  EXPECT_EQ(settings["port"].ToInt(), 28777);
  EXPECT_EQ(settings["on"].ToText(), "True");
}

TEST(DataElement, WritesWhatItRead) {
  // A null in the second column means that the text must be refused. The first row shows two rules
  // of reading: a repeated key keeps its first place but takes the last value, so "a" is 3 and
  // still stands before "b", and a null inside an array is dropped. A null under a key stays, as
  // the third row shows.
  struct {
    const char *read, *written;
  } const cases[] = {
      {R"({"a":1,"b":[1,null,2],"a":3})", R"({"a": 3, "b": [1, 2]})"},
      {"{'it''s'", nullptr},
      {R"({'q"': 'it\'s' /* why */, "n": null} // end)", R"({"q\"": "it's", "n": null})"},
      {"[\"two\nlines\", \"\\u0001\\t\", \"\\u00e9\\ud83d\\ude00\"]", R"(["two\nlines", "\u0001\t", "é😀"])"},
      {"[0.1, 1e20, -2.50, 0.00001, 0.0000012, 18446744073709551615, -7]",
       "[0.1, 1E+20, -2.5, 1E-05, 1.2E-06, 18446744073709551615, -7]"},
      {"[1234567890123456789012345678901234]", "[1234567890123456789012345678901234]"},
      {"[12345678901234567890123456789012345]", nullptr},
      {"[[], {}, false]", "[[], {}, false]"},
      {"", nullptr},
      {"null", nullptr},
      {"{\"a\": 1", nullptr},
      {"[1, 2", nullptr},
      {"[1 2]", nullptr},
      {"{\"a\": \"b", nullptr},
      {"[1e999]", nullptr},
      {"[\"\\u12\"]", nullptr},
      {"/* never ends", nullptr},
  };
  for (const auto& row : cases) {
    if (!row.written) {
      EXPECT_THROW(DataElement::Parse(row.read), ParseError) << row.read;
      continue;
    }
    const auto parsed = DataElement::Parse(row.read);
    EXPECT_EQ(parsed.ToText(), row.read) << "unchanged, it is its own text";
    // Putting the element into a new array forces it to be written anew, because the array has no
    // source text of its own.
    EXPECT_EQ(DataArray{parsed}.ToText(), fmt::format("[{}]", row.written));
  }
  // The brackets are never closed, so this is an error at any depth; with 100000 levels it also
  // has to be found before the nesting uses up the stack.
  EXPECT_THROW(DataElement::Parse(std::string(100000, '[')), ParseError);
}

TEST(DataElement, ForgetsItsSourceTextWithAnyChangeBelow) {
  const auto document = DataElement::Parse(R"({"a":{"b":1}})");
  // The lookup gives the element in the tree and not a copy, and the change has to reach the
  // document above it, which would otherwise still return its old source text.
  document["a"].Set("b", 2);
  EXPECT_EQ(document.ToText(), R"({"a": {"b": 2}})");
}

TEST(DataElement, MergesOnlyKeysThatAreMissing) {
  DataObject local{{"o", DataObject{{"a", 1}}}, {"c", 3}};
  // Merging is shallow: "o" exists already, so its missing "b" is not added, while the new key "a"
  // goes to the end. Merging an array into an object changes nothing.
  local.Merge(DataObject{{"a", 0}, {"o", DataObject{{"b", 1}}}});
  local.Merge(DataArray{1});
  EXPECT_EQ(local.ToText(), R"({"o": {"a": 1}, "c": 3, "a": 0})");
}

TEST(DataElement, ConvertsWithoutTheMachinesLanguage) {
  EXPECT_FLOAT_EQ(DataElement("1.5").ToFloat(), 1.5f);
  EXPECT_THROW(DataElement("1,5").ToFloat(), ConversionError);
  EXPECT_THROW(DataElement("12x").ToInt(), ConversionError);
  EXPECT_EQ(DataElement(" 12 ").ToInt(), 12);
  // A number too large for 32 bits is cut to the largest value and does not wrap around.
  EXPECT_EQ(DataElement(5000000000).ToInt(), INT32_MAX);
  EXPECT_EQ(DataElement(5000000000).ToLong(), 5000000000);
  EXPECT_TRUE(DataElement("TRUE").ToBool());
  EXPECT_TRUE(DataElement(0.5f).ToBool());
  EXPECT_EQ(DataElement(0.1f).ToText(), "0.1");
}

TEST(DataElement, KeepsEachDigitOfADecimal) {
  const std::pair<DataElement, const char*> rows[] = {{*Decimal::Parse("-12.50"), "-12.50"},
                                                      {"007.5", "7.5"},
                                                      {true, "1"},
                                                      {DataElement(), "0"},
                                                      {0.1f, "0.1"},
                                                      {1e20, "100000000000000000000"},
                                                      {1e-20, "0.00000000000000000001"},
                                                      {7, "7"}};
  for (auto& [element, text] : rows) EXPECT_EQ(element.ToDecimal().ToText(), text);
  // A decimal needs digits on both sides of its point, and a value as large as 1e40 is refused
  // instead of being rounded.
  for (const DataElement& none : {DataElement("1."), DataElement(".5"), DataElement("-"), DataElement("1.2.3"),
                                  DataElement(1e40), DataElement(DataObject())})
    EXPECT_THROW(none.ToDecimal(), ConversionError) << none.ToText();
  const DataElement price = *Decimal::Parse("9007199254740993");
  EXPECT_EQ(price.ToLong(), 9007199254740993);
  EXPECT_EQ(price.ToDouble(), 9007199254740992);
  EXPECT_EQ(DataArray{price}.ToText(), "[9007199254740993]");
}

TEST(DataElement, HoldsDatesAndAddresses) {
  Engine::World world;
  // The clock's zone differs from the offset of -5 hours below, so that offset can only come from
  // the value itself.
  world.clock.SetZoneOffset(std::chrono::hours(9));
  const auto day = Engine::DateTime::Of(2027, 1, 4, 12);
  const DateTimeWithOffset inLima{day, Engine::TimeSpan::Hours(-5)};
  const Identifier number{0x6f9619ff8b86d011, 0xb42d00c04fc964ff};
  const DataObject event{{"begins", day},
                         {"lasts", Engine::TimeSpan::Hours(36)},
                         {"at", Uri{"https://lumo.example/a"}},
                         {"seen", inLima},
                         {"number", number}};
  // The same checks run on the values as they were put in and on those read back from text, where
  // dates, spans and identifiers have to be recognised in strings. 36 hours are written as one day
  // and 12 hours, "1.12:00:00".
  for (const DataElement& read : {DataElement(event), DataElement::Parse(event.ToText())}) {
    EXPECT_EQ(read["begins"].ToDateTime(), day);
    EXPECT_EQ(read["lasts"].ToTimeSpan(), Engine::TimeSpan::Hours(36));
    EXPECT_EQ(read["lasts"].ToText(), "1.12:00:00");
    EXPECT_EQ(read["at"].ToUri().text, "https://lumo.example/a");
    EXPECT_EQ(read["seen"].ToDateTimeWithOffset(), inLima);
    EXPECT_EQ(read["seen"].ToText(), "2027-01-04T12:00:00.0000000-05:00");
    EXPECT_EQ(read["number"].ToIdentifier(), number);
    EXPECT_EQ(read["number"].ToText(), "6f9619ff-8b86-d011-b42d-00c04fc964ff");
    EXPECT_THROW(read["at"].ToIdentifier(), ConversionError);
    EXPECT_THROW(read["at"].ToDateTime(), ConversionError);
    EXPECT_THROW(read["none"].ToUri(), ConversionError);
  }
  EXPECT_EQ(DataElement().ToDateTime(), Engine::DateTime());
  EXPECT_EQ(DataElement().ToIdentifier(), Identifier());
}

TEST(DataElement, KeepsItsOrderThroughRemovals) {
  DataObject object{{"a", 1}, {"b", 2}, {"c", 3}};
  EXPECT_TRUE(object.Remove("a"));
  EXPECT_FALSE(object.Remove("a"));
  // Setting an existing key keeps its place, while a key that was removed and added again goes to
  // the end.
  object.Set("c", 4);
  object.Add("a", DataElement());
  EXPECT_EQ(object.ToText(), R"({"b": 2, "c": 4, "a": null})");
  EXPECT_THROW(object.Add("b", 1), std::invalid_argument);

  DataArray array{1, 2};
  // Adding a null element to an array does nothing, but inserting one keeps it: two calls leave a
  // single null, at index 1.
  array.Add(DataElement());
  array.Insert(1, DataElement());
  EXPECT_EQ(array.ToText(), "[1, null, 2]");
  // Removal goes by identity, so a fresh element made from 2 matches nothing, while the one taken
  // from the array does.
  EXPECT_FALSE(array.Remove(2)) << "another element, though of the same value";
  EXPECT_TRUE(array.Remove(array[0]));
  EXPECT_THROW(array[2], std::out_of_range);
}

}  // namespace Quarvel::Data
