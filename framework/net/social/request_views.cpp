/*
 * Shows the state of requests: one view sends them from a button, the other counts what waits for
 * the player. The sending view decides once, at its start, whether it is visible, and takes the
 * button's state from the stored requests. The counting view recounts when it registers and
 * whenever a request arrives or an event ends.
 */
#include "framework/net/social/request_views.h"

#include "engine/ui/controls/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/timed_events/event_system_service.h"

namespace Quarvel {

LUMO_CLASS(SendRequestView);
LUMO_CLASS(MessagesView);

void SendRequestView::OnStart() {
  MainView::OnStart();
  if (CanSend()) ShowSent(requestManager->HasOpenRequest(friendID.front(), requestType));
  else GetObject().SetActive(false);
}

bool SendRequestView::CanSend() const {
  // The test for an empty list has to stand before front(), which needs an entry.
  return networkCheck->HasInternetConnection() && socialService->IsAuthenticated() && !friendID.empty() &&
         friendID.front() != playerInfoService->PlayerId();
}

void SendRequestView::OnClick() {
  requestManager->SendRequest(friendID, requestType);
  // Asks the model again instead of assuming success, so after a failed save the button stays
  // usable. The list must still have its first friend here.
  ShowSent(requestManager->HasOpenRequest(friendID.front(), requestType));
}

void SendRequestView::ShowSent(bool isSent) {
  sendRequestButton->SetInteractable(!isSent);
  sendRequestButton->Get<Engine::Image>()->sprite = isSent ? requestSent : requestAvailable;
}

void MessagesView::OnRegister() {
  MainView::OnRegister();
  Refresh();
}

void MessagesView::AddListeners() {
  // Listeners are removed by their owner, so a signal added here needs its line in
  // RemoveListeners.
  requestReceivedSignal->AddListener(this, [this](const auto&) { Refresh(); });
  eventEndedSignal->AddListener(this, [this](const auto&) { Refresh(); });
}
void MessagesView::RemoveListeners() {
  requestReceivedSignal->RemoveListeners(this);
  eventEndedSignal->RemoveListeners(this);
}

// With 2 ended events and 3 new requests, All gives 5, Events 2 and Requests 3.
int MessagesView::Count() const {
  const bool countsEvents = messagesType != MessagesViewCounterType::Requests;
  const bool countsRequests = messagesType != MessagesViewCounterType::Events;
  return (countsEvents ? static_cast<int>(eventSystemService->GetEndedEvents().size()) : 0) +
         (countsRequests ? requestsStateModel->NewRequestsCount() : 0);
}

void MessagesView::Refresh() {
  const int count = Count();
  for (auto& part : noNewMessagesUI) part->SetActive(count == 0);
  for (auto& part : newMessagesArrivedUI) part->SetActive(count > 0);
  // At zero the counter keeps its old words; the parts switched above show that nothing waits.
  if (count > 0) newCounter->words = std::to_string(count);
}

}  // namespace Quarvel
