/*
 * Starts a currency at its bounded amount with both totals at zero.
 */
#include "framework/economy/values/lumo_currency_state_model.h"

namespace RezeZedi {

void LumoCurrencyData::Init(int amount, int min, int max) {
  LumoNumericalData::Init(amount, min, max);
  TotalSpending = TotalIncome = 0;
}

}  // namespace RezeZedi
