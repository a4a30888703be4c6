#pragma once

#include "framework/data/data_records.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/state_model.h"
#include "framework/data/sync_signals.h"

namespace Quarvel {

class RankConfigModel;
struct RankUpSignal;

struct ProgressStateData : IStateData {
  int maxLevel = 0, xp = 0, topScore = 0, rankIndex = 0;
  GameElementList progress;

  std::string GetStateName() const override { return "progressState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(ProgressStateData, (IStateData), (maxLevel, xp, topScore, rankIndex, progress), (), ())
};

/// The highest level that was won.
struct FirstWinInLevelSignal : Signal<int> {};
struct TopScoreSignal : Signal<int> {};

/// How far the player has come. Each change is saved at once; where an operation answers, it says whether something
/// changed and was saved.
class ProgressStateModel : public StateModel<ProgressStateData> {
 public:
  int GetMaxLevel() const { return data->maxLevel; }
  int GetXp() const { return data->xp; }
  int GetTopScore() const { return data->topScore; }
  int GetRank() const { return data->rankIndex; }

  bool ReportLevel(int level);
  bool ReportScore(int score, bool notifyOnTopScore);
  bool IncreaseXp(int delta);
  /// A rank never falls.
  bool UpdateRank();

  bool ResetMaxLevel();
  bool ResetXp();
  bool ResetTopScore();
  bool ResetRank();

  /// A copy of the first counter of that key; none when there is none.
  std::shared_ptr<GameElementData> GetProgress(const std::string& key) const;
  int GetProgressValue(const std::string& key) const;
  bool IncreaseProgress(const GameElementData& amount);
  bool IncreaseProgress(const std::string& key, int value);
  void SetProgress(const std::string& key, int value, GameElementType type);
  void SetProgress(const GameElementData& element);
  /// Only a counter that is there.
  bool ResetProgress(const std::string& key, int value);

  /// Whether the player has come as far as a restriction of type State asks.
  bool VerifyRestriction(const GameElementData& restriction) const;

 protected:
  void PerformAfterSync() override { socialProgressUpdatedSignal->Dispatch(); }

 private:
  Inject<RankConfigModel> rankConfigModel;
  Inject<RankUpSignal> rankUpSignal;
  Inject<TopScoreSignal> topScoreSignal;
  Inject<FirstWinInLevelSignal> firstWinInLevelSignal;
  Inject<SocialProgressUpdatedSignal> socialProgressUpdatedSignal;
};

}  // namespace Quarvel
