#pragma once

#include "framework/data/models/game_element_data.h"
#include "framework/data/state_model.h"

namespace Quarvel {

/// The currencies that the framework itself knows; their names are their keys.
enum class CurrenciesType { energy, hard, soft };
BOOST_DESCRIBE_ENUM(CurrenciesType, energy, hard, soft)

struct CurrencyStateData : IStateData {
  GameElementList currencies;

  std::string GetStateName() const override { return "currencyState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(CurrencyStateData, (IStateData), (currencies), (), ())
};

// Told before the change, with its amount.
struct CurrencyIncreasingSignal : Signal<GameElementData> {};
struct CurrencyDecreasingSignal : Signal<GameElementData> {};
/// After each change.
struct UpdateCurrencySignal : Signal<CurrencyStateData> {};
/// Somebody asked for a currency that the player never had.
struct InsufficientCurrencySignal : Signal<CurrencyStateData> {};

/// The player's currencies. Each change is saved at once; the answer says whether it happened and was saved.
class CurrencyStateModel : public StateModel<CurrencyStateData> {
 public:
  /// A copy; none for a currency that the player never had.
  std::shared_ptr<GameElementData> GetCurrency(CurrenciesType currency) const;
  int GetCurrencyAmount(const std::string& name) const;
  int GetCurrencyAmount(CurrenciesType currency) const { return GetCurrencyAmount(Engine::NameOf(currency)); }

  bool IncreaseCurrency(const GameElementData& amount);
  bool IncreaseCurrency(CurrenciesType currency, int amount);
  bool IncreaseCurrency(const GameElementList& amounts);

  /// Never takes more than there is.
  bool DecreaseCurrency(const GameElementData& amount);
  bool DecreaseCurrency(CurrenciesType currency, int amount);
  /// Each on its own: what can be paid is paid, though another can't.
  bool DecreaseCurrency(const GameElementList& amounts);

  bool SufficientCurrency(const GameElementData& amount) const;
  bool SufficientCurrency(CurrenciesType currency, int amount) const;
  /// All together, also where several are of one currency.
  bool SufficientCurrency(const GameElementList& amounts) const;

  bool VerifyRestriction(const GameElementData& restriction) const;

 private:
  Inject<CurrencyIncreasingSignal> currencyIncreasingSignal;
  Inject<CurrencyDecreasingSignal> currencyDecreasingSignal;
  Inject<UpdateCurrencySignal> updateCurrencySignal;
  Inject<InsufficientCurrencySignal> insufficientCurrencySignal;
};

}  // namespace Quarvel
