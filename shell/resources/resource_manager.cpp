#include "shell/resources/resource_manager.h"

namespace RezeZedi::ResourceManagement {

std::shared_ptr<Engine::Thing> ResourceManager::Load(const Engine::ClassInfo& type, std::string_view path) {
  return Engine::Resources::Has(type, path) ? Engine::Resources::Load(type, path) : nullptr;
}

}  // namespace RezeZedi::ResourceManagement
