#pragma once

#include <algorithm>

namespace Engine {

/// The first of a list that has this value there; none when none has: `Find(orders, id, &Order::id)`.
template <class List, class Value, class Member>
auto* Find(List& list, const Value& value, Member member) {
  const auto found = std::ranges::find(list, value, member);
  return found == list.end() ? nullptr : &*found;
}

}  // namespace Engine
