#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/world/object.h"

namespace Quarvel {

/// What hung below an object at one moment, by name. Later changes of the tree don't reach it.
class TreeSnapshot {
 public:
  explicit TreeSnapshot(Engine::Object& root);

  /// None once it is gone.
  Engine::Object* Root() const { return root.Get(); }
  /// Of children with the same name only the last one is here.
  const std::vector<TreeSnapshot>& Children() const { return children; }
  const TreeSnapshot* Child(std::string_view wanted) const;

  // Itself or anything below.
  bool Contains(const Engine::Object& node) const;
  bool Contains(std::string_view wanted) const;

  /// A name on each line, set in by its depth.
  std::string ToString(int depth = 0) const;

 private:
  Ref<Engine::Object> root;
  std::string name;
  std::vector<TreeSnapshot> children;
};

}  // namespace Quarvel
