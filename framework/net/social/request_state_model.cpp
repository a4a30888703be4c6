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
  auto requests = GetAllSharedState();
  const std::string player = playerInfoService->PlayerId();
  std::erase_if(requests, [&](const auto& one) { return one->receiver != player || one->status != RequestStatus::Sent; });
  return requests;
}

bool RequestStateModel::ValidateAfterSync() {
  const auto received = NewRequests();
  if (!received.empty()) requestReceivedSignal->Dispatch(received);
  return true;
}

std::string RequestStateModel::NewId(RequestType type) const {
  const std::string begin = DateTime::Now().ToText("yyyyMMdd_hhmmss") + "_" + Engine::NameOf(type) + "_";
  // Many may be written in one second.
  for (int most = 1000;; most *= 10) {
    const std::string id = begin + std::to_string(Engine::Random::Shared().Int(100, most));
    if (!Find(sharedStateItems, id)) return id;
  }
}

void RequestStateModel::CreateAppRequest(const std::vector<std::string>& receivers, RequestType type) {
  std::vector<std::string> accounts;
  for (const auto& receiver : receivers) {
    RequestStateData request;
    request.id = NewId(type);
    request.sender = playerInfoService->PlayerId();
    request.receiver = receiver;
    request.requestNetworkId = socialNetworkService->UserId();
    request.type = type;
    // Others read it, in other countries.
    request.createDate = serverTime->GetLocalTime().ToUtc().ToIso();
    accounts.push_back(relationshipStateModel->GetFriendFBNetworkId(receiver));
    Engine::Log::Info("RequestStateModel - AppReques of type {} is sent from: {} to: {}", Engine::NameOf(type),
                      request.sender, receiver);
    Save(request);
  }
  SendFBNotification(type, accounts);
}

void RequestStateModel::SendFBNotification(RequestType type, const std::vector<std::string>& accounts) {
  struct Words {
    const char *title, *otherTitle, *message, *otherMessage;
  };
  constexpr Words words[] = {
      {"InviteTitle", "Invite friends", "InviteMessage", "Invite friends to play together!"},
      {"SendGiftTitle", "Send gift", "SendGiftMessage", "Send gift to friends!"},
      {"AskForHelpTitle", "Ask friends", "AskForHelpMessage", "Ask your friends for lives!"},
  };
  if (type == RequestType::failed) return;
  const auto& [title, otherTitle, message, otherMessage] = words[static_cast<int>(type)];
  socialNetworkService->FacebookNotificationRequest(generalParameterConfigModel->GetString(message, otherMessage),
                                                    generalParameterConfigModel->GetString(title, otherTitle), "", accounts);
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

bool RequestStateModel::HasRequestExpired(const std::string& id) {
  const auto request = GetSharedStateItem(id);
  const auto created = request ? DateTime::ParseIso(request->createDate) : std::nullopt;
  if (!created) return false;
  const double hours = (serverTime->GetLocalTime().ToUtc() - *created).TotalSeconds() / 3600;
  return hours > generalParameterConfigModel->GetInt("RequestExpirationTime", 0) &&
         UpdateAppRequestStatus(id, RequestStatus::Expired);
}

int RequestsManager::SendRequest(const std::vector<std::string>& friends, RequestType type) {
  const auto requests = requestStateModel->GetAllSharedState();
  const std::string player = playerInfoService->PlayerId();
  std::vector<std::string> receivers;
  std::ranges::copy_if(friends, std::back_inserter(receivers), [&](const std::string& friendId) {
    return std::ranges::none_of(requests, [&](const auto& one) {
      const bool isOpen = one->status == RequestStatus::Sent || one->status == RequestStatus::Received;
      return isOpen && one->sender == player && one->receiver == friendId && one->type == type;
    });
  });
  if (!receivers.empty()) requestStateModel->CreateAppRequest(receivers, type);
  return static_cast<int>(receivers.size());
}

int RequestsManager::SendAllFriendsRequest(RequestType type) {
  std::vector<std::string> friends;
  for (const auto& one : relationshipStateModel->GetAllSharedState()) friends.push_back(one->id);
  return SendRequest(friends, type);
}

std::vector<std::string> RequestsManager::SendersOf(RequestType type) const {
  std::vector<std::string> senders;
  for (const auto& one : requestStateModel->GetAllSharedState())
    if (one->status == RequestStatus::Received && one->type == type) senders.push_back(one->sender);
  return senders;
}

}  // namespace Quarvel
