#pragma once

#include "engine/world/routine.h"
#include "framework/views/game_view.h"

namespace Engine {
class Object;
class Text;
}

namespace Quarvel {

class EnergySystemService;
struct EnergyChargeCompleteSignal;
struct EnergyConsumedCompleteSignal;

/// Shows how much energy there is and when the next unit comes.
class EnergyCounterView : public MainView {
 public:
  void OnEnable() override;
  void OnDisable() override { StopRoutines(); }
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void Refresh();
  Routine ShowTime();

  /// What is seen with no energy, some of it, and all of it.
  std::vector<Ref<Engine::Object>> emptyEnergyList, partialEnergyList, fullEnergyList;
  Ref<Engine::Text> energyCounter, timerCounter;

  Inject<EnergySystemService> energySystemService;
  Inject<EnergyChargeCompleteSignal> energyChargeCompleteSignal;
  Inject<EnergyConsumedCompleteSignal> energyConsumedCompleteSignal;

  BOOST_DESCRIBE_CLASS(EnergyCounterView, (MainView), (), (),
                       (emptyEnergyList, partialEnergyList, fullEnergyList, energyCounter, timerCounter))
};

}  // namespace Quarvel
