/*
 * Climbs, searches, empties and aligns trees of objects. Nothing is kept between calls, so each
 * one works on the tree as it is then.
 */
#include "framework/util/tree_operations.h"

#include "engine/world/world.h"

namespace Quarvel {

using Engine::Object;

Object& TreeOperations::GetRoot(Object& node) {
  auto* root = &node;
  while (root->Parent()) root = root->Parent();
  return *root;
}

Object* TreeOperations::FindNode(Object& node, std::string_view name, bool activeOnly) {
  Object* found = nullptr;
  node.Visit([&](Object& one) {
    // Once something is found, further calls of the visitor leave it alone, so the first match
    // stays.
    if (found || one.IsGone() || (activeOnly && !one.IsActive())) return false;
    if (one.name == name) found = &one;
    return !found;
  });
  return found;
}

void TreeOperations::RemoveAllChildren(Object& node) {
  for (auto& child : node.Children()) node.GetWorld().Destroy(*child);
}

void TreeOperations::AlignLocalTo(Object& node, const Object& other) {
  node.SetLocalPosition(other.LocalPosition());
  node.SetLocalRotation(other.LocalRotation());
  node.SetLocalScale(other.LocalScale());
  // The node itself has its new pose by now; only what is below is left as it was. Children are
  // paired by their index, whatever their names.
  if (node.ChildCount() != other.ChildCount()) return;
  for (int i = 0; i < node.ChildCount(); ++i) AlignLocalTo(*node.Child(i), *other.Child(i));
}

}  // namespace Quarvel
