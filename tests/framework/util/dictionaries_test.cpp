/*
 * Checks what lookup tables give for a missing key: a fixed value, a computed one, or one that is
 * computed once and kept.
 */
#include "framework/util/dictionaries.h"

#include <gtest/gtest.h>

namespace Quarvel {

TEST(Dictionaries, AnswerWhatTheyDoNotHave) {
  DefaultingDictionary<std::string, int> defaulting(7);
  EXPECT_TRUE(defaulting.AddIfMissing("a", 1));
  EXPECT_FALSE(defaulting.AddIfMissing("a", 2));
  // The first value for a stays and b gives the default, 1 + 7. Reading b doesn't store it, so the
  // size remains 1.
  EXPECT_EQ(defaulting["a"] + defaulting["b"], 8);
  EXPECT_EQ(defaulting.size(), 1u);

  DictionaryMapper<std::string, std::string> names([](const std::string& name) { return name; });
  names.Set("Menu", "CoverPage");
  EXPECT_EQ(names["Menu"] + names["Map"], "CoverPageMap");
  EXPECT_EQ((DictionaryMapper<std::string, int>()["x"]), 0);

  int asked = 0;
  CachedMapper<std::string, int> lengths([&](const std::string& text) {
    ++asked;
    return static_cast<int>(text.size());
  });
  EXPECT_EQ(lengths["four"] + lengths["four"], 8);
  EXPECT_EQ(asked, 1);

  const auto lastOfLength = ToDefaultingDictionary(std::vector<std::string>{"a", "bc", "d"}, &std::string::size,
                                                   [](auto& text) { return text; });
  // a and d share length 1 and the later one wins. Nothing has length 3, which adds an empty
  // string.
  EXPECT_EQ(lastOfLength[1] + lastOfLength[2] + lastOfLength[3], "dbc");
}

}  // namespace Quarvel
