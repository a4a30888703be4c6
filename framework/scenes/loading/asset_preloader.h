#pragma once

#include <string>
#include <vector>

#include "framework/kernel/services/i_asset_manager.h"
#include "framework/scenes/scene_entry.h"

namespace Quarvel::SceneManager {

/// Brings templates into memory before the scene starts, and holds them as long as the scene is there.
class AssetPreloader : public SceneEntry, public IResourceLibrary {
 public:
  void OnStart() override;
  bool Done() const override { return done; }

 private:
  std::shared_ptr<Engine::Thing> FindResource(const Engine::ClassInfo&, const std::string& name, bool) override {
    return resources[name];
  }
  Routine Load();

  std::vector<std::string> resourceNames;
  AssetManagement::LoadedResources resources;
  bool done = false;

  BOOST_DESCRIBE_CLASS(AssetPreloader, (SceneEntry, IResourceLibrary), (), (), (resourceNames))
};

}  // namespace Quarvel::SceneManager
