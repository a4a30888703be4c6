#include "framework/util/dictionaries.h"

#include <gtest/gtest.h>

namespace Quarvel {

TEST(Dictionaries, AnswerWhatTheyDoNotHave) {
  DefaultingDictionary<std::string, int> defaulting(7);
  EXPECT_TRUE(defaulting.AddIfMissing("a", 1));
  EXPECT_FALSE(defaulting.AddIfMissing("a", 2));
  EXPECT_EQ(defaulting["a"] + defaulting["b"], 8);
  EXPECT_EQ(defaulting.size(), 1u);

  DictionaryMapper<std::string, std::string> names([](const std::string& name) { return name; });
  names.Set("Menu", "CoverPage");
  EXPECT_EQ(names["Menu"] + names["Map"], "CoverPageMap");
  EXPECT_EQ((DictionaryMapper<std::string, int>()["x"]), 0);
}

}  // namespace Quarvel
