#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/world/object.h"

namespace Engine {

/// The inert objects that a file describes, with whatever is wrong in it. None when it can't be read at all.
struct ObjectTree {
  /// Something that a file names and another holds.
  using Needed = std::pair<const ClassInfo*, std::string>;

  std::shared_ptr<Object> root;
  std::vector<std::string> problems;
  /// Of a check: all that would have been loaded.
  std::vector<Needed> needed;

  /// To check is to look only whether pictures and the like are there.
  static ObjectTree Read(const std::string& file, bool checksOnly = false);
};

/// "CoverPage" is `scenes/CoverPage.json`; its root's children are the scene's roots. One log line for each problem.
std::shared_ptr<Object> LoadSceneTree(const std::string& name);

}  // namespace Engine
