/*
 * Checks small helpers side by side: tables that answer for missing keys, preferences that store
 * truth as a number, and functions that shape text for the log. Each test sets up what it needs,
 * and the one that writes to the preferences deletes its key at the end.
 */
#include <gtest/gtest.h>

#include "framework/util/dictionaries.h"
#include "framework/util/qv_preferences.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

TEST(Dictionaries, AnswerWhatTheyDoNotHave) {
  DefaultingDictionary<std::string, int> defaulting(7);
  EXPECT_TRUE(defaulting.AddIfMissing("a", 1));
  EXPECT_FALSE(defaulting.AddIfMissing("a", 2));
  // 1 was stored first and stays; b falls back to 7.
  EXPECT_EQ(defaulting["a"] + defaulting["b"], 8);
  EXPECT_EQ(defaulting.size(), 1u);

  DictionaryMapper<std::string, std::string> names([](const std::string& name) { return name; });
  names.Set("Menu", "CoverPage");
  // Menu was set, while Map goes through the function, which returns the name itself.
  EXPECT_EQ(names["Menu"] + names["Map"], "CoverPageMap");
  EXPECT_EQ((DictionaryMapper<std::string, int>()["x"]), 0);
}

TEST(QVPreferences, KeepsTruthAsANumber) {
  EXPECT_TRUE(QVPreferences::GetValue("truth", true));
  for (const int value : {0, 1, 2}) {
    QVPreferences::SetValue("truth", value);
    // With true as the default, a false can't come from a missing key but only from the stored 0
    // or 2.
    EXPECT_EQ(QVPreferences::GetValue("truth", true), value == 1) << value;
  }
  QVPreferences::SetValue("truth", true);
  EXPECT_EQ(QVPreferences::GetValue("truth", 0), 1);
  QVPreferences::DeleteKey("truth");
  EXPECT_FALSE(QVPreferences::HasKey("truth"));
}

TEST(StringExtensions, MakeTextsForTheLog) {
  EXPECT_EQ(Bold(Colored("ConnectionHandler", Colors::green)), "<b><color=green>ConnectionHandler</color></b>");
  EXPECT_EQ(SSubstring("0123456789", 4), "0123... TRUNCATED");
  // Just as long as the limit, so nothing is cut and no marker is added.
  EXPECT_EQ(SSubstring("0123456789", 10), "0123456789");
  EXPECT_EQ(SSubstring("aéé", 2), "a... TRUNCATED");
  // A character beyond ASCII becomes one question mark, however many bytes it has.
  EXPECT_EQ(ToAscii("夏 é!"), "? ?!");
  EXPECT_EQ(ArrayString(std::vector{1, 2}), "[1,2]");
  EXPECT_EQ(ArrayString(std::vector<int>()), "[]");
}

}  // namespace Quarvel
