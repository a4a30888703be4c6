#pragma once

#include <string_view>
#include <vector>

#include "engine/world/object.h"

namespace Quarvel {

/// What is done to whole trees of objects.
struct TreeOperations {
  /// The topmost one above it, or itself.
  static Engine::Object& GetRoot(Engine::Object& node);
  /// Itself or the first one below of that name, depth first. With `activeOnly` what is switched off is passed over.
  static Engine::Object* FindNode(Engine::Object& node, std::string_view name, bool activeOnly = false);
  static void RemoveAllChildren(Engine::Object& node);
  /// Gives a tree the local poses of another one, as far down as both have the same number of children.
  static void AlignLocalTo(Engine::Object& node, const Engine::Object& other);

  /// One for each child that has such a component.
  template <class T>
  static std::vector<T*> GetComponentsInImmediateChildren(const Engine::Object& node) {
    std::vector<T*> found;
    for (auto& child : node.Children())
      if (auto* one = child->Get<T>()) found.push_back(one);
    return found;
  }
};

}  // namespace Quarvel
