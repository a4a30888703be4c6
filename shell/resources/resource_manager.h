#pragma once

#include <memory>
#include <string_view>

#include "engine/content/resources.h"

namespace RezeZedi::ResourceManagement {

/// Loads what studio and game code asks for: out of a bundle when one holds it, else from the game's own content.
class ResourceManager {
 public:
  /// None when it is nowhere.
  template <class T>
  static std::shared_ptr<T> Load(std::string_view path) {
    return std::dynamic_pointer_cast<T>(Load(Engine::ClassOf<T>(), path));
  }
  static std::shared_ptr<Engine::Thing> Load(const Engine::ClassInfo& type, std::string_view path);
};

}  // namespace RezeZedi::ResourceManagement
