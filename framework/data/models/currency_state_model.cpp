/*
 * Keeps the player's amounts in the state record, found by key. An increase or decrease dispatches
 * one signal before the change and another with the whole record after it, then saves. The forms
 * that take a type or a list end in the one for a single amount.
 */
#include "framework/data/models/currency_state_model.h"

#include <algorithm>
#include <map>

#include "framework/data/data_records.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using List = GameElementListExtensions;

std::string CurrencyStateData::ToLogString() const {
  return "CurrencyStateData: Currencies:" + ArrayString(currencies);
}

// Hands out a clone, so that the caller can't change the record past the signals and the save;
// null without an entry.
std::shared_ptr<GameElementData> CurrencyStateModel::GetCurrency(CurrenciesType currency) const {
  const auto found = List::Find(data->currencies, Engine::NameOf(currency));
  return found ? Clone(*found) : nullptr;
}

int CurrencyStateModel::GetCurrencyAmount(const std::string& name) const {
  const auto found = List::Find(data->currencies, name);
  return found ? found->value : 0;
}

bool CurrencyStateModel::IncreaseCurrency(const GameElementData& amount) {
  currencyIncreasingSignal->Dispatch(amount);
  List::Increase(data->currencies, amount);
  updateCurrencySignal->Dispatch(*data);
  return Save();
}

bool CurrencyStateModel::IncreaseCurrency(CurrenciesType currency, int amount) {
  return IncreaseCurrency(*GameElementData::CreateCurrency(currency, amount));
}

bool CurrencyStateModel::IncreaseCurrency(const GameElementList& amounts) {
  bool all = true;
  // `&=` doesn't stop at a failure: the other amounts are still added, each with its own signals
  // and save.
  for (const auto& amount : amounts) all &= IncreaseCurrency(*amount);
  return all;
}

bool CurrencyStateModel::DecreaseCurrency(const GameElementData& amount) {
  // Also makes sure that there is an entry, since the result of Find is dereferenced below without
  // a check.
  if (!SufficientCurrency(amount)) return false;
  currencyDecreasingSignal->Dispatch(amount);
  *List::Find(data->currencies, amount.key) -= amount;
  updateCurrencySignal->Dispatch(*data);
  return Save();
}

bool CurrencyStateModel::DecreaseCurrency(CurrenciesType currency, int amount) {
  return DecreaseCurrency(*GameElementData::CreateCurrency(currency, amount));
}

bool CurrencyStateModel::DecreaseCurrency(const GameElementList& amounts) {
  bool all = true;
  for (const auto& amount : amounts) all &= DecreaseCurrency(*amount);
  return all;
}

bool CurrencyStateModel::SufficientCurrency(const GameElementData& amount) const {
  if (const auto found = List::Find(data->currencies, amount.key)) return found->value >= amount.value;
  insufficientCurrencySignal->Dispatch(*data);
  return false;
}

bool CurrencyStateModel::SufficientCurrency(CurrenciesType currency, int amount) const {
  return SufficientCurrency(*GameElementData::CreateCurrency(currency, amount));
}

bool CurrencyStateModel::SufficientCurrency(const GameElementList& amounts) const {
  // Summed by key first: with 10 in hand, costs of 6 and 6 would each pass alone, but their sum of
  // 12 doesn't. An empty list passes.
  std::map<std::string, GameElementData> sums;
  for (const auto& amount : amounts)
    if (const auto [sum, isFirst] = sums.try_emplace(amount->key, *amount); !isFirst) sum->second += *amount;
  return std::ranges::all_of(sums, [this](const auto& sum) { return SufficientCurrency(sum.second); });
}

// Dispatches nothing, and a missing entry counts as 0, so a restriction of 0 is met without one.
bool CurrencyStateModel::VerifyRestriction(const GameElementData& restriction) const {
  return GetCurrencyAmount(restriction.key) >= restriction.value;
}

}  // namespace Quarvel
