/*
 * Keeps the registered modules with their thresholds and lets messages through to the provider.
 * All state lies in one registry, where a module's number is its index. The Log methods end in
 * Write, which compares the severity with the module's threshold and then asks whether chatty
 * messages are wanted. Registration itself logs through the same path.
 */
#include "framework/log/core_logger.h"

#include <algorithm>

#include "framework/config/data_element.h"
#include "framework/log/engine_logger_provider.h"

namespace Quarvel {

namespace {

constexpr int maxModules = 100;

struct Registry {
  std::vector<std::string> names{"Default"};
  // Runs parallel to names, so both have to grow together. Place 0 belongs to the default module.
  std::vector<int> thresholds{0};
  std::shared_ptr<CoreLogger::ILoggerProvider> provider = std::make_shared<EngineLoggerProvider>();

  int Find(std::string_view name) const {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
  }
};

/// Modules register before main() begins.
Registry& GetRegistry() {
  // Built on the first call, so a static initializer in another source file can register a module
  // however early it runs.
  static Registry registry;
  return registry;
}

}  // namespace

// Set before static initializers run, so the debug messages of modules that register there are
// dropped.
bool CoreLogger::Enabled = false;

std::string_view CoreLogger::NameOf(Severity severity) {
  static constexpr std::string_view names[] = {"Trace", "Info", "Debug", "Notice", "Warning", "Error", "Critical"};
  // Warning is 500, which gives index 4. The order here has to follow the enum in steps of 100.
  return names[severity / 100 - 1];
}

CoreLogger::Severity CoreLogger::ParseSeverity(std::string_view word) {
  for (const Severity severity : {Trace, Info, Debug, Notice, Warning, Error, Critical})
    if (NameOf(severity) == word) return severity;
  return Trace;
}

// An unknown number throws out of at().
CoreLogger::Module::Module(int number) : number(number), name(GetRegistry().names.at(number)) {}

// An unknown name gives -1, which becomes 0: it borrows the default threshold but is still written
// under its own name.
CoreLogger::Module::Module(std::string_view name) : number(std::max(0, GetRegistry().Find(name))), name(name) {}

std::shared_ptr<CoreLogger::ILoggerProvider> CoreLogger::Provider() { return GetRegistry().provider; }

void CoreLogger::SetProvider(std::shared_ptr<ILoggerProvider> provider) {
  GetRegistry().provider = std::move(provider);
}

void CoreLogger::Write(Severity severity, Module module, std::string_view message) {
  const bool isChatty = severity == Info || severity == Debug;
  // At a threshold of 500 a notice (400) stops here and a warning (500) passes. Trace skips the
  // test.
  if (severity != Trace && GetThreshold(module) > severity) return;
  if (isChatty && !Enabled) return;
  // Held for the length of the call, so the provider outlives a SetProvider that comes in the
  // middle of it.
  const auto provider = Provider();
  provider->Write(severity, module.name, message);
}

void CoreLogger::Log(int severity, Module module, std::string_view message) {
  Write(severity >= Error ? Error : severity < Warning ? Debug : Warning, module, message);
}

int CoreLogger::RegisterModule(std::string_view name) {
  auto& registry = GetRegistry();
  if (const int known = registry.Find(name); known >= 0) return known;
  const int number = static_cast<int>(registry.names.size());
  // The default module takes one of the 100 places, which leaves 99 for others.
  if (number == maxModules) {
    LogWarning("Logger", fmt::format("unable to register module {} - too many modules already!", name));
    return 0;
  }
  LogDebug("Logger", fmt::format("module {} registered as {}", name, number));
  registry.names.emplace_back(name);
  registry.thresholds.push_back(registry.thresholds[0]);
  return number;
}

int CoreLogger::RegisterModule(std::string_view name, int defaultThreshold) {
  const size_t before = Modules().size();
  const int number = RegisterModule(name);
  // Only a module that was added just now gets the default. A known one keeps its threshold, and a
  // full registry leaves that of module 0 alone.
  if (Modules().size() > before) SetThreshold(number, defaultThreshold);
  return number;
}

const std::vector<std::string>& CoreLogger::Modules() { return GetRegistry().names; }

int CoreLogger::GetThreshold(Module module) { return GetRegistry().thresholds[module.number]; }

void CoreLogger::SetThreshold(int number, int threshold) { GetRegistry().thresholds.at(number) = threshold; }

void CoreLogger::SetThreshold(std::string_view name, int threshold) {
  // Without a free place the default module's threshold has to stay as it is.
  const int number = RegisterModule(name);
  if (Modules()[number] == name) SetThreshold(number, threshold);
}

void CoreLogger::SetThresholds(const Data::DataElement& document) {
  if (document.IsNull()) return;
  const int base = document.ContainsKey("Default") ? ParseSeverity(document["Default"].ToText()) : 0;
  LogDebug("GameApplication", "/////////////////////////// setting logger thresholds ////////////////////////");
  // Every module starts again from the base, so one that the document doesn't list loses its
  // earlier threshold.
  std::ranges::fill(GetRegistry().thresholds, base);
  // Names that are new get registered here, so a module that registers later finds its threshold
  // waiting and its own default doesn't replace it.
  for (const auto& [name, severity] : document.Pairs()) SetThreshold(name, ParseSeverity(severity.ToText()));
}

}  // namespace Quarvel
