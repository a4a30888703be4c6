/*
 * Finds a provider for an interface and initialises it on first demand. Components wait in
 * `dormant`, sorted by priority; Activate first asks Serving for one that is active already, then
 * tries the Candidates in turn until Settle records one in `served`. The Get templates wrap
 * Activate, either within one call or over several frames.
 */
#include "framework/kernel/service_resolver.h"

#include <algorithm>

#include "framework/log/core_logger.h"
#include "framework/util/class_name.h"

namespace Quarvel {

void ServiceResolver::AddProvider(IService& component, int priority) {
  // `known` never shrinks, so a component that has failed or is active already can't be queued a
  // second time.
  if (std::ranges::count(known, &component)) return;
  known.push_back(&component);
  // Equal keys keep their order of insertion: priorities 5, 0, 0 are tried as the two zeros in the
  // order they came, then 5. The pointer shares ownership of the whole component but points at its
  // IService part; a component that is no Thing makes the cast throw.
  dormant.emplace(priority,
                  std::shared_ptr<IService>(dynamic_cast<Engine::Thing&>(component).shared_from_this(), &component));
}

void ServiceResolver::AddProviders(const std::vector<IService*>& components) {
  for (auto* component : components) AddProvider(*component);
}

std::vector<std::shared_ptr<IService>> ServiceResolver::ActiveProviders() const {
  std::vector<std::shared_ptr<IService>> active;
  // A provider has one entry for each interface it was asked for, but is listed once, at the
  // first.
  for (auto& one : served)
    if (!std::ranges::count(active, one.provider)) active.push_back(one.provider);
  return active;
}

std::vector<std::shared_ptr<IService>> ServiceResolver::Providers() const {
  std::vector<std::shared_ptr<IService>> providers;
  // Walks `known` because `dormant` is sorted by priority. A added with 5 and then B with 0 lie
  // there as B, A, but come out as A, B.
  for (auto* component : known)
    for (auto& [priority, provider] : dormant)
      if (provider.get() == component) providers.push_back(provider);
  std::ranges::copy(ActiveProviders(), std::back_inserter(providers));
  return providers;
}

std::string ServiceResolver::NameOf(const IService* provider) {
  return provider ? ClassNameOf(typeid(*provider)) : "null";
}

std::string ServiceResolver::NameOf(const ServiceType& type) { return ClassNameOf(type.id); }

std::shared_ptr<IService> ServiceResolver::Serving(const ServiceType& type) {
  for (auto& one : served)
    if (one.type.id == type.id) return one.provider;
  const auto found = std::ranges::find_if(served, [&](auto& one) { return type.isServedBy(*one.provider); });
  if (found == served.end()) return nullptr;
  // Copied out before the push_back below, which may move the elements and leave `found` dangling.
  const auto provider = found->provider;
  CoreLogger::LogDebug(LoggerModules::GameApplication,
                       fmt::format("adding service {}, provided by {}", NameOf(type), NameOf(provider.get())));
  // Remembers the match, so that the next request for this type ends in the first loop.
  served.push_back({type, provider});
  return provider;
}

// The type is taken by value because the routine may outlive its caller's frame; `found` is a
// reference and has to live as long. It stays null when no candidate succeeds.
Routine ServiceResolver::Activate(ServiceType type, std::shared_ptr<IService>& found, bool atOnce) {
  found = Serving(type);
  if (found) co_return;
  CoreLogger::LogDebug(LoggerModules::GameApplication,
                       fmt::format("adding service {}, now looking for provider...", NameOf(type)));
  // Candidates gives a list of its own, so Settle may erase from `dormant` during the loop.
  for (auto& provider : Candidates(type)) {
    const auto initializer = InitializerOf(provider);
    // Get without a routine takes a single step, so it relies on Handle having finished the task
    // before the wait below.
    if (atOnce) initializer->Handle();
    else initializer->Start();
    while (!initializer->IsDone()) co_yield Engine::NextFrame();
    if (!Settle(type, provider, initializer->Ending())) continue;
    found = provider;
    co_return;
  }
}

std::vector<std::shared_ptr<IService>> ServiceResolver::Candidates(const ServiceType& type) const {
  std::vector<std::shared_ptr<IService>> candidates;
  for (auto& [priority, provider] : dormant)
    if (type.isServedBy(*provider)) candidates.push_back(provider);
  // A default is matched by the exact type it was added for, and comes after all components.
  for (auto& one : defaults)
    if (one.type.id == type.id) candidates.push_back(one.provider);
  return candidates;
}

std::shared_ptr<BaseTask> ServiceResolver::InitializerOf(const std::shared_ptr<IService>& provider) {
  // Holds the provider, so that it lives as long as its task.
  auto initialise = [this, provider] { return provider->InitService(*this); };
  return tasks.FromEnumerableAction({initialise, NameOf(provider.get())});
}

bool ServiceResolver::Settle(const ServiceType& type, const std::shared_ptr<IService>& provider, TaskEnding ending) {
  const bool isReady = IsOk(ending);
  CoreLogger::LogDebug(
      LoggerModules::GameApplication,
      fmt::format("{} provider {} for service {}", isReady ? "successfully iniialized" : "failed to initalize",
                  NameOf(provider.get()), NameOf(type)));
  // Done for a failure too, so a component gets one try. Defaults stay in their own list, and one
  // that failed is tried again at the next request.
  std::erase_if(dormant, [&](auto& one) { return one.second == provider; });
  if (isReady) served.push_back({type, provider});
  return isReady;
}

}  // namespace Quarvel
