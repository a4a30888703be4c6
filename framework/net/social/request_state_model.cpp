#include "framework/net/social/request_state_model.h"

#include "framework/net/player_info_service.h"

namespace Quarvel {

bool RequestStateModel::UpdateAppRequestStatus(const std::string& id, RequestStatus status) {
  auto request = GetSharedStateItem(id);
  if (!request) return false;
  request->status = status;
  return Save(*request);
}

bool RequestStateModel::ValidateAfterSync() {
  auto received = GetAllSharedState();
  const std::string player = playerInfoService->PlayerId();
  std::erase_if(received, [&](const auto& one) {
    return one->receiver != player || one->status != RequestStatus::Sent;
  });
  if (!received.empty()) requestReceivedSignal->Dispatch(received);
  return true;
}

}  // namespace Quarvel
