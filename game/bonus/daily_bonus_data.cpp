/*
 * Decides when a daily gift can be had, which day the player has come to, and what the unpicked
 * boxes show. The day is a number in the game record and the waiting time a timer in gldControl;
 * CheckProgress sets them back where needed and has to run before the day is read, and RecordTime
 * moves both on when a gift is taken. The box contents are drawn like cards: InitItemRate lays out
 * the deck and GetRandomReward takes one card at a time.
 */
#include "game/bonus/daily_bonus_data.h"

#include <algorithm>

#include "engine/base/random.h"
#include "framework/data/i_game_db.h"
#include "game/data/game_record_state_model.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_holders.h"
#include "game/social/gld_state_model.h"
#include "game/social/gld_timer_unit.h"
#include "shell/state/lumo_root.h"

namespace Game {
namespace {

using Engine::Random;
using Engine::UtcTime;
using GLD::GLDTimerID;
using RezeZedi::LumoDressItemHolder;
using RezeZedi::LumoRoot;

constexpr const char* DailyProgress = "Daily_Progress";
const std::vector<int> coinAmounts{10, 20, 20, 30, 40, 60};

// Draws without putting back, so the list must not be empty.
template <class T>
T TakeRandom(std::vector<T>& list) {
  const auto at = list.begin() + Random::Shared().Int(0, static_cast<int>(list.size()));
  T taken = std::move(*at);
  list.erase(at);
  return taken;
}

}  // namespace

std::vector<LumoDressItemHolder*> DailyBonusData::GetAvialeDressItem() {
  std::vector<LumoDressItemHolder*> items;
  const auto catalogue = LumoRoot::GetInstance<RezeZedi::LumoAssetControl>()->ConfigHolder();
  // Without a catalogue there are no pieces, and the boxes then show gold alone.
  if (!catalogue) return items;
  const auto offers = catalogue->GetRoleDressHolder("lumo")->GetUnOwnedItemHolders(
      true, {"dress", "top", "bottom", "shoes", "stockings", "accessories"});
  for (auto* offer : offers) items.push_back(offer->LinkedDressItemHolder);
  return items;
}

// Counts from 1, also for a record that still gives 0.
int DailyBonusData::CurDailyProgress() const { return std::max(1, record->Bag().GetInt(DailyProgress)); }

void DailyBonusData::SetDailyProgress(int value) { record->SetData(DailyProgress, value); }

bool DailyBonusData::DailyGiftAvailable() const {
  return gldControl->TimerUnit().GetTimerData(GLDTimerID::DailyGift)->IsTargetReached();
}

bool DailyBonusData::LevelGameOverTwoDays() const {
  // A clock that was turned back is no absence.
  return (UtcTime::Now() - gldControl->LastActiveTime()).TotalDays() >= 2;
}

// After the fifth gift the day stands at 6, so all five show as done. Unless she was away for two
// days, it goes back to 1 only when the next gift is ready.
void DailyBonusData::CheckProgress() {
  if (LevelGameOverTwoDays()) {
    gameDB->ChangeTogether([this] {
      SetDailyProgress(1);
      ResetTime();
    });
  } else if (CurDailyProgress() > lastDay && DailyGiftAvailable()) {
    SetDailyProgress(1);
  }
}

void DailyBonusData::RecordTime() {
  // Ended in between, the game would give a second gift on this day.
  gameDB->ChangeTogether([this] {
    auto& timers = gldControl->TimerUnit();
    timers.FinishTimer(GLDTimerID::DailyGift, false);
    SetDailyProgress(CurDailyProgress() + 1);
    timers.StartTimer(GLDTimerID::DailyGift);
    // Else who comes back after two days would find a new gift each time she looks.
    gldControl->RecordActiveTime();
  });
}

void DailyBonusData::ResetTime() {
  auto& timers = gldControl->TimerUnit();
  timers.FinishTimer(GLDTimerID::DailyGift, false);
  timers.ResetTimerFinishCount(GLDTimerID::DailyGift);
}

void DailyBonusData::InitItemRate(std::vector<LumoDressItemHolder*> dressesLeft) {
  dresses = std::move(dressesLeft);
  dailyRewardRate.assign(6, DailyRewardType::Gold);
  dailyRewardRate.insert(dailyRewardRate.end(), 2, DailyRewardType::Dress);
  coinsLeft = coinAmounts;
}

DailyRewardItemData DailyBonusData::GetRandomReward() {
  if (dailyRewardRate.empty()) InitItemRate(dresses);
  const auto card = TakeRandom(dailyRewardRate);
  // A dress card without pieces falls through to gold. Pick leaves the piece in the list, so both
  // dress cards may show the same one.
  if (card == DailyRewardType::Dress && !dresses.empty())
    return {.type = card, .itemData = Random::Shared().Pick(dresses)};
  // Six amounts last for six gold cards; should dress cards turn to gold as well, the seventh draw
  // fills the list again.
  if (coinsLeft.empty()) coinsLeft = coinAmounts;
  return {.type = DailyRewardType::Gold, .CoinNum = TakeRandom(coinsLeft)};
}

}  // namespace Game
