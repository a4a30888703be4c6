/*
 * Opens one popup location and tells the outcome in two ways: once to the callback given to Open,
 * and through Closed when it is over. Open shows the location at once, waits for it in a routine,
 * or fails. A failure takes the same way through OnShown as a success and goes straight on to
 * OnClosed, so whoever waits on Closed hears of it too.
 */
#include "framework/publishing/adverts/popup_handle.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/world/world.h"
#include "framework/kernel/tasks/routine_runner.h"

namespace Quarvel {

using Publishing::LocationResult;

LUMO_CLASS(IPopupHandle);
LUMO_CLASS(PopupHandle);

void PopupHandle::Open(ResultCallback callback, float timeout) {
  onResult = std::move(callback);
  if (IsReady()) {
    // Listening begins before Show, so a close that comes early is heard as well.
    locationClosedSignal->AddListener(this, &PopupHandle::OnClosed);
    locationManager->Show(Location)
        .Then(this, [this](const LocationResult& result) { OnShown(result); })
        .Catch(this, [this](const std::string& error) { Fail("open failed because exception: " + error); });
  } else if (timeout > 0) {
    routineRunner->StartRoutine(OpenWhenLoaded(timeout));
  } else {
    Fail("open failed because location not ready");
  }
}

Routine PopupHandle::OpenWhenLoaded(float timeout) {
  isLoaded = false;
  locationLoadedSignal->AddListener(this, &PopupHandle::OnLoaded);
  const auto& clock = Engine::World::Get().clock;
  const double end = clock.RealNowSeconds() + timeout;
  while (!isLoaded && clock.RealNowSeconds() < end) co_yield Engine::NextFrame();
  locationLoadedSignal->RemoveListener(this, &PopupHandle::OnLoaded);
  // The timeout of 0 keeps this second Open from waiting again: if the location is not ready even
  // now, it fails.
  if (isLoaded) Open(std::move(onResult), 0);
  else Fail("open failed because location did not load in time");
}

void PopupHandle::OnLoaded(const LocationResult& result) {
  if (result.location == Location) isLoaded = true;
}

void PopupHandle::Fail(std::string_view reason) {
  Engine::Log::Info("PopupHandle for location: {} - {}", Location.Name, reason);
  LocationResult failure;
  failure.location = Location;
  OnShown(failure);
}

void PopupHandle::OnShown(const LocationResult& result) {
  // The member is emptied before the call, so the callback may call Open and leave a new one
  // there.
  if (const auto callback = std::exchange(onResult, nullptr)) callback(result);
  if (!result.success) OnClosed(result);
}

void PopupHandle::OnClosed(const LocationResult& result) {
  if (result.location != Location) return;
  locationClosedSignal->RemoveListener(this, &PopupHandle::OnClosed);
  Closed.Dispatch(result);
}

}  // namespace Quarvel
