#pragma once

#include <memory>
#include <set>
#include <string>

#include "engine/inject/signal.h"
#include "framework/net/social/social_network.h"

namespace Engine {
class Texture;
}

namespace Quarvel {

// The platform's game service.
/// Did it work, and the account's id.
struct SocialServiceAuthenticateSignal : Signal<bool, std::string> {};
struct RequestShowAchievementsSignal : Signal<> {};
struct RequestShowLeaderboardSignal : Signal<> {};
struct ReportSocialProgressSignal : Signal<> {};

// A social network, as its service reports.
struct SocialNetworkInitSignal : Signal<> {};
/// Did it work, and what the network says.
struct SocialNetworkLoginCompletedSignal : Signal<bool, std::string> {};
struct SocialNetworkUserNameReadySignal : Signal<std::string> {};
struct SocialNetworkUserEmailReadySignal : Signal<std::string> {};
/// Whose, and the picture.
struct SocialNetworkPhotoSignal : Signal<std::string, std::shared_ptr<Engine::Texture>> {};
struct SocialNetworkAppRequestSignal : Signal<bool, std::string> {};

// Linking an account to the player on the game's server.
struct SocialSyncStartedSignal : Signal<> {};
struct SocialSyncCompletedSignal : Signal<> {};
/// The account was linked already.
struct SocialNetworkServerVerificationCompleteSignal : Signal<SocialNetwork> {};
// The account belongs to another player of the server's.
struct ConnectionAllowUserToSwitchUserSignal : Signal<NewSocialPlayerData> {};
struct ConnectionAllowUserToStartNewGameSignal : Signal<NewSocialPlayerData> {};

// Friends.
struct RelationshipsUpdateSignal : Signal<> {};
/// The levels whose scores are new.
struct RelationshipsScoresUpdateSignal : Signal<std::set<std::string>> {};

}  // namespace Quarvel
