/*
 * Turns what the social services report into steps in the game. A sign-in, to the platform's game
 * service or to the social network, becomes an account that is handed to ConnectToNetwork. An
 * email goes to the social state, and the friends' pictures are requested from their addresses.
 * The remaining commands open a platform screen or just leave a line in the log.
 */
#include "framework/net/social/social_commands.h"

#include "engine/classes/enum_names.h"
#include "engine/device/device.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"

namespace Quarvel {

void SocialServiceAuthenticateCommand::Execute() {
  Log(fmt::format("Execute IsAuthenticated:{} SocialId:{}", socialService->IsAuthenticated(),
                  socialService->SocialId()));
  // Without a signed-in account there is no id to connect, and without a server nothing is
  // attempted.
  if (!socialService->IsAuthenticated() || !ConnectionHandler::HasServer()) return;
  const bool isAndroid = Engine::Device::Facts().platform == "Android";
  SocialConnectData account;
  // Whatever is not Android counts as GameCenter.
  account.network = isAndroid ? SocialNetwork::PlayServices : SocialNetwork::GameCenter;
  account.userId = socialService->SocialId();
  socialSync->ConnectToNetwork(account);
}

void ShowAchievementsCommand::Execute() { socialService->ShowAchievements(); }

void ShowLeaderboardButtonCommand::Execute() { socialService->ShowLeaderboard(); }

void SocialNetworkAuthenticateCommand::Execute() {
  Log(fmt::format("Execute IsLoggedIn {}", *isLoggedIn));
  // Stands before the return so that a failed login ends the waiting too.
  SocialStateModel::SetWaitingForSocialLogin(false);
  if (!*isLoggedIn) return;
  // The named fields must keep the order in which SocialConnectData declares them, or this won't
  // compile. Unlike the game service's command, this one marks the connection as the user's own
  // wish.
  socialSync->ConnectToNetwork({.network = SocialNetwork::Facebook,
                                .userId = socialNetwork->UserId(),
                                .userName = socialNetwork->UserName(),
                                .email = socialNetwork->Email(),
                                .photoUrl = socialNetwork->PhotoUrl(),
                                .userToken = socialNetwork->UserToken(),
                                .initiatedByUser = true});
}

void SocialNetworkAppRequestResultCommand::Execute() {
  Log(fmt::format("Execute Succeeded:{} Result:{}", *actionSucceed, *result));
}

void HandleSocialServerVerificationCompleteCommand::Execute() { Log("Execute " + Engine::NameOf(*network)); }

void SocialNetworkUserEmailReadyCommand::Execute() { socialStateModel->SetEmail(*email); }

void HandleRelationshipsUpdateCommand::Execute() {
  // Friends without a picture address are skipped. The call's result is not used here.
  for (const auto& relationship : relationshipStateModel->GetAllSharedState())
    if (!relationship->image.value.empty()) remoteImageService->GetCachedRequest(relationship->image.value);
}

}  // namespace Quarvel
