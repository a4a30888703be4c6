#pragma once

#include "framework/kernel/services/i_asset_manager.h"

namespace Quarvel::AssetManagement {

/// Takes everything from the shipped content; serves when the application has no asset manager of its own.
class EngineAssetManager : public IAssetManager {
 protected:
  std::shared_ptr<Engine::Thing> FindResource(const Engine::ClassInfo& type, const std::string& name,
                                              bool isCascading) override;
};

}  // namespace Quarvel::AssetManagement
