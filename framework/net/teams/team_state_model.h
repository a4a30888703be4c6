/*
 * Holds what the client knows of the player's team membership and tells listeners when it changes.
 * A new membership or a finished sync sends a signal without a payload, so listeners read the
 * values from the model. Changes of the name or score are saved silently.
 */
#pragma once

#include "engine/classes/nullable.h"
#include "framework/data/asset_data.h"
#include "framework/data/state_model.h"

namespace Quarvel {

struct TeamInfo {
  std::string id, name;
  int fansCount = 0;
  std::string countryId;
  Engine::Nullable<AssetList> assets;

  BOOST_DESCRIBE_CLASS(TeamInfo, (), (id, name, fansCount, countryId, assets), (), ())
};

/// The player as a member of a team. Without a team its id is empty.
struct TeamStateData : IStateData {
  TeamInfo teamInfo;
  int64_t id = 0;
  int score = 0, fansCount = 0;
  std::string playerName, playerImage;

  std::string GetStateName() const override { return "teamState"; }
  std::string ToLogString() const override { return Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(TeamStateData, (IStateData), (teamInfo, id, score, fansCount, playerName, playerImage), (), ())
};

struct TeamStateUpdatedSignal : Signal<> {};

class TeamStateModel : public StateModel<TeamStateData> {
 public:
  bool PlayerHasATeam() const { return !data->teamInfo.id.empty(); }
  std::string GetTeamId() const { return data->teamInfo.id; }
  std::string GetTeamName() const { return data->teamInfo.name; }
  std::string GetTeamCountry() const { return data->teamInfo.countryId; }
  int GetScore() const { return data->score; }
  std::string GetPlayerName() const { return data->playerName; }

  /// Another membership.
  void SetState(const TeamStateData& state) {
    *data = state;
    // Saved before the signal, so a listener that reacts finds the new membership in the model and
    // already saved.
    Save();
    teamStateUpdatedSignal->Dispatch();
  }
  void SetPlayerName(const std::string& name) {
    data->playerName = name;
    // No signal here: whoever shows the name has to read it again.
    Save();
  }
  /// Only a higher one counts.
  void SetScore(int score) {
    // With 40 stored, 40 and 30 both return here without a save, and 41 is stored.
    if (score <= data->score) return;
    data->score = score;
    Save();
  }

 protected:
  void PerformAfterSync() override { teamStateUpdatedSignal->Dispatch(); }

 private:
  Inject<TeamStateUpdatedSignal> teamStateUpdatedSignal;
};

}  // namespace Quarvel
