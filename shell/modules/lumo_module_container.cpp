#include "shell/modules/lumo_module_container.h"

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace RezeZedi {

LUMO_CLASS(LumoModuleContainer);

using Engine::Log;

namespace {

/// A template may bring the module along.
LumoModuleBase& GetOrAddModule(Engine::Object& object, const Engine::ClassInfo& type) {
  for (auto& component : object.Components())
    if (!component->IsGone() && component->GetClass().Is(type)) return static_cast<LumoModuleBase&>(*component);
  return static_cast<LumoModuleBase&>(object.Add(type));
}

}  // namespace

LumoModuleBase* LumoModuleContainer::AddNew(const Kind& kind, const Engine::ClassInfo& moduleType,
                                            std::string_view assetPath, const std::string& id) {
  if (!moduleType.Is<LumoModuleBase>()) {
    Log::Error("{}->AddModule: can NOT add module [{}<{}>], because the type is NOT module!", GetClass().name, id,
               moduleType.name);
    return nullptr;
  }
  auto& object = LumoLoad::InstantiateOrCreate(assetPath, &GetObject());
  auto* added = Add(kind, GetOrAddModule(object, moduleType), id);
  if (!added) GetWorld().Destroy(object);
  return added;
}

LumoModuleBase* LumoModuleContainer::Add(const Kind& kind, LumoModuleBase& module, const std::string& id) {
  const auto key = std::pair(&kind.type, id);
  if (modules[key]) {
    Log::Error("{}->AddModule: can NOT add module [{}<{}>], because the one with same id already exists!",
               GetClass().name, id, module.GetClass().name);
    return nullptr;
  }
  if (module.GetObject().Parent() != &GetObject()) module.GetObject().SetParent(&GetObject(), Engine::Keep::Nothing);
  module.bindings.push_back(kind.bind(module, id));
  bool isReady = false;
  Engine::World::Guard(&module, "Init", [&] {
    module.Init(id);
    isReady = true;
  });
  if (!isReady) {
    module.Clean();
    return nullptr;
  }
  modules[key] = module;
  return &module;
}

LumoModuleBase* LumoModuleContainer::Find(const Kind& kind, const std::string& id) const {
  const auto found = modules.find({&kind.type, id});
  if (found != modules.end() && found->second) return found->second.Get();
  Log::Warning("{}->GetModule: can NOT get module [{}<{}>], because id don't exist!", GetClass().name, id,
               kind.type.name);
  return nullptr;
}

void LumoModuleContainer::Remove(const Kind& kind, const std::string& id) {
  const auto found = modules.find({&kind.type, id});
  if (found == modules.end() || !found->second) {
    Log::Warning("{}->RemoveModule: NOT need remove module [{}<{}>], because id don't exist!", GetClass().name, id,
                 kind.type.name);
    return;
  }
  auto& module = *found->second;
  module.Clean();
  modules.erase(found);
  GetWorld().Destroy(module.GetObject());
}

}  // namespace RezeZedi
