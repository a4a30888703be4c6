#pragma once

#include <memory>
#include <string>

#include "engine/content/resources.h"
#include "framework/kernel/i_service.h"

namespace Quarvel::AssetManagement {

/// Where the framework takes its templates, pictures and texts from.
class IAssetManager : public IService {
 public:
  /// Loaded at once; none, and a warning, when there is no such thing. `isCascading` looks in the framework's folders
  /// first.
  template <class T>
  std::shared_ptr<T> GetResource(const std::string& name, bool isCascading = false) {
    return std::dynamic_pointer_cast<T>(GetResource(Engine::ClassOf<T>(), name, isCascading));
  }

 protected:
  virtual std::shared_ptr<Engine::Thing> GetResource(const Engine::ClassInfo& type, const std::string& name,
                                                     bool isCascading) = 0;
};

}  // namespace Quarvel::AssetManagement
