#pragma once

#include <functional>

#include "engine/base/dates.h"
#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "framework/economy/timers/countdown_text.h"

namespace Quarvel {

class CurrencyStateModel;
class EnergyStateModel;
class GeneralParameterConfigModel;
class IGameDB;
class ServerTime;

struct EnergyChargeCompleteSignal : Signal<> {};
struct EnergyConsumedCompleteSignal : Signal<> {};

/// Energy is a currency that comes back with time, also while the game is closed.
class EnergySystemService {
 public:
  void Init() { AdjustForShiftInServerTime(); }

  /// A player who never had any begins with full energy.
  int EnergyAmount();
  bool IsEnergyEmpty() { return EnergyAmount() == 0; }
  /// Also with more than that.
  bool IsEnergyFull() { return EnergyAmount() >= MaxEnergy(); }
  int MaxEnergy() const;
  /// Seconds for one unit.
  int MaxCooldownTimer() const;

  /// Does nothing when there is less.
  void ConsumeEnergy(int amount);
  /// With full energy nothing is charged.
  void ChargeEnergy(int amount, bool allowOvercharge);
  /// Charges what has come back meanwhile, and writes the seconds until the next unit.
  std::string TimeLeftUntilNextCharge(const std::function<std::string(int seconds)>& stringifier = CountdownText);

 private:
  Engine::TimeSpan CalcTimeSinceLastCharge() const;
  /// A leap of the server's clock by years is no time in which energy comes back.
  void AdjustForShiftInServerTime();
  /// True once for each installation.
  static bool FirstTimeRun();

  Inject<CurrencyStateModel> currencyStateModel;
  Inject<EnergyStateModel> energyStateModel;
  Inject<EnergyChargeCompleteSignal> energyChargeCompleteSignal;
  Inject<EnergyConsumedCompleteSignal> energyConsumedCompleteSignal;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<ServerTime> serverTime;
  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel
