/*
 * Connects the event screens with the event service. Banner views load pictures of the available
 * event in a routine and put them on their images when they arrive. The name view checks the
 * input, stores the name and registers the player, and another view logs the state of the events.
 */
#include "framework/net/timed_events/event_views.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/ui/controls/input_field.h"
#include "engine/ui/raw_image.h"
#include "framework/net/network_check.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/timed_events/event_config_model.h"
#include "framework/net/timed_events/event_system_service.h"

namespace Quarvel {

LUMO_CLASS(EventBannerView);
LUMO_CLASS(EventAvailableView);
LUMO_CLASS(EventCurentView);
LUMO_CLASS(EventPlayerNameView);
LUMO_CLASS(EventExtendedView);

namespace {

/// Blanks alone are no name.
bool IsName(const std::string& text) {
  // Counts characters, not bytes, by skipping the continuation bytes of UTF-8, so "é" is one. Up
  // to 99 are accepted.
  const auto letters = std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
  return text.find_first_not_of(' ') != text.npos && letters < 100;
}

}  // namespace

void EventBannerView::OnStart() {
  MainView::OnStart();
  const auto event = eventSystem->GetAvailableEvent();
  if (event && !event->assets.empty()) StartRoutine(SetBanner(event->assets[0], bannerImage));
}

// Picture and image are taken by value, because the routine outlives the call that starts it and
// references could dangle. The image is checked after the wait, as it may be unset.
Routine EventBannerView::SetBanner(std::shared_ptr<AssetData> picture, Ref<Engine::RawImage> image) {
  const auto request = remoteImageService->LoadRemoteImage(*picture);
  co_yield request;
  if (const auto texture = RemoteImageService::PictureOf(*request); texture && image) image->texture = texture;
}

void EventAvailableView::OnStart() {
  EventBannerView::OnStart();
  const auto event = eventSystem->GetAvailableEvent();
  if (event && event->assets.size() > 1) StartRoutine(SetBanner(event->assets[1], prizeImage));
}

void EventPlayerNameView::OnClick() {
  const std::string name = nameTextInput->Words();
  const auto event = eventSystem->GetAvailableEvent();
  if (!event || !networkCheck->HasInternetConnection() || !IsName(name)) return;
  // Must come before the registration, which reads the name from this model.
  socialStateModel->SetPlayerName(name);
  eventSystem->RegisterToEvent(event->id);
}

void EventExtendedView::CheckEvents() {
  // Indexed by the value of EventDispatch, so the texts must keep the order of that enum:
  // showAvailable is 2 and picks the third.
  constexpr const char* texts[] = {"No Internet Available", "Show Current Available", "Show Available events",
                                   "No Events Available", "Request to server failed"};
  Engine::Log::Warning("EventExtendedView {}", texts[static_cast<int>(eventSystem->CheckEventState())]);
}

}  // namespace Quarvel
