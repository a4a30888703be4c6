/*
 * Gives achievements in three tiers per category and reports likes to a leaderboard. The static
 * calls find the instance through the root context and do nothing without one. AddItems goes by
 * the history of items, ReachCount by a plain count, and both leave the bookkeeping to the record
 * model. ReportAgain reads that record and sends everything earned once more.
 */
#include "game/awards/game_center_data.h"

#include <algorithm>
#include <array>
#include <span>

#include "engine/base/log.h"
#include "game/awards/game_center_record_model.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "shell/state/lumo_root.h"

namespace Game {

namespace {

struct AchieveConfigData {
  std::string_view category;
  // The position in this array decides the award's number, so reordering the values would change
  // which award is given.
  std::array<int, 3> thresholds;
};
constexpr AchieveConfigData achievements[] = {
    {"achievement_diyguru", {100, 1000, 10000}}, {"achievement_craftexper", {3, 5, 10}},
    {"achievement_pattern", {5, 10, 25}},        {"achievement_cut", {3, 10, 20}},
    {"achievement_accessorize", {2, 4, 8}},
};

/// None for what no award is given for.
std::span<const int> ThresholdsOf(const std::string& category) {
  // An unknown category yields an empty span, which makes AddItems return early and the loop in
  // ReachCount run zero times.
  const auto* found = std::ranges::find(achievements, category, &AchieveConfigData::category);
  return found == std::end(achievements) ? std::span<const int>() : found->thresholds;
}

Inject<GameCenterData> Instance() {
  auto* context = RezeZedi::LumoRoot::Context();
  return context ? context->Get<GameCenterData>() : Inject<GameCenterData>();
}

}  // namespace

// Tiers count from 0 but names from 1: tier 0 of "achievement_cut" is "achievement_cut1".
std::string GameCenterData::Award(const std::string& category, size_t tier) {
  const std::string name = category + std::to_string(tier + 1);
  gameServices->SetAchievementProgressByName(name, 100);
  return name;
}

void GameCenterData::AddUserData(const std::string& category, const std::vector<std::string>& items) {
  if (auto awards = Instance()) awards->AddItems(category, items);
}

void GameCenterData::AddUserData(const std::string& category, int count) {
  if (auto awards = Instance()) awards->ReachCount(category, count);
}

void GameCenterData::SendLeaderBoard(int likes) {
  auto awards = Instance();
  if (!awards) return;
  // Kept so that ReportAgain can send the score later without being given it.
  awards->likes = likes;
  awards->ReportLikes();
}

void GameCenterData::ReportLikes() { gameServices->SetLeaderboardScoreByName("leaderboard_kestavorin", likes); }

void GameCenterData::AddItems(const std::string& category, const std::vector<std::string>& items) {
  if (ThresholdsOf(category).empty()) return;
  const auto history = m_RecordModel->AddHistory(category, items);
  const auto thresholds = ThresholdsOf(category);
  // Awards only the tiers crossed by this call. For "achievement_craftexper" a history going from
  // 2 to 5 gives tiers 1 and 2; going from 5 to 6 gives none, as 5 was already reached.
  for (size_t tier = 0; tier < thresholds.size(); ++tier)
    if (history.start < thresholds[tier] && thresholds[tier] <= history.end) {
      const auto name = Award(category, tier);
      Engine::Log::Info("Achievement {} = {}", name, history.end);
    }
}

void GameCenterData::ReachCount(const std::string& category, int count) {
  const auto thresholds = ThresholdsOf(category);
  // The threshold is recorded rather than the count, and only once the count has reached it. The
  // award depends on AddCountData returning true.
  for (size_t tier = 0; tier < thresholds.size(); ++tier)
    if (count >= thresholds[tier] && m_RecordModel->AddCountData(category, thresholds[tier])) {
      const auto name = Award(category, tier);
      Engine::Log::Info("Achievement {} = {}", name, name);
    }
}

void GameCenterData::ReportAgain() {
  ReportLikes();
  const auto& record = m_RecordModel->Record();
  for (const auto& [category, thresholds] : achievements) {
    const std::string name(category);
    const auto used = record.m_HistoryData.find(name);
    const auto reached = record.m_CountData.find(name);
    // A category may have items, counts or neither in the record. A tier is sent if enough items
    // are stored or if its exact threshold stands among the recorded counts, and at most once per
    // run even if both hold.
    for (size_t tier = 0; tier < thresholds.size(); ++tier) {
      const bool isUsed =
          used != record.m_HistoryData.end() && static_cast<int>(used->second.size()) >= thresholds[tier];
      const bool isReached = reached != record.m_CountData.end() &&
                             std::ranges::find(reached->second, thresholds[tier]) != reached->second.end();
      if (isUsed || isReached) Award(name, tier);
    }
  }
}

}  // namespace Game
