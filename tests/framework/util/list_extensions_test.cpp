/*
 * Checks picking by a distinct key and the spread of numbers.
 */
#include "framework/util/list_extensions.h"

namespace Quarvel {

TEST(ListExtensions, FindWhatIsDifferent) {
  const std::vector<std::string> words{"red", "blue", "tan", "pink", "green"};
  // The first word of each length stays, so tan and pink drop out.
  EXPECT_EQ(SelectDistinct(words, &std::string::size), (std::vector<std::string>{"red", "blue", "green"}));
  // The mean is 5 and the squared distances add up to 32; 32 / 8 is 4, whose root is 2.
  EXPECT_EQ(StandardDeviation(std::vector<double>{2, 4, 4, 4, 5, 5, 7, 9}), 2);
  EXPECT_EQ(StandardDeviation({}), 0);
}

}  // namespace Quarvel
