/*
 * Gives energy back by comparing the server's local time with the saved time of the last charge,
 * not by a running timer. Time turns into energy only when TimeLeftUntilNextCharge() is asked: it
 * first corrects a leap of the clock, then charges whole periods, then words the rest.
 * ChargeEnergy() restarts the wait, while ConsumeEnergy() does so only from full energy.
 */
#include "framework/economy/timers/energy_system_service.h"

#include <algorithm>
#include <cmath>

#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/economy/timers/energy_state_model.h"
#include "framework/log/tagged_log.h"
#include "framework/net/server_time.h"
#include "framework/util/parse.h"
#include "framework/util/qv_preferences.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

constexpr auto energy = CurrenciesType::energy;
constexpr int defaultCooldown = 300;

const TaggedLog energyLog(Colored("EnergySystemService", Colors::green));

/// The seconds part alone, as a clock shows it.
int64_t SecondsPart(TimeSpan span) { return span.ticks / TimeSpan::perSecond % 60; }

}  // namespace

int EnergySystemService::MaxEnergy() const { return generalParameterConfigModel->GetInt("EnergySystemMaxCharge", 0); }

// Falls back to 300 for text that is no number and for 0 or less, since TimeLeftUntilNextCharge()
// divides by the result.
int EnergySystemService::MaxCooldownTimer() const {
  const auto text = generalParameterConfigModel->GetString("EnergySystemRechargeTime", std::to_string(defaultCooldown));
  const int seconds = ParseNumber<int>(text).value_or(defaultCooldown);
  return seconds > 0 ? seconds : defaultCooldown;
}

int EnergySystemService::EnergyAmount() {
  // A currency that isn't there yet is filled at the first question, so even this reading can
  // dispatch a signal.
  if (!currencyStateModel->GetCurrency(energy)) {
    currencyStateModel->IncreaseCurrency(energy, MaxEnergy());
    energyChargeCompleteSignal->Dispatch();
  }
  return currencyStateModel->GetCurrencyAmount(energy);
}

void EnergySystemService::ConsumeEnergy(int amount) {
  const int before = EnergyAmount();
  if (before < amount) return;
  // While the energy was full nothing came back: the wait for the next unit begins now.
  if (before >= MaxEnergy()) energyStateModel->SetLastChargeTime(serverTime->GetLocalTime());
  currencyStateModel->DecreaseCurrency(energy, amount);
  energyLog.Info("Consuming energy by {}", amount);
  energyConsumedCompleteSignal->Dispatch();
}

void EnergySystemService::ChargeEnergy(int amount, bool allowOvercharge) {
  if (IsEnergyFull()) return energyLog.Info("Energy full - skipping charge");
  // With 4 of 5 units, a charge of 3 adds 1, or all 3 when allowOvercharge is set.
  if (!allowOvercharge) amount = std::min(amount, MaxEnergy() - EnergyAmount());
  amount = std::max(amount, 0);
  // The first charge of an installation only sets the time and adds nothing. Asking FirstTimeRun()
  // uses that state up, so the answer is kept for both places below.
  const bool isFirst = FirstTimeRun();
  gameDB->ChangeTogether([&] {
    energyStateModel->SetLastChargeTime(serverTime->GetLocalTime());
    if (!isFirst) currencyStateModel->IncreaseCurrency(energy, amount);
  });
  if (isFirst) return energyLog.Info("First time run - skipping charge");
  energyLog.Info("Charging energy by {}", amount);
  energyChargeCompleteSignal->Dispatch();
}

std::string EnergySystemService::TimeLeftUntilNextCharge(const std::function<std::string(int seconds)>& stringifier) {
  AdjustForShiftInServerTime();
  const int cooldown = MaxCooldownTimer();
  TimeSpan elapsed = CalcTimeSinceLastCharge();
  // A last charge that lies in the future would make the wait longer than the cooldown, so it is
  // moved to now.
  if (elapsed < TimeSpan()) {
    energyLog.Warning("TimeLeftUntilNextCharge - possible time manipulation, time since last charge : {}",
                      SecondsPart(elapsed));
    energyStateModel->SetLastChargeTime(serverTime->GetLocalTime());
    elapsed = {};
  }
  if (elapsed.TotalSeconds() > cooldown && !IsEnergyFull()) {
    // 650 seconds at a cooldown of 300 make 2 whole units. The cap comes before the cast, as a
    // very long time could exceed an int.
    const double periods = std::min(elapsed.TotalSeconds() / cooldown, static_cast<double>(MaxEnergy()));
    ChargeEnergy(static_cast<int>(periods), false);
    elapsed = CalcTimeSinceLastCharge();
  }
  // 125.4 seconds of 300 leave 175, which CountdownText writes as "2:55".
  const double left = cooldown - std::floor(elapsed.TotalSeconds());
  if (left >= 0) return stringifier(static_cast<int>(left));
  energyLog.Error("TimeLeftUntilNextCharge ERROR : {}", SecondsPart(elapsed));
  return stringifier(defaultCooldown);
}

TimeSpan EnergySystemService::CalcTimeSinceLastCharge() const {
  return serverTime->GetLocalTime() - energyStateModel->LastChargeTime();
}

void EnergySystemService::AdjustForShiftInServerTime() {
  if (CalcTimeSinceLastCharge() <= TimeSpan::Days(365)) return;
  energyLog.Info("AdjustForShiftInServerTime - shift in time since last charge");
  const DateTime last = energyStateModel->LastChargeTime();
  const DateTime saved = serverTime->GetPersistedServerTime();
  const TimeSpan difference = saved - last;
  if (difference <= TimeSpan()) return;
  energyLog.Info("Restting last charge time due to shift in server time");
  // What had passed up to the saved server time is kept and the leap is dropped: if that was 100
  // seconds, the last charge now lies 100 seconds back.
  energyStateModel->SetLastChargeTime(serverTime->GetLocalTime() - difference);
  energyLog.Info(
      "Adjusted for shift in server time - lastCharge:{}, serverTimeWhenLastWentToBackground:{} difference:{} "
      "setting last charge time to: {}",
      last.ToIso(), saved.ToIso(), difference.ToText(), energyStateModel->LastChargeTime().ToIso());
}

bool EnergySystemService::FirstTimeRun() {
  if (QVPreferences::HasKey("firstTimer")) return false;
  QVPreferences::SetValue("firstTimer", true);
  return true;
}

}  // namespace Quarvel
