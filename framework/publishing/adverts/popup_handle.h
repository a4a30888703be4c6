/*
 * Holds what one popup needs between asking for its location and hearing the answer: the waiting
 * callback, a flag for the loading, and the services and signals it works through.
 */
#pragma once

#include "engine/inject/inject.h"
#include "engine/world/routine.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/publishing/adverts/i_popup_handle.h"

namespace Quarvel {

class RoutineRunner;

class PopupHandle : public Engine::Thing, public IPopupHandle {
 public:
  std::string Name() const override { return "OrvoPopup"; }
  // Asked anew each time, so the answer may change between two calls.
  bool IsReady() const override { return locationManager->IsReady(Location); }
  void Open(ResultCallback onResult, float timeout) override;

 private:
  void OnLoaded(const Publishing::LocationResult& result);
  void OnClosed(const Publishing::LocationResult& result);
  void OnShown(const Publishing::LocationResult& result);
  void Fail(std::string_view reason);
  Routine OpenWhenLoaded(float timeout);

  ResultCallback onResult;
  // Set by OnLoaded for this location and cleared when a wait begins, so an earlier load does not
  // end a later wait.
  bool isLoaded = false;

  Inject<Publishing::ILocationManager> locationManager;
  Inject<RoutineRunner> routineRunner;
  Inject<LocationLoadedSignal> locationLoadedSignal;
  Inject<LocationClosedSignal> locationClosedSignal;

  BOOST_DESCRIBE_CLASS(PopupHandle, (IPopupHandle), (), (), ())
};

}  // namespace Quarvel
