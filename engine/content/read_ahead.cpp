#include "engine/content/read_ahead.h"

#include "engine/base/spare_time.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Engine {

bool ReadAhead(const std::string& scene) {
  static std::string name;
  static std::vector<ObjectTree::Needed> needed;
  static std::vector<std::shared_ptr<Thing>> things;
  if (!SpareTime::IsLimited()) return true;
  if (name != scene) {
    name = scene;
    needed = ObjectTree::Read("scenes/" + scene + ".json", true).needed;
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
