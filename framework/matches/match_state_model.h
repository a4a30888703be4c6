#pragma once

#include <optional>

#include "engine/base/random.h"
#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/item_data.h"
#include "framework/data/models/match_status.h"
#include "framework/data/state_model.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

class ISyncService;
class InventoryStateModel;
class LevelStateModel;
class ProgressStateModel;
namespace Analytics {
class IWexoAnalyticsProvider;
}

/// Which level is played, and the seed of its dice.
struct LevelMatchData {
  std::string levelConfigId;
  int seed = 0;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(LevelMatchData, (), (levelConfigId, seed), (), ())
};

enum class PlayerType { Local, Remote };
BOOST_DESCRIBE_ENUM(PlayerType, Local, Remote)

/// What one player has reached in the match.
struct PlayerMatchData {
  SocialStateData playerProfile;
  PlayerType playerType = PlayerType::Local;
  GameElementList currenciesEarned;
  int xpGained = 0, score = 0;
  GameElementList progress;
  std::vector<std::shared_ptr<ItemData>> itemsInUse;
  MatchStatus matchStatus = MatchStatus::Lost;
  GameElementList properties;
  int index = 0;
  /// Of any kind: what a game wants to know of her moves.
  std::vector<Engine::JsonText> actions;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(PlayerMatchData, (),
                       (playerProfile, playerType, currenciesEarned, xpGained, score, progress, itemsInUse, matchStatus,
                        properties, index, actions),
                       (), ())
};

struct MatchStateData : IStateData {
  std::vector<std::shared_ptr<PlayerMatchData>> playersMatchData;
  LevelMatchData levelMatchData;

  std::string GetStateName() const override { return "matchState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(MatchStateData, (IStateData), (playersMatchData, levelMatchData), (), ())
};

struct MatchStartSignal : Signal<MatchStateData> {};
struct MatchRestoreSignal : Signal<MatchStateData> {};
struct MatchEndSignal : Signal<> {};
/// The player's own score.
struct MatchScoreUpdatedSignal : Signal<int> {};

/// The match of a level that is being played. What the player wins in it becomes hers when it ends; only then it is
/// saved.
class MatchStateModel : public StateModel<MatchStateData> {
 public:
  /// Without a level its id is empty; without a seed it gets one. The same seed throws the same dice.
  void StartMatch(const std::string& levelConfigId = "", std::optional<int> seed = {});
  void EndMatch(MatchStatus status);
  /// The counter that decides which result of a level is the best; by default the score does.
  void SetLeadingProgressType(const std::string& key) { _leadingProgressType = key; }
  /// Uploads when a match has ended.
  bool SyncDataOnMatchEnd = true;

  /// The one who plays on this device.
  const PlayerMatchData& Player() const;
  Quarvel::MatchStatus MatchStatus() const { return Player().matchStatus; }
  int MatchSeed() const { return data->levelMatchData.seed; }
  std::string GetLevel() const { return data->levelMatchData.levelConfigId; }
  /// None for who doesn't take part.
  std::shared_ptr<PlayerMatchData> GetPlayer(const std::string& playerId) const;
  std::vector<std::shared_ptr<PlayerMatchData>> GetPlayers() const { return CloneAll(data->playersMatchData); }
  /// In place of what was known of that player; false when she doesn't take part.
  bool SetPlayer(const PlayerMatchData& player);
  /// Without an id that of the player here; 0 for who doesn't take part.
  int GetScore(const std::string& playerId = "") const;

  /// Whoever listens hears the score before the change.
  void SetScore(int score);
  void IncreaseScore(int by) { SetScore(GetScore() + by); }
  void IncreaseXp(int by) { Own().xpGained += by; }
  /// She may spend it at once.
  void IncreaseCurrencyEarned(CurrenciesType currency, int amount);

  int GetProgress(const std::string& key) const;
  /// False when only a higher value was wanted.
  bool SetProgress(const std::string& key, int value, bool onlyIfHigher);
  void IncreaseProgress(const std::string& key, int by) { SetProgress(key, GetProgress(key) + by, false); }

  /// Up to, but not including 1.
  float GetRandValue() { return static_cast<float>(dice.Int(0, 1 << 24)) / (1 << 24); }
  int GetRandValue(int from, int below) { return dice.Int(from, below); }
  float GetRandValue(float from, float below) { return from + GetRandValue() * (below - from); }

 private:
  PlayerMatchData& Own();
  void ReportLevelSummaryToAnalytics();
  void UpdatePlayerProgress();
  void UpdateLevelState();

  Engine::Random dice{0};
  std::string _leadingProgressType;

  Inject<MatchStartSignal> matchStartSignal;
  Inject<MatchEndSignal> matchEndSignal;
  Inject<MatchScoreUpdatedSignal> matchScoreUpdateSignal;
  Inject<ProgressStateModel> progressStateModel;
  Inject<CurrencyStateModel> currencyStateModel;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<SocialStateModel> socialStateModel;
  Inject<LevelStateModel> levelStateModel;
  Inject<Analytics::IWexoAnalyticsProvider> analyticsService;
  Inject<ISyncService> syncService;
};

}  // namespace Quarvel
