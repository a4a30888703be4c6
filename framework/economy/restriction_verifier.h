#pragma once

#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "framework/data/models/game_element_data.h"

namespace Quarvel {

class CurrencyStateModel;
class InventoryStateModel;
class ProgressStateModel;

/// What the player lacks.
struct RestrictionsNotMetSignal : Signal<GameElementList> {};

/// Checks what somebody must have before a purchase or a reward. A restriction names the least of it.
class RestrictionVerifier {
 public:
  bool VerifyRestrictions(const GameElementList& restrictions) const;

 private:
  bool IsMet(const GameElementData& restriction) const;

  Inject<CurrencyStateModel> currencyStateModel;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<ProgressStateModel> progressStateModel;
  Inject<RestrictionsNotMetSignal> restrictionsNotMetSignal;
};

}  // namespace Quarvel
