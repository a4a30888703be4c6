#include "shell/load/lumo_load.h"

#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace RezeZedi {

using Engine::Keep;
using Engine::Object;

Object* LumoLoad::Instantiate(std::string_view path, Object* parent, Keep keep) {
  if (path.empty()) return nullptr;
  const auto original = ResourceManagement::ResourceManager::Load<Object>(path);
  if (!original) return nullptr;
  auto& copy = Engine::World::Get().Instantiate(*original, parent);
  if (keep == Keep::Nothing) LumoTransformInfo().ApplyToTransform(copy);
  if (keep == Keep::World) LumoTransformInfo(*original, false).ApplyToTransform(copy);
  return &copy;
}

Object& LumoLoad::InstantiateOrCreate(std::string_view path, Object* parent) {
  if (auto* copy = Instantiate(path, parent)) return *copy;
  return Engine::World::Get().Create("", parent);
}

}  // namespace RezeZedi
