#pragma once

#include <algorithm>
#include <memory>
#include <vector>

namespace Quarvel {

/// A model's rows by one of their members; equal ones keep the table's order.
template <class T, class Member>
std::vector<std::shared_ptr<const T>> SortedBy(Member member, const std::vector<std::shared_ptr<T>>& rows) {
  std::vector<std::shared_ptr<const T>> sorted(rows.begin(), rows.end());
  std::ranges::stable_sort(sorted, {}, member);
  return sorted;
}

}  // namespace Quarvel
