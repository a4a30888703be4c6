/*
 * Keeps the player's highest level, top score, experience, rank and named counters, and saves
 * after each change. Reports count only when they beat the stored value; experience leads on to
 * UpdateRank, which asks the rank model whether a higher rank is reached. Values are set before
 * their signals go out, so listeners that read the model see the new state. Counters live in one
 * list and are looked up through the list helpers.
 */
#include "framework/data/models/progress_state_model.h"

#include "framework/data/models/rank_config_model.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using List = GameElementListExtensions;

std::string ProgressStateData::ToLogString() const {
  return fmt::format("ProgressStateData: Progress:{}, maxLevel:{}, rank:{}, xp:{}, topScore:{}", ArrayString(progress),
                     maxLevel, rankIndex, xp, topScore);
}

bool ProgressStateModel::ReportLevel(int level) {
  // An equal level is no news: with 5 stored, a report of 5 sends no signal and saves nothing.
  if (data->maxLevel >= level) return false;
  data->maxLevel = level;
  firstWinInLevelSignal->Dispatch(level);
  return Save();
}

bool ProgressStateModel::ReportScore(int score, bool notifyOnTopScore) {
  if (data->topScore >= score) return false;
  data->topScore = score;
  const bool isSaved = Save();
  // Sent whether or not the save worked; only the answer tells of a failed one.
  if (notifyOnTopScore) topScoreSignal->Dispatch(score);
  return isSaved;
}

bool ProgressStateModel::IncreaseXp(int delta) {
  data->xp = SumOf(data->xp, delta);
  UpdateRank();
  // UpdateRank saves only when the rank rises, so the new experience needs this save of its own.
  return Save();
}

bool ProgressStateModel::UpdateRank() {
  const auto rank = rankConfigModel->GetRankForXp(data->xp);
  // An equal index stops here as well, so a rank is announced once and not with each gain of
  // experience. After ResetXp the old rank stays until ResetRank.
  if (!rank || rank->index <= data->rankIndex) return false;
  data->rankIndex = rank->index;
  rankUpSignal->Dispatch(rank->index);
  return Save();
}

bool ProgressStateModel::ResetMaxLevel() {
  data->maxLevel = 0;
  return Save();
}

bool ProgressStateModel::ResetXp() {
  data->xp = 0;
  return Save();
}

bool ProgressStateModel::ResetTopScore() {
  data->topScore = 0;
  return Save();
}

bool ProgressStateModel::ResetRank() {
  // Where the first rank asks for more than nothing, nobody is below it all the same.
  const auto rank = rankConfigModel->GetRankForXp(0);
  const auto ranks = rankConfigModel->GetRanks();
  // GetRankForXp wants more than a rank's xp, so a first rank at 0 isn't found for 0 and the
  // lowest index is used instead. With no ranks at all the old index stays.
  if (rank) data->rankIndex = rank->index;
  else if (!ranks.empty()) data->rankIndex = ranks.front()->index;
  return Save();
}

std::shared_ptr<GameElementData> ProgressStateModel::GetProgress(const std::string& key) const {
  const auto element = List::Find(data->progress, key);
  // A copy, since a change to the stored counter itself would go past Save.
  return element ? Clone(*element) : nullptr;
}

int ProgressStateModel::GetProgressValue(const std::string& key) const {
  const auto element = List::Find(data->progress, key);
  return element ? element->value : 0;
}

bool ProgressStateModel::IncreaseProgress(const GameElementData& amount) {
  List::Increase(data->progress, amount);
  return Save();
}

bool ProgressStateModel::IncreaseProgress(const std::string& key, int value) {
  // The counter that grows is the one of type State; if there is none, it starts with this value.
  return IncreaseProgress({GameElementType::State, key, value});
}

void ProgressStateModel::SetProgress(const std::string& key, int value, GameElementType type) {
  // A known counter keeps its type; the given one is only for a new counter.
  if (const auto element = List::Find(data->progress, key)) element->value = value;
  else data->progress.push_back(GameElementData::Create(type, key, value));
  Save();
}

void ProgressStateModel::SetProgress(const GameElementData& element) {
  // Here the whole element is overwritten, its type included.
  if (const auto known = List::Find(data->progress, element.key)) *known = element;
  else data->progress.push_back(std::make_shared<GameElementData>(element));
  Save();
}

bool ProgressStateModel::ResetProgress(const std::string& key, int value) {
  const int index = List::GetIndex(data->progress, key);
  if (index < 0) return false;
  // Puts a new element in the old one's place, which is of type State whatever was there before.
  // Pointers to the old element don't see the new value.
  data->progress[index] = GameElementData::CreateState(key, value);
  return Save();
}

bool ProgressStateModel::VerifyRestriction(const GameElementData& restriction) const {
  if (restriction.type != GameElementType::State) return false;
  const struct {
    std::string_view key;
    int value;
  } measures[] = {
      {"maxLevel", data->maxLevel}, {"rank", data->rankIndex}, {"xp", data->xp}, {"topScore", data->topScore}};
  // The fixed measures come first, so a counter that is called "xp" is not consulted. With
  // maxLevel at 7, a restriction of 5 on "maxLevel" holds.
  for (const auto& measure : measures)
    if (measure.key == restriction.key) return measure.value >= restriction.value;
  const auto element = List::Find(data->progress, restriction.key);
  // A counter that doesn't exist fails the restriction, even one that asks for 0.
  return element && element->value >= restriction.value;
}

}  // namespace Quarvel
