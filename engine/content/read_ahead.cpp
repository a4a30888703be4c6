#include "engine/content/read_ahead.h"

#include <algorithm>
#include <set>

#include "engine/base/spare_time.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

/// All that a file names, each once. What a template needs comes before it, so that it isn't read in one piece.
void AddNeeded(const std::string& file, std::vector<ObjectTree::Needed>& all, std::set<std::string>& filesRead) {
  // Of two that need each other `Resources` will tell.
  if (!filesRead.insert(file).second) return;
  for (auto& one : ObjectTree::Read(file, true).needed) {
    if (one.first == &ClassOf<Object>()) AddNeeded("templates/" + one.second + ".json", all, filesRead);
    if (std::ranges::find(all, one) == all.end()) all.push_back(std::move(one));
  }
}

}  // namespace

bool ReadAhead(const std::string& scene) {
  static std::string name;
  static std::vector<ObjectTree::Needed> needed;
  static std::vector<std::shared_ptr<Thing>> things;
  if (!SpareTime::IsLimited()) return true;
  if (name != scene) {
    name = scene;
    needed.clear();
    std::set<std::string> filesRead;
    AddNeeded("scenes/" + scene + ".json", needed, filesRead);
    things.clear();
  }
  while (things.size() < needed.size()) {
    if (!SpareTime::IsLeft()) return false;
    const auto& [type, path] = needed[things.size()];
    things.push_back(Resources::Load(*type, path));
  }
  name.clear();
  // Held until the scene, which is built now, has them.
  World::Get().Later([held = std::exchange(things, {})] {});
  return true;
}

}  // namespace Engine
