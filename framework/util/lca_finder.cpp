/*
 * Walks a tree once and then finds where nodes meet by the smallest entry in a stretch of that
 * walk. A root R with children A and B gives the path R A R B R and the order 0 1 0 3 0. A and B
 * came first at 1 and 3; the smallest order between them is 0, which is R.
 */
#include "framework/util/lca_finder.h"

#include <algorithm>

namespace Quarvel {

using Engine::Object;

LCAFinder::LCAFinder(Object& root) { Walk(root); }

void LCAFinder::Walk(Object& node) {
  const int first = static_cast<int>(path.size());
  firstVisits[&node] = first;
  const auto visit = [&] {
    path.emplace_back(node);
    order.push_back(first);
  };
  visit();
  for (auto& child : node.Children()) {
    Walk(*child);
    visit();
  }
}

int LCAFinder::FirstVisit(const Object& node) const {
  const auto found = firstVisits.find(&node);
  // A new object may have the address of one that is gone.
  return found != firstVisits.end() && path[found->second] == &node ? found->second : -1;
}

Object* LCAFinder::FindLCA(const Object& a, const Object& b) const {
  const auto [from, to] = std::minmax({FirstVisit(a), FirstVisit(b)});
  // An unknown node gives -1, which sorts to the front, so this one test covers both.
  if (from < 0) return nullptr;
  return path[*std::min_element(order.begin() + from, order.begin() + to + 1)].Get();
}

Object* LCAFinder::FindLCA(std::span<Object* const> nodes) const {
  Object* found = nodes.empty() ? nullptr : nodes.front();
  for (auto* node : nodes) {
    if (!found || !node) return nullptr;
    found = FindLCA(*found, *node);
  }
  return found;
}

}  // namespace Quarvel
