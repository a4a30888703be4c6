#pragma once

#include <span>
#include <unordered_map>
#include <vector>

#include "engine/world/object.h"

namespace Quarvel {

/// Knows where objects of a tree meet on the way up. It keeps to the tree as that was when the finder was made.
class LCAFinder {
 public:
  explicit LCAFinder(Engine::Object& root);

  /// The lowest object that has all of them below it or is one of them; none when one of them wasn't in the tree.
  Engine::Object* FindLCA(const Engine::Object& a, const Engine::Object& b) const;
  Engine::Object* FindLCA(std::span<Engine::Object* const> nodes) const;

  /// The walk around the tree: down to each child and back again.
  const std::vector<Ref<Engine::Object>>& EulerianPath() const { return path; }

 private:
  void Walk(Engine::Object& node);
  /// Its first place on the walk; -1 when it wasn't there.
  int FirstVisit(const Engine::Object& node) const;

  std::vector<Ref<Engine::Object>> path;
  /// For each step, where its object came first. What is higher up came earlier.
  std::vector<int> order;
  std::unordered_map<const Engine::Object*, int> firstVisits;
};

}  // namespace Quarvel
