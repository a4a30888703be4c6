#pragma once

#include "engine/inject/inject.h"
#include "framework/net/connection_handler.h"
#include "framework/net/social_signals.h"

namespace Quarvel {

class SocialStateModel;

/// The player's friends, as the game's server knows them.
class ISocialSync {
 public:
  virtual ~ISocialSync() = default;
  /// Lets the server look them up anew; they come with its next data.
  virtual void RefreshRelationships() = 0;
};

/// Links accounts of social networks to the player on the game's server.
class SocialSync : public Engine::Thing, public ISocialSync {
 public:
  void ConnectToNetwork(const SocialConnectData& account);
  void RefreshRelationships() override;

 private:
  Inject<SocialStateModel> socialStateModel;
  Inject<ConnectionHandler> connectionHandler;
  Inject<SocialSyncCompletedSignal> socialSyncCompletedSignal;
  Inject<SocialNetworkServerVerificationCompleteSignal> verificationCompleteSignal;
};

}  // namespace Quarvel
