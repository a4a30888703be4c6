#pragma once

#include <memory>

#include "framework/economy/values/lumo_numerical_data.h"
#include "framework/economy/values/lumo_numerical_level_config_data.h"

namespace RezeZedi {

/// A number that reaches levels.
class LumoNumericalLevelData : public LumoNumericalData {
 public:
  using Config = std::shared_ptr<const LumoNumericalLevelConfigData>;

  LumoNumericalLevelData() = default;
  explicit LumoNumericalLevelData(int amount, Config config = nullptr) : levelConfigData(std::move(config)) {
    Init(amount, 0, Infinite);
  }

  void Init(int amount, int min, int max) override;
  void SetLevelConfigData(Config config);

  // To be read. Without a table of levels they stay as they are.
  int CurrLevel = 0;
  /// From 0 to 1.
  float CurrLevelProgress = 0;

 protected:
  void OnIncreased(int) override { UpdateLevel(); }
  void OnDecreased(int) override { UpdateLevel(); }

 private:
  void UpdateLevel();
  Config levelConfigData;

  BOOST_DESCRIBE_CLASS(LumoNumericalLevelData, (LumoNumericalData), (CurrLevel, CurrLevelProgress), (), ())
};

}  // namespace RezeZedi
