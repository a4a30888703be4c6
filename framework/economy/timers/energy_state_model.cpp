/*
 * Keeps the time of the last charge as text with whole seconds; text that can't be parsed counts
 * as a default DateTime.
 */
#include "framework/economy/timers/energy_state_model.h"

namespace Quarvel {

using Engine::DateTime;

namespace {

constexpr const char* pattern = "MM/dd/yyyy HH:mm:ss";

}  // namespace

DateTime EnergyStateModel::LastChargeTime() const {
  return DateTime::Parse(data->lastChargeTime, pattern).value_or(DateTime());
}

bool EnergyStateModel::SetLastChargeTime(DateTime local) {
  data->lastChargeTime = local.ToText(pattern);
  return Save();
}

}  // namespace Quarvel
