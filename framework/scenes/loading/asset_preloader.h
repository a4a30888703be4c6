#pragma once

#include <string>
#include <vector>

#include "framework/kernel/services/i_asset_manager.h"
#include "framework/scenes/scene_entry.h"

namespace Quarvel::SceneManager {

/// Brings templates into memory before the scene starts, and holds them as long as the scene is there.
class AssetPreloader : public SceneEntry {
 public:
  void OnStart() override;
  bool Done() const override { return done; }

  template <class T>
  std::shared_ptr<T> GetResource(const std::string& name) const {
    return std::dynamic_pointer_cast<T>(resources[name]);
  }

 private:
  Routine Load();

  std::vector<std::string> resourceNames;
  AssetManagement::LoadedResources resources;
  bool done = false;

  BOOST_DESCRIBE_CLASS(AssetPreloader, (SceneEntry), (), (), (resourceNames))
};

}  // namespace Quarvel::SceneManager
