/*
 * Copies the names of a tree into nested values, each with a reference to its object, and answers
 * searches from them. The constructor calls itself for each child, so the whole tree is read at
 * once.
 */
#include "framework/util/tree_snapshot.h"

#include <algorithm>

namespace Quarvel {

TreeSnapshot::TreeSnapshot(Engine::Object& root) : root(root), name(root.name) {
  for (auto& child : root.Children()) {
    const auto same = std::ranges::find(children, child->name, &TreeSnapshot::name);
    // A later child takes the place of an earlier one with its name: a, b, a gives two entries,
    // with the last a in front.
    if (same == children.end()) children.emplace_back(*child);
    else *same = TreeSnapshot(*child);
  }
}

const TreeSnapshot* TreeSnapshot::Child(std::string_view wanted) const {
  const auto found = std::ranges::find(children, wanted, &TreeSnapshot::name);
  return found == children.end() ? nullptr : &*found;
}

bool TreeSnapshot::Contains(const Engine::Object& node) const {
  return root == &node || std::ranges::any_of(children, [&](auto& child) { return child.Contains(node); });
}

// Compares copied names, so it still answers after the objects were renamed or are gone.
bool TreeSnapshot::Contains(std::string_view wanted) const {
  return name == wanted || std::ranges::any_of(children, [&](auto& child) { return child.Contains(wanted); });
}

std::string TreeSnapshot::ToString(int depth) const {
  std::string text = std::string(static_cast<size_t>(depth), '\t') + " " + name + "\n";
  for (auto& child : children) text += child.ToString(depth + 1);
  return text;
}

}  // namespace Quarvel
