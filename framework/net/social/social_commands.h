/*
 * Commands that answer events of the platform's game service, of a social network and of the
 * player's friends. A command does its work in `Execute` and takes no arguments there. What it
 * needs comes through its `Inject` fields, which hold services and models as well as plain values
 * such as a bool or a string. Two of the commands only write a log line.
 */
#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/net/social/social_network.h"

namespace Quarvel {

// Declared by name only, to keep this header light. A source file that calls through one of these
// fields has to include the full class.
class ISocialNetworkService;
class ISocialService;
class RelationshipStateModel;
class RemoteImageService;
class SocialStateModel;
class SocialSync;

// The platform's game service.

/// Links the account to the player on the game's server.
class SocialServiceAuthenticateCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<ISocialService> socialService;
  Inject<SocialSync> socialSync;
};

class ShowAchievementsCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<ISocialService> socialService;
};

class ShowLeaderboardButtonCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<ISocialService> socialService;
};

// A social network. What only needs to be known is written down.

class OnSocialNetworkInitCommand : public GameCommand {
 public:
  void Execute() override { Log("Execute"); }
};

class SocialNetworkAuthenticateCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  // Asked for by type, with nothing in the declaration to say which bool is meant.
  Inject<bool> isLoggedIn;
  Inject<ISocialNetworkService> socialNetwork;
  Inject<SocialSync> socialSync;
};

class SocialNetworkAppRequestResultCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  // These two have the types that `SocialNetworkAppRequestSignal` carries, in the same order.
  Inject<bool> actionSucceed;
  Inject<std::string> result;
};

class HandleSocialServerVerificationCompleteCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<SocialNetwork> network;
};

class SocialNetworkUserEmailReadyCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<std::string> email;
  Inject<SocialStateModel> socialStateModel;
};

// Friends.

/// Fetches their pictures ahead of use.
class HandleRelationshipsUpdateCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<RelationshipStateModel> relationshipStateModel;
  Inject<RemoteImageService> remoteImageService;
};

class OnRequestReceivedCommand : public GameCommand {
 public:
  void Execute() override { Log("Execute"); }
};

}  // namespace Quarvel
