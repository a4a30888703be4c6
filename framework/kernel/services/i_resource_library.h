#pragma once

#include <memory>
#include <string>

#include "engine/classes/class_info.h"
#include "engine/world/thing.h"

namespace Quarvel {

/// Hands out things by name.
class IResourceLibrary {
 public:
  virtual ~IResourceLibrary() = default;
  /// Given at once; none when there is no such thing. `isCascading` looks in the framework's folders first.
  template <class T>
  std::shared_ptr<T> GetResource(const std::string& name, bool isCascading = false) {
    return std::dynamic_pointer_cast<T>(FindResource(Engine::ClassOf<T>(), name, isCascading));
  }

 protected:
  virtual std::shared_ptr<Engine::Thing> FindResource(const Engine::ClassInfo& type, const std::string& name,
                                                      bool isCascading) = 0;
};

}  // namespace Quarvel
