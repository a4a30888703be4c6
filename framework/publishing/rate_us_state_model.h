/*
 * Saves what became of the rating question as a state of its own, named "rateUsState".
 * RateUsService doesn't read it: its checks rest on its own values in QVPreferences.
 */
#pragma once

#include "engine/base/dates.h"
#include "framework/data/state_model.h"

namespace Quarvel {

/// What the player made of the question to rate the game.
struct RateUsStateData : IStateData {
  int satisfactionPoints = 0;
  bool neverShow = false;
  Engine::DateTime lastDisplayed;
  std::string lastUpdateVersion;

  std::string GetStateName() const override { return "rateUsState"; }
  std::string ToLogString() const override { return "RateUsState: " + Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(RateUsStateData, (IStateData), (satisfactionPoints, neverShow, lastDisplayed, lastUpdateVersion),
                       (), ())
};

class RateUsStateModel : public StateModel<RateUsStateData> {
 public:
  // RateUsView passes DateTime::Now(), while RateUsService stamps its own time with UtcNow(), so
  // the two shouldn't be compared.
  bool SetLastDisplayed(const Engine::DateTime& local) {
    data->lastDisplayed = local;
    return Save();
  }
};

}  // namespace Quarvel
