#pragma once

#include <vector>

#include "game/social/gld_control.h"

namespace RezeZedi {
struct LumoDressItemHolder;
}

namespace Game {

class GameRecordStateModel;

enum class DailyRewardType { None, Gold, Dress };

/// What a box held: coins, or a piece of clothing.
struct DailyRewardItemData {
  DailyRewardType type = DailyRewardType::None;
  int CoinNum = 0;
  RezeZedi::LumoDressItemHolder* itemData = nullptr;
};

/// The rules of the daily bonus: a gift every 24 hours, five days in a row, then from the beginning; and what the
/// boxes hold that the player did not pick.
class DailyBonusData {
 public:
  static constexpr int lastDay = 5;

  /// 1 to 5; 6 when the fifth gift was taken.
  int CurDailyProgress() const;
  bool DailyGiftAvailable() const;
  /// Begins anew after the fifth day, and for who was away for two.
  void CheckProgress();
  /// Today's gift was taken.
  void RecordTime();

  /// What the wardrobe offers that isn't hers yet.
  static std::vector<RezeZedi::LumoDressItemHolder*> GetAvialeDressItem();
  /// For a new round of boxes: six with gold, each amount once, and two with one of these pieces; gold, too, when there
  /// are none.
  void InitItemRate(std::vector<RezeZedi::LumoDressItemHolder*> dressesLeft);
  DailyRewardItemData GetRandomReward();

 private:
  void SetDailyProgress(int value);
  bool LevelGameOverTwoDays() const;
  void ResetTime();

  std::vector<DailyRewardType> dailyRewardRate;
  std::vector<int> coinsLeft;
  std::vector<RezeZedi::LumoDressItemHolder*> dresses;

  Inject<GLD::GLDControl> gldControl;
  Inject<GameRecordStateModel> record;
  Inject<Quarvel::IGameDB> gameDB;
};

}  // namespace Game
