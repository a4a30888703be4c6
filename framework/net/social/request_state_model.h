#pragma once

#include "framework/data/models/generic_property_data.h"
#include "framework/data/shared_state_model.h"

namespace Quarvel {

class PlayerInfoService;

enum class RequestType { invite, gift, askFor, failed };
BOOST_DESCRIBE_ENUM(RequestType, invite, gift, askFor, failed)
enum class RequestStatus { Sent, Received, Claimed, Expired };
BOOST_DESCRIBE_ENUM(RequestStatus, Sent, Received, Claimed, Expired)

/// What one player asks of another, or gives.
struct RequestStateData : ISharedData {
  std::string id, sender, receiver, requestNetworkId;
  RequestType type = RequestType::invite;
  RequestStatus status = RequestStatus::Sent;
  GenericPropertyList data;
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
  /// False when there is no such request, or it could not be saved.
  bool UpdateAppRequestStatus(const std::string& id, RequestStatus status);

 protected:
  bool ValidateAfterSync() override;

 private:
  Inject<RequestReceivedSignal> requestReceivedSignal;
  Inject<PlayerInfoService> playerInfoService;
};

/// What other players wait for, or have sent.
class RequestsManager : public Engine::Thing {
 public:
  bool UpdateRequestStatus(const std::string& id, RequestStatus status) {
    return requestStateModel->UpdateAppRequestStatus(id, status);
  }

 private:
  Inject<RequestStateModel> requestStateModel;
};

}  // namespace Quarvel
