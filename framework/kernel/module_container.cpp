/*
 * Carries modules from found, through initialised, to started and stopped. FindModules fills
 * `available`; a task from InitializerOf that ends well moves its module to `modules`; StartNow
 * adds it to `running` when StartModule doesn't throw, and Stop walks that list. Init takes a
 * range of stages, while the Get templates bring in a single module through InitNow or InitLater,
 * which also start it when Start has been called before. These lists hold plain pointers, so
 * ForgetEnded has to run before they are walked.
 */
#include "framework/kernel/module_container.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(Module);

namespace {

template <class... Values>
void LogDebug(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogDebug(LoggerModules::GameApplication, fmt::format(text, std::forward<Values>(values)...));
}

const std::string& NameOf(const Module& module) { return module.GetClass().shortName; }

void LogEnding(const Module& module, TaskEnding ending) {
  LogDebug("{} module {}", IsOk(ending) ? "successfully initialized" : "failed to initialize", NameOf(module));
}

}  // namespace

void ModuleContainer::FindModules() {
  // A second call changes nothing once something was found; after an empty search it looks again.
  if (!found.empty()) return;
  available = application.GetObject().GetAllInChildren<Module>();
  // This shared ownership keeps the memory valid, so that ForgetEnded can still ask a destroyed
  // module whether it has ended.
  for (auto* module : available) found.push_back(module->shared_from_this());
}

void ModuleContainer::ForgetEnded() {
  for (auto* list : {&available, &modules, &running})
    std::erase_if(*list, [](auto* module) { return module->HasEnded(); });
  std::erase_if(initializers, [](auto& one) { return one.first->HasEnded(); });
}

Routine ModuleContainer::Init(int fromStage, int toStage, bool atOnce) {
  ForgetEnded();
  // A copy, because `available` shrinks while modules initialise. Both bounds belong to the range:
  // 1 to 3 takes stages 1, 2 and 3.
  std::vector<Module*> due;
  std::ranges::copy_if(available, std::back_inserter(due),
                       [=](auto* module) { return module->Stage() >= fromStage && module->Stage() <= toStage; });
  if (atOnce) {
    LogDebug("requested blocking initialization of modules stages {} to {}", fromStage, toStage);
    for (auto* module : due) {
      // Another one may have asked for it meanwhile.
      if (std::ranges::count(available, module)) InitNow(*module);
      // One that went well has left the list already through the listener of InitializerOf. This
      // takes out one that failed, so that a later Get doesn't try it again.
      std::erase(available, module);
    }
    co_return;
  }

  LogDebug("requesgted non blocking initialization of modules stages {} to {}; total available: {}", fromStage, toStage,
           available.size());
  // Holds the tasks themselves, so the wait below ends when none of them runs any more, whether
  // they went well or failed.
  const auto begun = BeginInit(due);
  const auto isRunning = [](const auto& initializer) { return initializer->IsRunning(); };
  while (std::ranges::any_of(begun, isRunning)) co_yield Engine::NextFrame();
}

std::vector<std::shared_ptr<BaseTask>> ModuleContainer::BeginInit(const std::vector<Module*>& due) {
  for (auto* module : due) LogDebug("located module {} - starting init", NameOf(*module));
  // Shared by the listeners, which outlive this call. With three due and one of them already gone,
  // the count drops to 2, and the two endings report 1 and 0 remaining.
  const auto pending = std::make_shared<size_t>(due.size());
  std::vector<std::shared_ptr<BaseTask>> begun;
  for (auto* module : due) {
    // Another one may have asked for it meanwhile.
    if (!std::ranges::count(available, module)) {
      --*pending;
      continue;
    }
    const auto initializer = InitializerOf(*module);
    // Added before Start, so that an ending that comes within Start is heard too.
    initializer->Done.AddListener(module, [this, module, pending](TaskEnding ending) {
      LogDebug("{} with module {} ({}); {} modules remaining", IsOk(ending) ? "successfully done" : "failed",
               NameOf(*module), Engine::NameOf(ending), --*pending);
      std::erase(available, module);
    });
    // InitializerOf may hand back a task that a Get has begun. It isn't started again, but Init
    // still waits for it.
    if (!initializer->IsRunning()) initializer->Start();
    begun.push_back(initializer);
  }
  return begun;
}

void ModuleContainer::Start() {
  // The flag is set before the first module starts: one that is initialised by a Get from within
  // StartModule then gets its start from InitNow or InitLater.
  if (std::exchange(started, true)) {
    CoreLogger::LogWarning(LoggerModules::GameApplication, "Start called twice!");
    return;
  }
  ForgetEnded();
  // Goes over a copy, since StartModule may ask for further modules and so lengthen `modules`.
  // Those aren't in the copy and aren't started twice.
  for (auto* module : std::vector(modules)) StartNow(*module);
}

void ModuleContainer::Stop() {
  // When Start hasn't been called, the exchange is not reached and `stopped` stays false, so a
  // later Stop still does its work.
  if (!started || std::exchange(stopped, true)) {
    CoreLogger::LogWarning(LoggerModules::GameApplication,
                           started ? "Stop called twice!" : "Stop called before Start!");
    return;
  }
  ForgetEnded();
  for (auto* module : running) {
    LogDebug("stopping and terminating module {}", NameOf(*module));
    module->StopModule();
  }
}

void ModuleContainer::StartNow(Module& module) {
  LogDebug("starting module {}", NameOf(module));
  try {
    module.StartModule();
    // Reached only without a throw. A module that throws stays in `modules` and can still be
    // retrieved, but HasStarted doesn't count it and Stop passes it over.
    running.push_back(&module);
  } catch (const std::exception& error) {
    CoreLogger::LogError(LoggerModules::GameApplication,
                         fmt::format("failed to initialize module {}:{}", NameOf(module), error.what()));
  }
}

// Gives false for a module that is already at work over several frames, and Get then returns null
// instead of a half-ready module.
bool ModuleContainer::InitNow(Module& module) {
  const auto initializer = InitializerOf(module);
  if (initializer->IsRunning()) {
    CoreLogger::LogError(
        LoggerModules::GameApplication,
        fmt::format("module {} is initializing and cannot be retrieved at the moment", NameOf(module)));
    return false;
  }
  const auto ending = initializer->Handle();
  LogEnding(module, ending);
  // Before Start the module only waits in `modules`; afterwards nobody would come back for it, so
  // it starts here.
  if (IsOk(ending) && started) StartNow(module);
  return IsOk(ending);
}

void ModuleContainer::InitLater(Module& module, std::function<void(TaskEnding)> tell) {
  const auto initializer = InitializerOf(module);
  if (initializer->IsRunning()) {
    // The task has its other listeners from whoever began it; only the handler is added, and
    // nothing is started again.
    initializer->Done.AddListener(&module, std::move(tell));
    return;
  }
  initializer->Done.AddListener(&module, [this, &module, tell = std::move(tell)](TaskEnding ending) {
    LogEnding(module, ending);
    std::erase(available, &module);
    tell(ending);
    // Comes after the handler, which therefore sees a module that is initialised but, on this
    // path, not started yet.
    if (IsOk(ending) && started) StartNow(module);
  });
  initializer->Start();
}

std::shared_ptr<BaseTask> ModuleContainer::InitializerOf(Module& module) {
  // A reference into the map, so the assignment below stores the new task. An unknown module gets
  // an empty entry first, and a task that no longer runs is replaced.
  auto& initializer = initializers[&module];
  if (initializer && initializer->IsRunning()) return initializer;
  // The module receives this container, through which its initialiser can ask for other modules.
  initializer =
      module.FromEnumerableAction({[this, &module] { return module.ModuleInitializer(*this); }, NameOf(module)});
  initializer->Done.AddListener(&module, [this, &module](TaskEnding ending) {
    if (!IsOk(ending)) return;
    std::erase(available, &module);
    modules.push_back(&module);
  });
  // One that is thrown on would never end, and the start-up with it.
  if (initializer->exceptionHandling == ExceptionHandling::Raise)
    initializer->exceptionHandling = ExceptionHandling::ReportAsError;
  return initializer;
}

}  // namespace Quarvel
