#pragma once

#include "engine/classes/nullable.h"
#include "framework/data/models/generic_property_data.h"
#include "framework/data/shared_state_model.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class ISocialNetworkService;
class PlayerInfoService;
class RelationshipStateModel;
class ServerTime;

enum class RequestType { invite, gift, askFor, failed };
BOOST_DESCRIBE_ENUM(RequestType, invite, gift, askFor, failed)
enum class RequestStatus { Sent, Received, Claimed, Expired };
BOOST_DESCRIBE_ENUM(RequestStatus, Sent, Received, Claimed, Expired)

/// What one player asks of another, or gives.
struct RequestStateData : ISharedData {
  std::string id, sender, receiver, requestNetworkId;
  RequestType type = RequestType::invite;
  RequestStatus status = RequestStatus::Sent;
  Engine::Nullable<GenericPropertyList> data;
  std::string createDate;

  std::string GetTableName() const override { return "request_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return "RequestStateData: " + Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(RequestStateData, (ISharedData),
                       (id, sender, receiver, requestNetworkId, type, status, data, createDate), (), ())
};

/// New ones for the player.
struct RequestReceivedSignal : Signal<std::vector<std::shared_ptr<RequestStateData>>> {};

class RequestStateModel : public SharedStateModel<RequestStateData> {
 public:
  /// Those that wait for the player.
  std::vector<std::shared_ptr<RequestStateData>> NewRequests() const;
  int NewRequestsCount() const { return static_cast<int>(NewRequests().size()); }

  /// The player waits for that friend's answer.
  bool HasOpenRequest(const std::string& friendId, RequestType type) const;
  /// One for each receiver, who are also told by the social network; false when they can't be saved.
  bool CreateAppRequest(const std::vector<std::string>& receivers, RequestType type);
  /// False when there is no such request, or it could not be saved.
  bool UpdateAppRequestStatus(const std::string& id, RequestStatus status);
  /// Closes one that has waited too long.
  bool HasRequestExpired(const std::string& id);

 protected:
  bool ValidateAfterSync() override;

 private:
  std::string NewId(RequestType type) const;
  void SendFBNotification(RequestType type, const std::vector<std::string>& accounts);

  Inject<RequestReceivedSignal> requestReceivedSignal;
  Inject<PlayerInfoService> playerInfoService;
  Inject<ServerTime> serverTime;
  Inject<ISocialNetworkService> socialNetworkService;
  Inject<RelationshipStateModel> relationshipStateModel;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
};

/// What other players wait for, or have sent.
class RequestsManager : public Engine::Thing {
 public:
  /// To those friends who have no open one of that type from the player; gives how many.
  int SendRequest(const std::vector<std::string>& friends, RequestType type);
  int SendAllFriendsRequest(RequestType type);
  // Who sent what the player has taken up.
  std::vector<std::string> RequestsReceivedMessages() const { return SendersOf(RequestType::askFor); }
  std::vector<std::string> RequestClaimMessages() const { return SendersOf(RequestType::gift); }
  bool HasOpenRequest(const std::string& friendId, RequestType type) const {
    return requestStateModel->HasOpenRequest(friendId, type);
  }
  bool UpdateRequestStatus(const std::string& id, RequestStatus status) {
    return requestStateModel->UpdateAppRequestStatus(id, status);
  }

 private:
  std::vector<std::string> SendersOf(RequestType type) const;

  Inject<RequestStateModel> requestStateModel;
  Inject<RelationshipStateModel> relationshipStateModel;
  Inject<PlayerInfoService> playerInfoService;
};

}  // namespace Quarvel
