#include "framework/kernel/service_resolver.h"

#include <algorithm>

#include "framework/log/core_logger.h"
#include "framework/util/class_name.h"

namespace Quarvel {

void ServiceResolver::AddProviders(const std::vector<IService*>& components) {
  for (auto* provider : components) {
    if (std::ranges::count(known, provider)) continue;
    known.push_back(provider);
    dormant.emplace_back(dynamic_cast<Engine::Thing&>(*provider).shared_from_this(), provider);
  }
}

std::string ServiceResolver::NameOf(const IService* provider) {
  return provider ? ClassNameOf(typeid(*provider)) : "null";
}

std::string ServiceResolver::NameOf(const ServiceType& type) { return ClassNameOf(type.id); }

std::shared_ptr<IService> ServiceResolver::Find(const ServiceType& type) {
  if (auto serving = Serving(type)) return serving;
  for (auto& provider : Candidates(type))
    if (Settle(type, provider, InitializerOf(provider)->Handle())) return provider;
  return nullptr;
}

Routine ServiceResolver::Activate(ServiceType type, std::shared_ptr<IService>& found) {
  found = Serving(type);
  if (found) co_return;
  for (auto& provider : Candidates(type)) {
    const auto initializer = InitializerOf(provider);
    initializer->Start();
    while (!initializer->IsDone()) co_yield Engine::NextFrame();
    if (!Settle(type, provider, initializer->Ending())) continue;
    found = provider;
    co_return;
  }
}

std::shared_ptr<IService> ServiceResolver::Serving(const ServiceType& type) const {
  for (auto& one : served)
    if (one.type.id == type.id) return one.provider;
  CoreLogger::LogDebug(LoggerModules::GameApplication,
                       fmt::format("adding service {}, now looking for provider...", NameOf(type)));
  return nullptr;
}

std::vector<std::shared_ptr<IService>> ServiceResolver::Candidates(const ServiceType& type) const {
  std::vector<std::shared_ptr<IService>> candidates;
  for (auto& provider : dormant)
    if (type.isServedBy(*provider)) candidates.push_back(provider);
  for (auto& one : defaults)
    if (one.type.id == type.id) candidates.push_back(one.provider);
  return candidates;
}

std::shared_ptr<BaseTask> ServiceResolver::InitializerOf(const std::shared_ptr<IService>& provider) {
  auto initialise = [this, provider] { return provider->InitService(*this); };
  return tasks.FromEnumerableAction({initialise, NameOf(provider.get())});
}

bool ServiceResolver::Settle(const ServiceType& type, const std::shared_ptr<IService>& provider, TaskEnding ending) {
  const bool isReady = IsOk(ending);
  CoreLogger::LogDebug(LoggerModules::GameApplication,
                       fmt::format("{} provider {} for service {}",
                                   isReady ? "successfully iniialized" : "failed to initalize",
                                   NameOf(provider.get()), NameOf(type)));
  std::erase(dormant, provider);
  if (isReady) served.push_back({type, provider});
  return isReady;
}

}  // namespace Quarvel
