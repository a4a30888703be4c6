/*
 * Checks that the country table has no duplicate codes and that lookup by two letters is
 * case-sensitive.
 */
#include "framework/net/iso3166.h"

#include <gmock/gmock.h>

#include <set>

TEST(ISO3166, CodesAreUnique) {
  std::set<std::string> codes;
  for (const auto& country : ISO3166::Collection()) codes.insert({country.Alpha2, country.Alpha3});
  // A code used twice would shrink the set below 498.
  EXPECT_EQ(codes.size(), 2 * 249u);
  EXPECT_STREQ(ISO3166::FromAlpha2("KR")->Alpha3, "KOR");
  EXPECT_EQ(ISO3166::FromAlpha2("KR")->NumericCode, 410);
  EXPECT_EQ(ISO3166::FromAlpha2("kr"), nullptr);
}
