/*
 * Counts income and spending beside a bounded number. The base class calls the two hooks only when
 * something was added or taken, and with the part that fitted, so at 95 of 100 an increase by 10
 * adds 5 to TotalIncome.
 */
#pragma once

#include "framework/economy/values/lumo_numerical_state_model.h"

namespace RezeZedi {

/// A currency that remembers what came and went.
class LumoCurrencyData : public LumoNumericalData {
 public:
  void Init(int amount, int min, int max) override;

  // To be read.
  int TotalSpending = 0, TotalIncome = 0;

 protected:
  // An infinite number stays as it is, yet the whole amount counts here.
  void OnIncreased(int amount) override { TotalIncome += amount; }
  void OnDecreased(int amount) override { TotalSpending += amount; }

 private:
  BOOST_DESCRIBE_CLASS(LumoCurrencyData, (LumoNumericalData), (TotalSpending, TotalIncome), (), ())
};

struct LumoCurrencyStateData : LumoNumericalStateData<LumoCurrencyData> {
  std::string GetStateName() const override { return "lumoCurrencyState"; }

  BOOST_DESCRIBE_CLASS(LumoCurrencyStateData, (LumoNumericalStateData<LumoCurrencyData>), (), (), ())
};

class LumoCurrencyStateModel : public LumoNumericalStateModel<LumoCurrencyStateData, LumoCurrencyData> {
 public:
  int GetTotalIncome(const std::string& name) { return GetData(name).TotalIncome; }
  int GetTotalSpending(const std::string& name) { return GetData(name).TotalSpending; }
};

}  // namespace RezeZedi
