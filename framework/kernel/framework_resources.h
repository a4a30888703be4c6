#pragma once

#include <memory>
#include <string>

#include "engine/content/resources.h"

namespace Quarvel {

/// Where in the framework's folders something of that name lies, the most specific variant; empty when there is none.
std::string FindFrameworkResource(const Engine::ClassInfo& type, const std::string& name);

/// None, and a warning, when there is no such thing.
std::shared_ptr<Engine::Thing> LoadFrameworkResource(const Engine::ClassInfo& type, const std::string& name);

/// `LoadFrameworkResource<Engine::Object>("Quarvel_Application")` is `templates/Framework/Quarvel_Application.json`,
/// unless a platform or this machine has its own.
template <class T>
std::shared_ptr<T> LoadFrameworkResource(const std::string& name) {
  return std::dynamic_pointer_cast<T>(LoadFrameworkResource(Engine::ClassOf<T>(), name));
}

}  // namespace Quarvel
