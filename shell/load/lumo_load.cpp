/*
 * Loads a template by path, copies it into the world under the given parent and then settles the
 * copy's pose as `keep` asks; a path without a template gives null, or an empty object from the
 * second function.
 */
#include "shell/load/lumo_load.h"

#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi {

using Engine::Keep;
using Engine::Object;

Object* LumoLoad::Instantiate(std::string_view path, Object* parent, Keep keep) {
  if (path.empty()) return nullptr;
  const auto original = ResourceManagement::ResourceManager::Load<Object>(path);
  if (!original) return nullptr;
  auto& copy = Engine::World::Get().Instantiate(*original, parent);
  if (keep == Keep::Nothing) {
    copy.SetLocalPosition(glm::vec3(0));
    copy.SetLocalRotation(glm::quat(1, 0, 0, 0));
    copy.SetLocalScale(glm::vec3(1));
  } else if (keep == Keep::World && parent) {
    // Its values count from the scene's root.
    copy.SetParent(nullptr, Keep::Local);
    // A template at x = 5 under a parent that only stands at x = 3 so stays at 5 in the world and
    // gets 2 as its local value.
    copy.SetParent(parent, Keep::World);
  }
  return &copy;
}

Object& LumoLoad::InstantiateOrCreate(std::string_view path, Object* parent) {
  if (auto* copy = Instantiate(path, parent)) return *copy;
  return Engine::World::Get().Create("", parent);
}

}  // namespace RezeZedi
