/*
 * Walks the configured folders in their given order and takes the first that has the resource, so
 * an earlier folder overrides a later one. Loading builds on that search and turns an empty path
 * into a warning and a null result.
 */
#include "framework/kernel/framework_resources.h"

#include "framework/config/configuration.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

std::string FindFrameworkResource(const Engine::ClassInfo& type, const std::string& name) {
  const auto folders = Configuration::Folders();
  for (size_t i = 0; i < folders.size(); ++i) {
    const std::string path = folders[i] + "/" + name;
    if (Engine::Resources::Has(type, path)) return path;
    // The last folder has no successor to name in the message; folders[i + 1] would read past the
    // end.
    if (i + 1 == folders.size()) break;
    CoreLogger::LogInfo(LoggerModules::GameApplication,
                        fmt::format("resource {} not found in {}, looking in {}...", name, folders[i], folders[i + 1]));
  }
  return {};
}

std::shared_ptr<Engine::Thing> LoadFrameworkResource(const Engine::ClassInfo& type, const std::string& name) {
  const std::string path = FindFrameworkResource(type, name);
  if (!path.empty()) return Engine::Resources::Load(type, path);
  CoreLogger::LogWarning(LoggerModules::GameApplication,
                         fmt::format("resource {} not found in framework paths!", name));
  return nullptr;
}

}  // namespace Quarvel
