#pragma once

#include <map>

#include "engine/inject/inject.h"
#include "framework/net/connection_handler.h"
#include "framework/net/social_signals.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class ModelSyncService;
class RelationshipScoreStateModel;
class SocialStateModel;
struct SyncSharedStateSignal;
struct SyncStatesSignal;

/// The player's friends, as the game's server knows them.
class ISocialSync {
 public:
  virtual ~ISocialSync() = default;
  /// Lets the server look them up anew; they come with its next data.
  virtual void RefreshRelationships() = 0;
  /// Fetches their scores of a level, at most once in a while.
  virtual void RefreshRelationsScores(const std::string& levelConfigId) = 0;
};

/// Links accounts of social networks to the player on the game's server. An account that belongs to another player there
/// makes this device hers.
class SocialSync : public Engine::Thing, public ISocialSync {
 public:
  void Init();
  void ConnectToNetwork(SocialConnectData account);
  /// "0" begins a new game.
  void SwitchUser(const std::string& playerId);
  void RefreshRelationships() override;
  void RefreshRelationsScores(const std::string& levelConfigId) override;

 private:
  Routine ConnectToNetworkCoro(SocialConnectData account);
  void HandleConnectToNetworkResponse(const SocialConnectData& account, const Data::DataElement& answer);
  void SaveScores(const std::string& text);
  bool AreScoresFresh(const std::string& levelConfigId) const;

  /// Accounts of the configuration that stand in for whoever signs in.
  std::map<SocialNetwork, std::string> overrides;

  Inject<IGameDB> gameDB;
  Inject<SocialStateModel> socialStateModel;
  Inject<ModelSyncService> modelSyncService;
  Inject<RelationshipScoreStateModel> relationshipScoreStateModel;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<ConnectionHandler> connectionHandler;
  Inject<SocialSyncStartedSignal> socialSyncStartedSignal;
  Inject<SocialSyncCompletedSignal> socialSyncCompletedSignal;
  Inject<SocialNetworkServerVerificationCompleteSignal> verificationCompleteSignal;
  Inject<RelationshipsScoresUpdateSignal> relationshipsScoresUpdateSignal;
  Inject<SyncStatesSignal> syncStatesSignal;
  Inject<SyncSharedStateSignal> syncSharedStateSignal;
};

}  // namespace Quarvel
