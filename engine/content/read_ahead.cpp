#include "engine/content/read_ahead.h"

#include <algorithm>

#include "engine/base/spare_time.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

/// All that a file names, each once. What a template needs comes before it, so that it isn't read in one piece.
void AddNeeded(const std::string& file, std::vector<ObjectTree::Needed>& all) {
  for (auto& one : ObjectTree::Read(file, true).needed) {
    if (std::ranges::find(all, one) != all.end()) continue;
    if (one.first == &ClassOf<Object>()) AddNeeded("templates/" + one.second + ".json", all);
    all.push_back(std::move(one));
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
    AddNeeded("scenes/" + scene + ".json", needed);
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
