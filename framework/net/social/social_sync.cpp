#include "framework/net/social/social_sync.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

void SocialSync::ConnectToNetwork(const SocialConnectData& account) {
  const std::string network = Engine::NameOf(account.network);
  if (socialStateModel->GetNetworkUserId(account.network) != account.userId)
    return Engine::Log::Info("ConnectToNetwork - without the game's server no account of {} can be linked", network);
  Engine::Log::Info("ConnectToNetwork - connected to {}", network);
  if (account.initiatedByUser) verificationCompleteSignal->Dispatch(account.network);
  socialSyncCompletedSignal->Dispatch();
}

void SocialSync::RefreshRelationships() {
  connectionHandler->SendRequest(this, ServerRequest::RefreshRelationships(),
                                 [](ConnectionHandler::RequestResult, const std::string&) {});
}

}  // namespace Quarvel
