#pragma once

#include <string>
#include <vector>

#include "game/social/gld_control.h"
#include "game/town/game_record_state_model.h"

namespace Game {

enum class DailyRewardType { None, Gold, Dress };

/// What a box held: coins, or a piece of clothing.
struct DailyRewardItemData {
  DailyRewardType type = DailyRewardType::None;
  int CoinNum = 0;
  /// The picture of the piece.
  std::string dressIcon{};
};

/// The rules of the daily bonus: a gift every 24 hours, five days in a row, then from the beginning; and what the
/// boxes hold that the player did not pick.
class DailyBonusData {
 public:
  static constexpr int lastDay = 5;

  void Init();

  /// 1 to 5; 6 when the fifth gift was taken.
  int CurDailyProgress() const;
  bool DailyGiftAvailable() const;
  /// Begins anew after the fifth day, and for who was away for two.
  void CheckProgress();
  /// Today's gift was taken.
  void RecordTime();

  /// For a new round of boxes: six with gold, each amount once, and two with a piece of clothing.
  void InitItemRate();
  DailyRewardItemData GetRandomReward();

 private:
  void SetDailyProgress(int value);
  bool LevelGameOverTwoDays() const;
  void ResetTime();

  std::vector<DailyRewardType> dailyRewardRate;
  std::vector<int> coinsLeft;
  std::vector<std::string> dresses;

  Inject<GLD::GLDControl> gldControl;
  Inject<GameRecordStateModel> record;
  Inject<Quarvel::IGameDB> gameDB;
};

}  // namespace Game
