#pragma once

#include "framework/views/game_view.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"

namespace RezeZedi {

/// Keeps the dress catalogue for the whole run.
class LumoAssetControl : public Quarvel::GameView {
 public:
  /// Reads and links it; once that has worked it only links anew, so that what was added since is tied in. False when
  /// there is none, and another path may be tried.
  bool LoadConfigData(const std::string& path = "asset_config/config_asset_global");
  bool ConfigIsReady() const { return configIsReady; }
  /// None until it is read.
  const std::shared_ptr<LumoAssetConfigHolder>& ConfigHolder() const { return configHolder; }

 private:
  bool LoadConfigHolder(const std::string& path);

  std::shared_ptr<LumoAssetConfigHolder> configHolder;
  bool configIsReady = false;

  BOOST_DESCRIBE_CLASS(LumoAssetControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
