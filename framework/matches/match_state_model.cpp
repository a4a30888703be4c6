/*
 * Runs one match from start to end on a single data object. StartMatch wipes it, makes the local
 * player's entry and seeds the dice; the setters change that entry while the match runs; EndMatch
 * carries the result into the progress and level models, then signals, syncs if wanted and saves.
 * Changes to the local entry go through Own(), which creates it when it is missing. Other entries
 * are handed out and taken in as clones.
 */
#include "framework/matches/match_state_model.h"

#include <algorithm>
#include <limits>

#include "engine/base/log.h"
#include "framework/data/models/level_state_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/net/i_sync_service.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "framework/util/parse.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using Engine::Log;

std::string LevelMatchData::ToString() const {
  return fmt::format("[LevelMatchData: LevelConfigId={}, Seed={}]", levelConfigId, seed);
}

std::string PlayerMatchData::ToString() const { return Engine::ToJson(*this); }

std::string MatchStateData::ToLogString() const {
  return fmt::format("MatchStateData: LevelData:{}, Players:{}", levelMatchData.ToString(),
                     ArrayString(playersMatchData));
}

// The cast is there because Own() may have to add the entry, so even this reader can change the
// data.
const PlayerMatchData& MatchStateModel::Player() const { return const_cast<MatchStateModel*>(this)->Own(); }

PlayerMatchData& MatchStateModel::Own() {
  auto& players = data->playersMatchData;
  const auto own = std::ranges::find_if(players, [](const auto& one) { return one->playerType == PlayerType::Local; });
  // A new entry is Local by default, so the next call finds it. Entries live behind shared
  // pointers, so the reference stays good when the list grows.
  return own != players.end() ? **own : *players.emplace_back(std::make_shared<PlayerMatchData>());
}

std::shared_ptr<PlayerMatchData> MatchStateModel::GetPlayer(const std::string& playerId) const {
  for (const auto& player : data->playersMatchData)
    if (player->playerProfile.playerId == playerId) return Clone(*player);
  return nullptr;
}

// The first entry with the same playerId is replaced as a whole, so references got earlier from
// Own() or Player() must not be used after it was the local one.
bool MatchStateModel::SetPlayer(const PlayerMatchData& player) {
  for (auto& known : data->playersMatchData) {
    if (known->playerProfile.playerId != player.playerProfile.playerId) continue;
    known = Clone(player);
    return true;
  }
  return false;
}

int MatchStateModel::GetScore(const std::string& playerId) const {
  if (playerId.empty()) return Player().score;
  const auto player = GetPlayer(playerId);
  return player ? player->score : 0;
}

void MatchStateModel::StartMatch(const std::string& levelConfigId, std::optional<int> seed) {
  if (!GetState())
    Log::Error("Cannot Start Match - Match data is empty, this means serialisation failed. Check the data in the DB");
  // A match still running is reported but doesn't stop the start; its data is dropped.
  if (MatchStatus() == Quarvel::MatchStatus::Playing)
    Log::Error(
        "MatchStateModel: Starting a match when the current match status is Playing, StartMatch was called "
        "multiple times without calling EndMatch");
  *data = {};
  // Comes after the wipe, so this adds a fresh entry to an empty list.
  auto& player = Own();
  for (const auto& item : inventoryStateModel->GetItemsInUse()) player.itemsInUse.push_back(Clone(*item));
  if (const auto profile = socialStateModel->GetState()) player.playerProfile = *profile;
  player.matchStatus = Quarvel::MatchStatus::Playing;
  // Drawn even when the caller gives a seed, which then wins.
  const int own = Engine::Random::Shared().Int(0, std::numeric_limits<int>::max());
  data->levelMatchData = {levelConfigId, seed.value_or(own)};
  // Uses the stored seed, so whoever gets that number can throw the same dice. It comes before the
  // signal because listeners may already throw them.
  dice.Seed(static_cast<uint64_t>(MatchSeed()));
  matchStartSignal->Dispatch(*Clone(*data));
}

void MatchStateModel::EndMatch(Quarvel::MatchStatus status) {
  // After an end with Won or Lost, a second call stops here, so nothing is counted twice.
  if (MatchStatus() != Quarvel::MatchStatus::Playing && MatchStatus() != Quarvel::MatchStatus::Pause)
    return Log::Error("Tried to end a match when status isnt Playing or Paused, make sure a match has been started.");
  // Set first, since the report and both updates read the status from the player's entry.
  Own().matchStatus = status;
  // Must come before the updates: it compares with the highest level and the level's score as they
  // were before this match.
  ReportLevelSummaryToAnalytics();
  UpdatePlayerProgress();
  UpdateLevelState();
  matchEndSignal->Dispatch();
  if (SyncDataOnMatchEnd) syncService->SyncData();
  Save();
}

void MatchStateModel::ReportLevelSummaryToAnalytics() {
  const bool isWon = MatchStatus() == Quarvel::MatchStatus::Won;
  // Winning level "8" with a highest level of 7 reports a new highest one. An id that is no number
  // counts as 0.
  const int level = ParseNumber<int>(GetLevel()).value_or(0);
  analyticsService->LevelReport(GetLevel(), isWon, levelStateModel->GetLevel(GetLevel())->score == 0,
                                isWon && progressStateModel->GetMaxLevel() < level, GetScore());
}

void MatchStateModel::UpdatePlayerProgress() {
  const auto& player = Player();
  const auto level = ParseNumber<int>(GetLevel());
  // An id that is no number never moves the highest level. Score, XP and counters below count for
  // a lost match, too.
  if (level && MatchStatus() == Quarvel::MatchStatus::Won) progressStateModel->ReportLevel(*level);
  progressStateModel->ReportScore(player.score, true);
  progressStateModel->IncreaseXp(player.xpGained);
  for (const auto& counter : player.progress) progressStateModel->IncreaseProgress(*counter);
}

void MatchStateModel::UpdateLevelState() {
  if (GetLevel().empty()) return;
  const auto& player = Player();
  const auto best = levelStateModel->GetLevel(GetLevel());
  const auto& key = _leadingProgressType;
  // With a leading counter at 3 against a stored 2 the lead is 1, and the result is kept even with
  // a lower score. Without a key the lead is 0 and the score decides.
  const int lead = key.empty() ? 0 : GetProgress(key) - levelStateModel->GetLevelProgress(GetLevel(), key)->value;
  // An equal score passes, so of two equal results the later one is kept.
  if (lead < 0 || (lead == 0 && player.score < best->score)) return;
  best->id = GetLevel();
  best->score = player.score;
  best->xpGained = player.xpGained;
  best->status = player.matchStatus;
  best->itemsInUse = player.itemsInUse;
  best->progress = player.progress;
  best->properties = player.properties;
  best->currenciesEarned = player.currenciesEarned;
  levelStateModel->SetLevel(*best);
}

void MatchStateModel::SetScore(int score) {
  // Sent before the new score is stored, so a listener that calls GetScore() still gets the old
  // one. An unchanged score sends nothing.
  if (const int before = Own().score; before != score) matchScoreUpdateSignal->Dispatch(before);
  // Looks the entry up again, because a listener may have replaced it through SetPlayer.
  Own().score = score;
}

void MatchStateModel::IncreaseCurrencyEarned(CurrenciesType currency, int amount) {
  const auto earned = GameElementData::CreateCurrency(currency, amount);
  // The currency model gets the amount here; the match's own list just records it, and EndMatch
  // doesn't pay it out again.
  currencyStateModel->IncreaseCurrency(*earned);
  GameElementListExtensions::Increase(Own().currenciesEarned, *earned);
}

int MatchStateModel::GetProgress(const std::string& key) const {
  const auto counter = GameElementListExtensions::Find(Player().progress, key);
  return counter ? counter->value : 0;
}

bool MatchStateModel::SetProgress(const std::string& key, int value, bool onlyIfHigher) {
  // An equal value is accepted: with 5 stored, 5 gives true and 4 gives false.
  if (onlyIfHigher && value < GetProgress(key)) return false;
  GameElementListExtensions::Set(Own().progress, *GameElementData::CreateState(key, value));
  return true;
}

}  // namespace Quarvel
