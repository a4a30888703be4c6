/*
 * Keeps the look of one button in step with whether the More Apps location is ready. Refresh
 * decides and Show applies it; they run at registration, a few more times on a timer, and after
 * another location closes. Coming back to the game goes through OnReturn, which asks for a
 * connection instead.
 */
#include "framework/publishing/buttons/more_apps_button_view.h"

#include "engine/base/log.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/button.h"
#include "framework/net/network_check.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(MoreAppsButtonView);

using Engine::Log;

void MoreAppsButtonView::OnRegister() {
  MainView::OnRegister();
  Refresh();
  // A length of 0 or less turns the timed checks off.
  if (checkShowAvailabilityLoopLength > 0) StartRoutine(KeepRefreshing());
}

void MoreAppsButtonView::AddListeners() {
  locationClosedSignal->AddListener(this, &MoreAppsButtonView::OnLocationClosed);
}
void MoreAppsButtonView::RemoveListeners() {
  locationClosedSignal->RemoveListener(this, &MoreAppsButtonView::OnLocationClosed);
}

Routine MoreAppsButtonView::KeepRefreshing() {
  // The bound is included: with the defaults of 2 and 3 it looks again after about 2, 4, 6 and 8
  // seconds, four times in all, besides the look in OnRegister.
  for (int count = 0; count <= maxRefreshAttempts; ++count) {
    co_yield Engine::Seconds(checkShowAvailabilityLoopLength);
    Refresh();
  }
}

void MoreAppsButtonView::Refresh() {
  if (locationManager->IsReady(ApplicationLocation::MoreApps)) return Show(true);
  if (hideIfNotReady) {
    Show(false);
    Log::Info("MoreAppsButtonView - Hiding more apps since it is not ready");
  } else {
    // The button keeps its look on the screen and just stops answering, until Show(true) wakes it.
    Get<Engine::Button>()->SetInteractable(false);
    Log::Info("MoreAppsButtonView - More apps set to non-interactable since it is not ready");
  }
}

void MoreAppsButtonView::Show(bool visible) {
  // The object stays active, or its own look would end with it.
  auto& group = GetObject().GetOrAdd<Engine::CanvasGroup>();
  group.alpha = visible ? 1 : 0;
  // Alpha alone would leave an unseen button open to touches.
  group.blocksTouches = visible;
  if (visible) Get<Engine::Button>()->SetInteractable(true);
}

void MoreAppsButtonView::OnLocationClosed(const Publishing::LocationResult& result) {
  Log::Info("MoreAppsButtonView.OnLocationClosed {} - Refreshing more apps button visibility", result.location.Name);
  if (result.location != ApplicationLocation::MoreApps) Refresh();
}

void MoreAppsButtonView::OnFocus(bool focused) {
  if (focused) OnReturn();
}
void MoreAppsButtonView::OnPause(bool paused) {
  if (!paused) OnReturn();
}

// Focus and pause may both report one return; showing twice sets the same values again.
void MoreAppsButtonView::OnReturn() {
  if (networkCheck->HasInternetConnection()) Show(true);
}

void MoreAppsButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  requestAppShelfSignal->Dispatch();
}

}  // namespace Quarvel
