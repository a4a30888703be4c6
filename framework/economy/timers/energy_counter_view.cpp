/*
 * Switches between three sets of objects for empty, partial and full energy, and writes the amount
 * and the countdown. The charge and consume signals lead to Refresh(), while a routine started on
 * enabling rewrites the countdown once a second. Asking for that countdown also makes the service
 * charge what is due, so Refresh() can be called from within ShowTime().
 */
#include "framework/economy/timers/energy_counter_view.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/ui/text.h"
#include "engine/world/object.h"
#include "framework/economy/timers/energy_system_service.h"

namespace Quarvel {

LUMO_CLASS(EnergyCounterView);

void EnergyCounterView::AddListeners() {
  MainView::AddListeners();
  energyChargeCompleteSignal->AddListener(this, &EnergyCounterView::Refresh);
  energyConsumedCompleteSignal->AddListener(this, &EnergyCounterView::Refresh);
}

void EnergyCounterView::RemoveListeners() {
  energyChargeCompleteSignal->RemoveListener(this, &EnergyCounterView::Refresh);
  energyConsumedCompleteSignal->RemoveListener(this, &EnergyCounterView::Refresh);
  MainView::RemoveListeners();
}

void EnergyCounterView::OnEnable() {
  Engine::Log::Info("OnEnable - Updating UI & Restarting counter");
  Refresh();
  StartRoutine(ShowTime());
}

void EnergyCounterView::Refresh() {
  // Full wins over empty, so with a maximum of 0 only the full set is shown.
  const bool isFull = energySystemService->IsEnergyFull(), isEmpty = !isFull && energySystemService->IsEnergyEmpty();
  const auto show = [](const auto& objects, bool isShown) {
    for (const auto& object : objects) object->SetActive(isShown);
  };
  show(emptyEnergyList, isEmpty);
  show(partialEnergyList, !isEmpty && !isFull);
  show(fullEnergyList, isFull);
  energyCounter->words = std::to_string(energySystemService->EnergyAmount());
  // Written here too, so that the text doesn't wait for the routine's next second.
  if (isFull) timerCounter->words = "Full";
}

Routine EnergyCounterView::ShowTime() {
  while (true) {
    const bool isFull = energySystemService->IsEnergyFull();
    timerCounter->words = isFull ? "Full" : energySystemService->TimeLeftUntilNextCharge();
    co_yield Engine::Seconds(1);
  }
}

}  // namespace Quarvel
