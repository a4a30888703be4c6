/*
 * Leads a module through its life. Init runs the phases for signals, data, objects and submodules,
 * each followed by its defaults, and Clean runs them backwards. What Bind and BindSubModule add is
 * noted as steps that undo it, which Clean works off.
 */
#include "shell/modules/lumo_module_base.h"

#include "engine/world/world.h"
#include "shell/modules/lumo_module_container.h"

namespace RezeZedi {

LUMO_CLASS(LumoModuleBase);

void LumoModuleBase::Init(const std::string& moduleId) {
  // Set before the phases, as the bindings made in them are named by it.
  id = moduleId;
  GetObject().name = "Module_" + GetClass().shortName + (id.empty() ? "" : "_" + id);
  InitSignals();
  StuffSignals();
  InitDatas();
  StuffDatas();
  InitObjects();
  StuffObjects();
  InitSubModules();
  StuffSubModules();
}

void LumoModuleBase::Clean() {
  // One that fails must not keep the others from letting go.
  const auto run = [this](const auto& step) { Engine::World::Guard(this, "Clean", step); };
  const auto undo = [&](std::vector<std::function<void()>>& steps) {
    // The last one added goes first. Each step is dropped after its run, so another Clean doesn't
    // repeat it.
    for (; !steps.empty(); steps.pop_back()) run(steps.back());
  };
  run([this] { CleanSubModules(); });
  undo(subModules);
  run([this] { CleanObjects(); });
  run([this] { CleanDatas(); });
  run([this] { CleanSignals(); });
  // Undone at the very end, so the bindings still stand while the Clean phases run.
  undo(bindings);
}

LumoModuleBase* LumoModuleBase::BindSubModule(const Kind& kind, const Engine::ClassInfo& moduleType,
                                              std::string_view assetPath, const std::string& moduleId) {
  auto* container = GetInParents<LumoModuleContainer>();
  auto* module = container->AddNew(kind, moduleType, assetPath, moduleId);
  // Noted only when a module was made. The values are copied, as the step runs long after this
  // call.
  if (module) subModules.push_back([container, kind, moduleId] { container->Remove(kind, moduleId); });
  return module;
}

}  // namespace RezeZedi
