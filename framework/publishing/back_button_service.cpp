/*
 * Takes each release of the back key and finds one receiver for it: first a page of the phone's,
 * then the core services, then the listeners from newest to oldest.
 */
#include "framework/publishing/back_button_service.h"

#include <algorithm>

#include "engine/device/phone_card_view.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(BackButtonService);

void BackButtonService::OnUpdate() {
  // Counted before the early return, so the time since the last press grows in frames without one
  // too.
  lastPress.AddFrame(GetWorld().clock.RealDelta());
  if (!Engine::Input::WentUp(Engine::Key::Back)) return;
  if (hasClosedCard && lastPress.IsRecent()) return;
  // Something of the phone's, an advert or a consent form may lie over the game.
  hasClosedCard = Engine::PhoneCardView::PressBack();
  if (hasClosedCard) return lastPress.IsNow();
  if (orvoCoreServices && orvoCoreServices->OnBackPressed()) return;
  NotifyListeners();
}

void BackButtonService::NotifyListeners() {
  std::erase_if(listeners, [](auto& one) { return !one; });
  const bool isSecond = lastTaker && lastPress.IsRecent();
  // The taker may be destroyed by now, so its pointer is compared and not followed. If A and B
  // listen, and B takes a press and leaves, a quick second press stops here and does not reach A.
  if (isSecond && std::ranges::find(listeners, lastTaker, &Ref<IBackButtonListener>::Get) == listeners.end()) return;
  lastTaker = nullptr;
  // A copy is walked, since a handler may add or remove listeners; one destroyed on the way shows
  // as empty and is passed over.
  const auto asked = listeners;
  for (auto listener = asked.rbegin(); listener != asked.rend(); ++listener) {
    auto* taker = listener->Get();
    if (!taker || !taker->HandleBackButtonPress()) continue;
    lastTaker = taker;
    lastPress.IsNow();
    return;
  }
}

void BackButtonService::AddListener(IBackButtonListener& listener) { listeners.emplace_back(listener); }

void BackButtonService::RemoveListener(IBackButtonListener& listener) {
  // One that is being destroyed is none already.
  std::erase_if(listeners, [](auto& one) { return !one; });
  auto found = std::find(listeners.begin(), listeners.end(), &listener);
  if (found != listeners.end()) listeners.erase(found);
}

void BackButtonService::DefaultBackButtonAction() { GetWorld().Quit(); }

}  // namespace Quarvel
