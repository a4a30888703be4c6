/*
 * Keeps one list of rows sorted by likes, with the player's row among them, and numbers it from
 * one. Gather builds or mends that list when the unit is made, and the other methods count on her
 * row being found. Her gains come through CommitMainRoleLikes, which moves her row by rotation;
 * the rivals' gains come in one batch from the time since LastActiveTime, through GainAILikes.
 * Whatever changes likes must restore the order and renumber before a Ranking is read again.
 */
#include "game/social/gld_leaderboard_unit.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>

#include "engine/base/random.h"
#include "game/awards/game_center_data.h"
#include "shell/load/lumo_data.h"
#include "shell/toolkit/values/lumo_random_id_generator.h"

namespace Game::GLD {

using Engine::Random;
using Engine::UtcTime;
using RezeZedi::LumoData;
using RezeZedi::LumoRandomIdGenerator;

GLDLeaderboardUnit::GLDLeaderboardUnit(GLDStateModel& state, GLDLeaderboardUnitConfigData config)
    : state(state), config(std::move(config)) {
  Gather();
}

void GLDLeaderboardUnit::Gather() {
  // A damaged record may have lost everybody, her alone, or somebody's likes.
  auto& rows = Rows();
  // The reference stays good through the assignment below, since the vector inside the record is
  // replaced in content, not in place. When the resource can't be loaded the list stays empty, and
  // she becomes its only row.
  if (rows.empty()) {
    auto firstDay = LumoData::LoadFromJsonResource<GLDLeaderboardStateData>("gld/gld_leadboard_state_init");
    state.Data().LeaderboardStateData = std::move(firstDay).value_or(GLDLeaderboardStateData());
  }
  if (MainRow() == rows.end()) {
    const int last = static_cast<int>(rows.size()) + 1;
    rows.push_back({.RoleId = config.MainRoleId, .Ranking = last, .LastRanking = last});
  }
  // Stable, so that rows with equal likes keep the order they were stored in.
  std::ranges::stable_sort(rows, std::greater(), &GLDLeaderboardRoleRankData::Likes);
  NumberRows();
}

// Her likes are copied out before the rows are cleared, since they live in one of them. Gather
// then places her with whatever the first day holds, so she is moved again once her own likes are
// back. At the end no row shows a move.
void GLDLeaderboardUnit::InitState() {
  const int likes = mainRoleRankData().Likes;
  Rows().clear();
  Gather();
  MainRow()->Likes = likes;
  RefreshRoleRankings(false);
  for (auto& row : Rows()) row.LastRanking = row.Ranking;
}

GLDLeaderboardUnit::Ranks::iterator GLDLeaderboardUnit::MainRow() const {
  return std::ranges::find(Rows(), config.MainRoleId, &GLDLeaderboardRoleRankData::RoleId);
}

// A gain of 0 is useful too: CheckFirstStay passes it to move her after a rival's likes have
// changed.
void GLDLeaderboardUnit::CommitMainRoleLikes(int likes, bool updateLast, bool save) {
  AddRoleRankLikes(*MainRow(), likes);
  // Still the old place, though the likes are already added: only the refresh below renumbers.
  const int before = mainRoleRankData().Ranking;
  // What she has yet to see begins where she has seen herself last.
  RefreshRoleRankings(updateLast && !ShouldShowRanking);
  const auto& her = mainRoleRankData();
  if (her.Ranking != before) ShouldShowRanking = true;
  GameCenterData::AddUserData("achievement_diyguru", her.Likes);
  GameCenterData::SendLeaderBoard(her.Likes);
  if (save) state.SaveState();
}

void GLDLeaderboardUnit::AddRoleRankLikes(GLDLeaderboardRoleRankData& row, int likes) {
  // The room left is counted from zero at least, so that the subtraction can't overflow for a
  // negative row. With 2147483600 likes a gain of 100 is cut to 47, and a negative gain counts as
  // 0.
  row.Likes += std::clamp(likes, 0, std::numeric_limits<int>::max() - std::max(row.Likes, 0));
}

// Expects all rows but hers to be in order, and finds her new place by walking up, or else down.
// With 50, 40 and hers risen from 30 to 40, she passes the 40 and stops below the 50. The rotation
// then shifts the rows between by one and keeps their order.
void GLDLeaderboardUnit::RefreshRoleRankings(bool updateLast) {
  auto& rows = Rows();
  const auto her = MainRow();
  // Among equals she stands first.
  auto place = her;
  while (place != rows.begin() && std::prev(place)->Likes <= her->Likes) --place;
  if (place == her)
    while (std::next(place) != rows.end() && std::next(place)->Likes > her->Likes) ++place;

  const auto first = std::min(place, her), end = std::next(std::max(place, her));
  // Just the rows from her old place to her new one are touched; the others keep the place they
  // remember.
  if (updateLast)
    for (auto row = first; row != end; ++row) row->LastRanking = row->Ranking;
  // Must come before the rotation and the renumbering: afterwards this iterator may point to
  // another row, and the old place is gone. The time is set on arrival only, so staying first
  // doesn't restart it.
  if (her->Ranking != 1 && place == rows.begin()) state.Data().LeaderboardFirstTime = UtcTime::Now();
  std::rotate(first, place < her ? her : std::next(her), end);
  NumberRows();
}

void GLDLeaderboardUnit::NumberRows() {
  int place = 0;
  for (auto& row : Rows()) row.Ranking = ++place;
}

void GLDLeaderboardUnit::ResetRoleLastRankings() {
  if (ShouldShowRanking) return;
  for (auto& row : Rows()) row.LastRanking = row.Ranking;
  state.SaveState();
}

void GLDLeaderboardUnit::SetMainRoleNickName(const std::string& name) {
  state.Data().LeaderboardStateData.MainRoleNickName = name;
  state.SaveState();
}

// The pointer leads into this unit's own config, so it must not outlive the unit.
const GLDLeaderboardRoleConfigData* GLDLeaderboardUnit::GetRoleConfigData(const std::string& roleId) const {
  const auto role = std::ranges::find(config.RoleConfigDatas, roleId, &GLDLeaderboardRoleConfigData::RoleId);
  return role == config.RoleConfigDatas.end() ? nullptr : &*role;
}

std::vector<GLDLeaderboardRoleConfigData> GLDLeaderboardUnit::GetRandomRoleConfigDatas(int count) const {
  auto roles = config.RoleConfigDatas;
  // Works on a copy, so the config keeps its order. Rivals with nothing to wear are left out along
  // with her.
  std::erase_if(roles, [this](auto& role) { return IsMainRole(role.RoleId) || role.Wears.empty(); });
  Random::Shared().Shuffle(roles);
  roles.resize(std::min(roles.size(), static_cast<size_t>(count)));
  return roles;
}

// Rivals only gain here, so she can hold her place or fall, not rise.
void GLDLeaderboardUnit::RefreshAILikes() {
  const auto now = UtcTime::Now(), last = state.Data().LastActiveTime;
  // Who never left has no absence, and a clock that was turned back is none.
  if (last == UtcTime() || now <= last) return;
  // Saved together with what they gain: a crash doesn't make the same days pass twice.
  state.Data().LastActiveTime = now;
  const int before = mainRoleRankData().Ranking;
  // Local calendar days count, not hours: from 23:50 to 0:10 the daily movers run, from 1:00 to
  // 23:00 they don't. A longer absence still runs them once.
  if (now.ToLocal().Midnight() != last.ToLocal().Midnight()) RunDailyMovers();
  RunTimeMovers((now - last).TotalMinutes());
  if (mainRoleRankData().Ranking != before) MainRow()->LastRanking = before;
}

void GLDLeaderboardUnit::RunDailyMovers() {
  const auto& daily = config.AIDailyConfigData;
  const int rank = mainRoleRankData().Ranking;
  // The first rule whose range holds her place wins, both ends included; without one nobody gains.
  const auto rule = std::ranges::find_if(
      daily.BehaviorDatas, [rank](auto& one) { return one.PlayerMinRank <= rank && rank <= one.PlayerMaxRank; });
  if (rule == daily.BehaviorDatas.end()) return;

  // An odd count gives the extra neighbour to the side below: with 5 and her at place 10, these
  // are 8, 9, 11, 12 and 13. At either end of the list the group is simply smaller.
  const int above = daily.NeighborCount / 2, below = daily.NeighborCount - above;
  // Ids rather than rows, because each gain may swap rows, and both groups shall stay as they were
  // before the first one.
  std::vector<std::string> neighbours, others;
  for (auto& row : Rows()) {
    if (row.Ranking == rank) continue;
    const bool isNear = row.Ranking >= rank - above && row.Ranking <= rank + below;
    (isNear ? neighbours : others).push_back(row.RoleId);
  }
  LetGain(neighbours, rule->NeighborGainData);
  LetGain(others, rule->OtherGainData);
}

void GLDLeaderboardUnit::LetGain(const std::vector<std::string>& group, const GLDLeaderboardAIGainData& gain) {
  // An empty group has no index to draw.
  if (group.empty()) return;
  LumoRandomIdGenerator bag(static_cast<int>(group.size()));
  for (int left = Random::Shared().Int(gain.RoleMinCount, gain.RoleMaxCount); left > 0; --left)
    GainAILikes(group[bag.RandomId()], Random::Shared().Int(gain.GainMinLikes, gain.GainMaxLikes));
}

void GLDLeaderboardUnit::RunTimeMovers(double minutes) {
  std::vector<std::string> rivals;
  for (auto& row : Rows())
    if (!IsMainRole(row.RoleId)) rivals.push_back(row.RoleId);
  if (rivals.empty()) return;

  const auto& time = config.AITimeConfigData;
  // The day's movers in proportion to the minutes, 1440 to a day, up to a limit. With 10 a day,
  // 360 minutes give 2.5: two for certain, and a third about half of the time.
  const double movers = std::min(time.MoversPerDay * minutes / 1440, static_cast<double>(time.MaxExtraMovers));
  int count = static_cast<int>(movers);
  if (Random::Shared().Int(0, 100) / 100.0 < movers - count) ++count;
  for (; count > 0; --count) {
    const auto& rival = Random::Shared().Pick(rivals);
    // Looked up anew in each round, since the gains before may have moved the row. The same rival
    // can be drawn more than once.
    const auto row = std::ranges::find(Rows(), rival, &GLDLeaderboardRoleRankData::RoleId);
    // Higher places gain more. With a base of 10, a factor of 2 and 20 rows, place 5 gets 10 + 2 *
    // 15 = 40 before the random factor.
    const int likes = time.GainBaseLikes + time.GainPlaceFactor * (RankRoleTotalCount() - row->Ranking);
    GainAILikes(rival, static_cast<int>(std::lrint(
                           Random::Shared().Real(time.GainRandomMinFactor, time.GainRandomMaxFactor) * likes)));
  }
}

// The row climbs past those with strictly fewer likes, so a tie leaves it behind. It needn't look
// down, because a gain is never negative.
void GLDLeaderboardUnit::GainAILikes(const std::string& roleId, int likes) {
  auto& rows = Rows();
  auto row = std::ranges::find(rows, roleId, &GLDLeaderboardRoleRankData::RoleId);
  AddRoleRankLikes(*row, likes);
  for (; row != rows.begin() && std::prev(row)->Likes < row->Likes; --row) std::swap(*row, *std::prev(row));
  NumberRows();
}

void GLDLeaderboardUnit::CheckFirstStay() {
  constexpr int lead = 150;
  // Hours, and the chance in percent.
  constexpr std::pair<int, int> chances[]{{48, 75}, {36, 60}, {24, 50}, {12, 25}, {6, 15}};
  if (mainRoleRankData().Ranking != 1 || RankRoleTotalCount() < 2) return;
  // A clock that was turned back begins her stay anew.
  auto& since = state.Data().LeaderboardFirstTime;
  since = std::min(since, UtcTime::Now());
  const double hours = (UtcTime::Now() - since).TotalHours();
  // Longest stay first, so the first match is the highest chance she has reached. After 30 hours
  // that is 50, and a draw below 50 lets the second pass; under 6 hours nothing happens.
  const auto* chance = std::ranges::find_if(chances, [hours](auto& one) { return hours >= one.first; });
  if (chance == std::end(chances) || Random::Shared().Int(1, 101) >= chance->second) return;
  auto& second = Rows()[1];
  // Raised to her likes first, so that the lead counts from there: with 5000 of hers the second
  // gets 5150.
  second.Likes = mainRoleRankData().Likes;
  AddRoleRankLikes(second, lead);
  // Adds nothing, but finds the row below ahead of her and moves her down to second. The reference
  // above stands for her row from then on.
  CommitMainRoleLikes(0, true, false);
  state.KeepState();
}

}  // namespace Game::GLD
