#pragma once

#include "engine/classes/nullable.h"
#include "framework/data/asset_data.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/shared_state_model.h"
#include "framework/net/social/social_network.h"
#include "framework/net/social_signals.h"

namespace Quarvel {

/// An account of a friend's.
struct SocialNetworkData {
  SocialNetwork type = SocialNetwork::NoNetwork;
  std::string id;

  BOOST_DESCRIBE_CLASS(SocialNetworkData, (), (type, id), (), ())
};

struct RelationshipStateData : ISharedData {
  std::string id;
  std::vector<std::shared_ptr<SocialNetworkData>> socialNetworks;
  std::string name;
  ProgressStateData progress;
  Engine::Nullable<AssetData> image;
  int requestCount = 0;
  std::string timeFromLastRequest;

  std::string GetTableName() const override { return "relationship_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return "RelationshipStateData: " + Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(RelationshipStateData, (ISharedData),
                       (id, socialNetworks, name, progress, image, requestCount, timeFromLastRequest), (), ())
};

/// The player's friends.
class RelationshipStateModel : public SharedStateModel<RelationshipStateData> {
 public:
  int GetFriendCount() const { return static_cast<int>(sharedStateItems.size()); }
  // Empty or 0 for whoever is no friend.
  std::string GetFriendName(const std::string& id) const { return Friend(id).name; }
  int GetFriendMaxLevel(const std::string& id) const { return Friend(id).progress.maxLevel; }
  int GetFriendTopScore(const std::string& id) const { return Friend(id).progress.topScore; }
  /// The address of her picture.
  std::string GetFriendImage(const std::string& id) const { return Friend(id).image.value; }
  /// The account by which she is written to.
  std::string GetFriendFBNetworkId(const std::string& id) const;
  /// The one to beat next: the weakest who is no weaker than the player, or else the strongest. None without friends.
  std::shared_ptr<RelationshipStateData> GetNextFriendByScore() const;

 protected:
  bool ValidateAfterSync() override;

 private:
  const RelationshipStateData& Friend(const std::string& id) const;

  Inject<ProgressStateModel> progressStateModel;
  Inject<RelationshipsUpdateSignal> relationshipsUpdateSignal;
};

/// A friend's score.
struct ScoreData {
  std::string playerId;
  int score = 0;

  BOOST_DESCRIBE_CLASS(ScoreData, (), (playerId, score), (), ())
};

/// What friends have reached in one level.
struct RelationshipScoreStateData : ISharedData {
  std::string id;
  std::vector<std::shared_ptr<ScoreData>> scores;

  std::string GetTableName() const override { return "relationship_score_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return "RelationshipScoreStateData: " + Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(RelationshipScoreStateData, (ISharedData), (id, scores), (), ())
};

class RelationshipScoreStateModel : public SharedStateModel<RelationshipScoreStateData> {
 public:
  /// None when they were never fetched.
  std::optional<std::vector<std::shared_ptr<ScoreData>>> GetScores(const std::string& levelConfigId) const;
};

}  // namespace Quarvel
