/*
 * Checks that a table skips blank lines at its start and keeps a comma inside quotes as part of
 * the text.
 */
#include "shell/localization/text_table.h"

#include <gtest/gtest.h>

namespace RezeZedi::Localization {

TEST(TextTableTest, BeginsWithItsFirstRowThatHoldsSomething) {
  const auto table = TextTable::FromCsv("\n\r\nKEY,language_en\nhello,\"Hello, you\"\n");
  const auto* text = table.Find("hello", table.ColumnOf("language_en"));
  ASSERT_TRUE(text);
  EXPECT_EQ(*text, "Hello, you");
}

}  // namespace RezeZedi::Localization
