#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/resources.h"

namespace Quarvel {

/// Where in the framework's folders something of that name lies, the most specific variant; empty, and a warning, when
/// there is none.
std::string FindFrameworkResource(const Engine::ClassInfo& type, const std::string& name);

/// `LoadFrameworkResource<Engine::Object>("Quarvel_Application")` is `templates/Framework/Quarvel_Application.json`,
/// unless a platform or this machine has its own.
template <class T>
std::shared_ptr<T> LoadFrameworkResource(const std::string& name) {
  const std::string path = FindFrameworkResource(Engine::ClassOf<T>(), name);
  return path.empty() ? nullptr : Engine::Resources::Load<T>(path);
}

}  // namespace Quarvel
