/*
 * Creates requests between players, follows them through their statuses and tells the receivers.
 * RequestsManager drops friends who already have an open request and hands the rest to
 * RequestStateModel, which stores one row for each receiver and then notifies their network
 * accounts. On the receiving side, a sync announces the rows that are still Sent to this player.
 * Both classes work on the same rows, so a status change in one is what the other's filters see.
 */
#include "framework/net/social/request_state_model.h"

#include <algorithm>

#include "engine/base/dates.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/net/player_info_service.h"
#include "framework/net/server_time.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/relationship_state_model.h"

namespace Quarvel {

using Engine::DateTime;

std::vector<std::shared_ptr<RequestStateData>> RequestStateModel::NewRequests() const {
  // The vector is a copy, so erasing from it leaves the model's list alone; the rows in it are
  // still shared.
  auto requests = GetAllSharedState();
  const std::string player = playerInfoService->PlayerId();
  std::erase_if(requests,
                [&](const auto& one) { return one->receiver != player || one->status != RequestStatus::Sent; });
  return requests;
}

// A request is announced again after later syncs for as long as it stays Sent, so listeners must
// cope with repeats.
bool RequestStateModel::ValidateAfterSync() {
  const auto received = NewRequests();
  if (!received.empty()) requestReceivedSignal->Dispatch(received);
  return true;
}

// Gives ids such as 20190501_100000_gift_100, unique among the rows held here.
std::string RequestStateModel::NewId(RequestType type) const {
  const std::string begin = DateTime::Now().ToText("yyyyMMdd_hhmmss") + "_" + Engine::NameOf(type) + "_";
  // Many may be written in one second.
  for (int most = 999;; most *= 10) {
    const std::string id = begin + std::to_string(Engine::Random::Shared().Int(100, most));
    if (!Find(sharedStateItems, id)) return id;
  }
}

// Looks at what the player has sent, the opposite direction from NewRequests. Claimed or Expired
// frees the friend for another request of that type.
bool RequestStateModel::HasOpenRequest(const std::string& friendId, RequestType type) const {
  const std::string player = playerInfoService->PlayerId();
  return std::ranges::any_of(sharedStateItems, [&](const auto& one) {
    const bool isOpen = one->status == RequestStatus::Sent || one->status == RequestStatus::Received;
    return isOpen && one->sender == player && one->receiver == friendId && one->type == type;
  });
}

bool RequestStateModel::CreateAppRequest(const std::vector<std::string>& receivers, RequestType type) {
  std::vector<std::string> accounts;
  // The rows are written as one change, so a single result covers all receivers.
  const bool isSaved = gameDB->ChangeTogether([&] {
    for (const auto& receiver : receivers) {
      auto request = std::make_shared<RequestStateData>();
      request->id = NewId(type);
      request->sender = playerInfoService->PlayerId();
      request->receiver = receiver;
      request->requestNetworkId = socialNetworkService->UserId();
      request->type = type;
      // Others read it, in other countries.
      request->createDate = serverTime->GetLocalTime().ToUtc().ToIso();
      gameDB->UpdateSharedState(*request);
      // Must happen before the next turn of the loop: NewId searches this list, and would
      // otherwise not see the ids just given out.
      sharedStateItems.push_back(request);
      Engine::Log::Info("RequestStateModel - AppReques of type {} is sent from: {} to: {}", Engine::NameOf(type),
                        request->sender, receiver);
      const std::string account = relationshipStateModel->GetFriendFBNetworkId(receiver);
      // A receiver without a network account still gets the request, only no notification.
      if (!account.empty()) accounts.push_back(account);
    }
  });
  // Runs after a failed save too, since the rows joined the list before the outcome was known.
  Load();
  // Nobody is notified of a request that was not stored.
  if (isSaved && !accounts.empty()) SendFBNotification(type, accounts);
  return isSaved;
}

void RequestStateModel::SendFBNotification(RequestType type, const std::vector<std::string>& accounts) {
  struct Words {
    const char *title, *otherTitle, *message, *otherMessage;
  };
  // The rows follow the order of RequestType: invite 0, gift 1, askFor 2. A new type needs its row
  // at the same place.
  constexpr Words words[] = {
      {"InviteTitle", "Invite friends", "InviteMessage", "Invite friends to play together!"},
      {"SendGiftTitle", "Send gift", "SendGiftMessage", "Send gift to friends!"},
      {"AskForHelpTitle", "Ask friends", "AskForHelpMessage", "Ask your friends for lives!"},
  };
  // This type has no row, and its index 3 would read past the end of the table.
  if (type == RequestType::failed) return;
  const auto& [title, otherTitle, message, otherMessage] = words[static_cast<int>(type)];
  socialNetworkService->FacebookNotificationRequest(generalParameterConfigModel->GetString(message, otherMessage),
                                                    generalParameterConfigModel->GetString(title, otherTitle), "",
                                                    accounts);
}

bool RequestStateModel::UpdateAppRequestStatus(const std::string& id, RequestStatus status) {
  auto request = GetSharedStateItem(id);
  if (!request) {
    Engine::Log::Error("RequestStateModel: RequestStateData for ID: {} is does not exist!", id);
    return false;
  }
  request->status = status;
  return Save(*request);
}

// Asking can change the row: one that is too old is set to Expired and saved. An unknown id or an
// unreadable date counts as not expired, and so does a save that fails.
bool RequestStateModel::HasRequestExpired(const std::string& id) {
  const auto request = GetSharedStateItem(id);
  DateTime created;
  if (!request || !Engine::FromText(request->createDate, created)) return false;
  const double hours = (serverTime->GetLocalTime() - created).TotalHours();
  // The limit itself is still in time: with 24, a request of 24 hours stays and one of 24.5 is
  // closed. The update runs only once the age test has passed.
  return hours > generalParameterConfigModel->GetInt("RequestExpirationTime", 0) &&
         UpdateAppRequestStatus(id, RequestStatus::Expired);
}

// Of three friends, one with an open request, two are written to and 2 is returned. 0 means that
// nobody was left to ask or that the save failed.
int RequestsManager::SendRequest(const std::vector<std::string>& friends, RequestType type) {
  auto receivers = friends;
  std::erase_if(receivers, [&](const std::string& one) { return requestStateModel->HasOpenRequest(one, type); });
  if (receivers.empty() || !requestStateModel->CreateAppRequest(receivers, type)) return 0;
  return static_cast<int>(receivers.size());
}

int RequestsManager::SendAllFriendsRequest(RequestType type) {
  std::vector<std::string> friends;
  for (const auto& one : relationshipStateModel->GetAllSharedState()) friends.push_back(one->id);
  return SendRequest(friends, type);
}

// Takes Received rows, not the Sent ones that NewRequests gives. A sender with two such requests
// is listed twice.
std::vector<std::string> RequestsManager::SendersOf(RequestType type) const {
  std::vector<std::string> senders;
  const std::string player = playerInfoService->PlayerId();
  for (const auto& one : requestStateModel->GetAllSharedState())
    if (one->status == RequestStatus::Received && one->type == type && one->receiver == player)
      senders.push_back(one->sender);
  return senders;
}

}  // namespace Quarvel
