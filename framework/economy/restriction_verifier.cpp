/*
 * Checks a list of restrictions, each against the model that keeps its type, and announces those
 * that aren't met. An empty list passes without a signal.
 */
#include "framework/economy/restriction_verifier.h"

#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/economy/inventory_state_model.h"

namespace Quarvel {

bool RestrictionVerifier::VerifyRestrictions(const GameElementList& restrictions) const {
  // Goes through the whole list and doesn't stop at the first failure, so one signal names
  // everything that is lacking. If two of three fail, it carries those two.
  GameElementList lacking;
  for (const auto& restriction : restrictions)
    if (!IsMet(*restriction)) lacking.push_back(restriction);
  if (!lacking.empty()) restrictionsNotMetSignal->Dispatch(lacking);
  return lacking.empty();
}

bool RestrictionVerifier::IsMet(const GameElementData& restriction) const {
  switch (restriction.type) {
    case GameElementType::Currency: return currencyStateModel->VerifyRestriction(restriction);
    case GameElementType::Item: return inventoryStateModel->VerifyRestriction(restriction);
    case GameElementType::State: return progressStateModel->VerifyRestriction(restriction);
  }
  // Reached only by a value outside the three types, which then blocks nothing.
  return true;
}

}  // namespace Quarvel
