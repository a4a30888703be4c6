/*
 * Checks that a wanted window size grows with the display's density and is cut to the room there
 * is.
 */
#include "engine/draw/window_size.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(WindowSizeTest, LooksAsLargeOnEachDisplayAsFarAsItFits) {
  // 144 dots give 144 / 96 = 1.5, so 1366 x 768 becomes 2049 x 1152. Densities of 0, 40 and 610
  // count as 96. With 157 both sides outgrow the room and end 16 and 48 below it. Sides are cut
  // separately: in 768 x 1366 just the width shrinks.
  const struct {
    float dotsPerInch;
    glm::ivec2 room, size;
  } rows[] = {{96, {1920, 1080}, {1366, 768}},  {192, {3840, 2160}, {2732, 1536}}, {144, {3840, 2160}, {2049, 1152}},
              {0, {3840, 2160}, {1366, 768}},   {40, {1920, 1080}, {1366, 768}},   {610, {3840, 2160}, {1366, 768}},
              {157, {1920, 1040}, {1904, 992}}, {96, {768, 1366}, {752, 768}}};
  for (auto& row : rows) EXPECT_EQ(WindowSize({1366, 768}, row.dotsPerInch, row.room), row.size) << row.dotsPerInch;
}

}  // namespace Engine
