#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "framework/kernel/i_service.h"
#include "framework/kernel/tasks/task_factory.h"

namespace Quarvel {

/// Finds the one that serves an interface: the first component on the application object whose initialisation goes
/// well, else the default.
class ServiceResolver {
 public:
  explicit ServiceResolver(TaskFactory& tasks) : tasks(tasks) {}

  /// Tried in this order, those of a lower priority first. One that is known already is passed over.
  void AddProvider(IService& component, int priority = 0);
  void AddProviders(const std::vector<IService*>& components);
  /// Serves T when no component does.
  template <class T>
  void AddDefault(std::shared_ptr<T> provider) {
    defaults.push_back({TypeOf<T>(), provider});
  }

  /// "IModalityManager"
  template <class T>
  static std::string NameOf() {
    return NameOf(TypeOf<T>());
  }
  /// "ModalityManager", or "null".
  static std::string NameOf(const IService* provider);

  /// Initialises a provider within this call when nobody has asked before. None when nobody serves T.
  template <class T>
  std::shared_ptr<T> Get() {
    std::shared_ptr<T> service;
    RoutineSteps(Get(service, true)).Next();
    return service;
  }
  /// Gives providers their frames to initialise, unless it has to be done at once. When nobody serves T, what is in
  /// `service` stays there.
  template <class T>
  Routine Get(std::shared_ptr<T>& service, bool atOnce = false) {
    std::shared_ptr<IService> found;
    co_yield Activate(TypeOf<T>(), found, atOnce);
    if (found) service = std::dynamic_pointer_cast<T>(found);
  }

  /// Those that have initialised, in the order in which they did.
  std::vector<std::shared_ptr<IService>> ActiveProviders() const;
  /// Those that nobody has tried yet, in the order in which they came, then the active ones.
  std::vector<std::shared_ptr<IService>> Providers() const;

 private:
  struct ServiceType {
    std::type_index id;
    bool (*isServedBy)(const IService& provider);
  };
  struct Served {
    ServiceType type;
    std::shared_ptr<IService> provider;
  };

  template <class T>
  static ServiceType TypeOf() {
    return {typeid(T), [](const IService& provider) { return dynamic_cast<const T*>(&provider) != nullptr; }};
  }

  static std::string NameOf(const ServiceType& type);
  /// The one that was found earlier, else one that serves something else already.
  std::shared_ptr<IService> Serving(const ServiceType& type);
  Routine Activate(ServiceType type, std::shared_ptr<IService>& found, bool atOnce);
  std::vector<std::shared_ptr<IService>> Candidates(const ServiceType& type) const;
  std::shared_ptr<BaseTask> InitializerOf(const std::shared_ptr<IService>& provider);
  /// True when the provider serves from now on.
  bool Settle(const ServiceType& type, const std::shared_ptr<IService>& provider, TaskEnding ending);

  TaskFactory& tasks;
  /// All that were ever handed in, and those of them that nobody has tried yet.
  std::vector<IService*> known;
  std::multimap<int, std::shared_ptr<IService>> dormant;
  std::vector<Served> served, defaults;
};

}  // namespace Quarvel
