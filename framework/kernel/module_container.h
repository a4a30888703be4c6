#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "framework/kernel/module.h"
#include "framework/kernel/service_resolver.h"

namespace Quarvel {

/// The kernel's modules on their way from found to started.
class ModuleContainer {
 public:
  ModuleContainer(TaskFactory& application, Quarvel::ServiceResolver& services)
      : application(application), services(services) {}

  /// On the application's object and its active children.
  void FindModules();
  /// Initialises those of a range of stages side by side, or one after the other within one step when it has to be done
  /// at once. One that fails is left out.
  Routine Init(int fromStage, int toStage, bool atOnce = false);
  void Start();
  /// In the order in which they started.
  void Stop();

  /// A module by its class, or by an interface of it. One that has not initialised yet does so within this call.
  template <class T>
  T* Get() {
    ForgetEnded();
    for (auto* module : modules)
      if (auto* found = dynamic_cast<T*>(module)) return found;
    for (auto* module : available)
      if (auto* found = dynamic_cast<T*>(module)) return InitNow(*module) ? found : nullptr;
    return nullptr;
  }
  /// For one that has to wait for others. The handler gets it once it is ready; none when it failed or isn't there.
  template <class T>
  void Get(std::function<void(TaskEnding ending, T* module)> handler) {
    ForgetEnded();
    for (auto* module : modules)
      if (auto* found = dynamic_cast<T*>(module)) return handler(TaskEnding::Done, found);
    for (auto* module : available)
      if (auto* found = dynamic_cast<T*>(module))
        return InitLater(*module, [=](TaskEnding ending) { handler(ending, IsOk(ending) ? found : nullptr); });
    handler(TaskEnding::Cancelled, nullptr);
  }

  /// Its start went well.
  template <class T>
  bool HasStarted() const {
    for (auto* module : running)
      if (dynamic_cast<T*>(module)) return true;
    return false;
  }

  /// Those that have initialised, in the order in which they were ready.
  const std::vector<Module*>& Modules() {
    ForgetEnded();
    return modules;
  }

  Quarvel::ServiceResolver& ServiceResolver() const { return services; }

 private:
  /// A module may be destroyed like any other component.
  void ForgetEnded();
  /// Side by side: what is at work now.
  std::vector<std::shared_ptr<BaseTask>> BeginInit(const std::vector<Module*>& due);
  bool InitNow(Module& module);
  void InitLater(Module& module, std::function<void(TaskEnding)> tell);
  void StartNow(Module& module);
  /// The one that is at work, or a new one.
  std::shared_ptr<BaseTask> InitializerOf(Module& module);

  TaskFactory& application;
  Quarvel::ServiceResolver& services;
  /// Keeps the memory of all that were found.
  std::vector<std::shared_ptr<Engine::Thing>> found;
  /// Found but not initialised yet.
  std::vector<Module*> available;
  std::map<Module*, std::shared_ptr<BaseTask>> initializers;
  /// In the order in which they became ready; those of them that have started without a throw.
  std::vector<Module*> modules, running;
  bool started = false, stopped = false;
};

}  // namespace Quarvel
