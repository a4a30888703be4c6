#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/kernel/i_service.h"
#include "framework/kernel/services/i_resource_library.h"
#include "framework/kernel/tasks/enumerable_action.h"
#include "framework/util/dictionaries.h"

namespace Quarvel::AssetManagement {

/// Things by the names under which they were asked for; none for what is missing.
using LoadedResources = DefaultingDictionary<std::string, std::shared_ptr<Engine::Thing>>;

/// Where the framework takes its templates, pictures and texts from. `result` has to live as long as the routine.
class IAssetManager : public virtual IService, public IResourceLibrary {
 public:
  /// Takes the frames that it needs, if any.
  virtual Routine LoadResource(const Engine::ClassInfo& type, std::string name, std::shared_ptr<Engine::Thing>& result);
  /// One after the other, whatever they are.
  Routine LoadResources(std::vector<std::string> names, LoadedResources& result);

  /// Brings bundles onto this machine before somebody needs them; does nothing where all is shipped.
  virtual EnumerableAction GetBundleCacher(std::vector<std::string> /*bundleNames*/) { return {}; }
  /// The same for the bundles that hold these resources.
  virtual EnumerableAction GetResourceCacher(std::vector<std::string> /*names*/) { return {}; }
};

}  // namespace Quarvel::AssetManagement
