#pragma once

#include <vector>

namespace RezeZedi {

/// Deals out 0 to count - 1 in random order. Every later round leaves out the one that was drawn last, so that
/// nothing comes twice in a row.
class LumoRandomIdGenerator {
 public:
  explicit LumoRandomIdGenerator(int count);
  /// -1 from an empty bag.
  int RandomId();
  /// Everything can be drawn again, also what came last.
  void Reset() { left = Count(); }
  int Count() const { return static_cast<int>(ids.size()); }

 private:
  // What can still be drawn stands in front; what was drawn last stands right behind it.
  std::vector<int> ids;
  int left = 0;
};

}  // namespace RezeZedi
