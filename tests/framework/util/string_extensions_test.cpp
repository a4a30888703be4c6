#include "framework/util/string_extensions.h"

#include <gtest/gtest.h>

namespace Quarvel {

TEST(StringExtensions, MakeTextsForTheLog) {
  EXPECT_EQ(Bold(Colored("ConnectionHandler", Colors::green)), "<b><color=green>ConnectionHandler</color></b>");
  EXPECT_EQ(SSubstring("0123456789", 4), "0123... TRUNCATED");
  EXPECT_EQ(SSubstring("0123456789", 10), "0123456789");
  EXPECT_EQ(SSubstring("aéé", 2), "a... TRUNCATED");
  EXPECT_EQ(ToAscii("夏 é!"), "? ?!");
  EXPECT_EQ(ArrayString(std::vector{1, 2}), "[1,2]");
  EXPECT_EQ(ArrayString(std::vector<int>()), "[]");
}

}  // namespace Quarvel
