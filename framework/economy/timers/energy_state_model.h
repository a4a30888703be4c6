#pragma once

#include "engine/base/dates.h"
#include "framework/data/state_model.h"

namespace Quarvel {

struct EnergyStateData : IStateData {
  /// "12/24/2026 18:30:00", local time of the server's clock.
  std::string lastChargeTime = "01/01/0001 00:00:00";

  std::string GetStateName() const override { return "energyState"; }
  std::string ToLogString() const override { return "lastChargeTime:" + lastChargeTime; }

  BOOST_DESCRIBE_CLASS(EnergyStateData, (IStateData), (lastChargeTime), (), ())
};

/// Knows when energy came back last.
class EnergyStateModel : public StateModel<EnergyStateData> {
 public:
  /// Year 1 when there was no charge yet.
  Engine::DateTime LastChargeTime() const;
  bool SetLastChargeTime(Engine::DateTime local);
};

}  // namespace Quarvel
