/*
 * Sets up the economy for its tests: the clock, then the models, signals and services for
 * currency, inventory, progress and rewards, bound in one context. Tests move the clock with
 * SetTime, replace config rows with SaveRows and watch signals with Count.
 */
#pragma once

#include <gmock/gmock.h>

#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/economy/collect_game_elements_command.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/economy/items/item_group_config_model.h"
#include "framework/economy/restriction_verifier.h"
#include "framework/economy/rewards/reward_config_model.h"
#include "framework/economy/rewards/reward_item_config_model.h"
#include "framework/economy/rewards/reward_service.h"
#include "framework/economy/rewards/reward_state_model.h"
#include "framework/events/application_signals.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/server_time.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

/// A player with her purse and bag, on Monday, 4 January 2027, at noon.
class EconomyFixture : public ModelFixture {
 protected:
  EconomyFixture() {
    world.clock.SetZoneOffset(std::chrono::hours(1));
    SetTime(12);
    context.BindShared<RankConfigModel, RankUpSignal, TopScoreSignal, FirstWinInLevelSignal,
                       SocialProgressUpdatedSignal, ProgressStateModel>();
    context.BindShared<ItemConfigModel, ItemGroupConfigModel, GeneralParameterConfigModel>();
    context.BindShared<CurrencyIncreasingSignal, CurrencyDecreasingSignal, UpdateCurrencySignal,
                       InsufficientCurrencySignal, CurrencyStateModel, InventoryStateModel>();
    context.BindShared<RestrictionsNotMetSignal, RestrictionVerifier, CollectGameElementsSignal>();
    context.On<CollectGameElementsSignal>().Run<CollectGameElementsCommand>();
    context.BindShared<GamePausedSignal, GameQuitSignal, ServerTime>();
    // Whoever asks for the sync service gets a null pointer, so these tests run without one.
    context.Bind<ISyncService>().ToValue(nullptr);
    context.BindShared<RewardConfigModel, RewardItemConfigModel, RewardStateModel, RewardService>();
  }

  template <class T>
  T& Get() {
    return *context.Get<T>();
  }
  /// Local hours since Monday began.
  void SetTime(double hours) {
    // Midnight in a zone one hour ahead of UTC is 23:00 UTC on the day before. SetTime(12)
    // therefore sets 11:00 UTC, and SetTime(36) is noon on Tuesday. Parts of an hour are rounded
    // to whole seconds.
    const auto monday = std::chrono::sys_days(std::chrono::year(2027) / 1 / 4) - std::chrono::hours(1);
    world.clock.SetNow(monday + std::chrono::seconds(std::llround(hours * 3600)));
  }
  int Soft() { return Get<CurrencyStateModel>().GetCurrencyAmount("soft"); }
  /// Rows of a config table in the place of those that are shipped with the same id.
  void SaveRows(const std::string& table, const std::map<std::string, std::string>& rows) {
    // Each value holds the members after the id, without the outer braces: "xp":5 under the id a
    // becomes {"id":"a","xp":5}. No SyncConfigsSignal is sent here, so a model that has already
    // read the table needs one.
    for (const auto& [id, json] : rows) SaveConfig(table, id, fmt::format(R"({{"id":"{}",{}}})", id, json));
  }
  /// From now on counts a signal.
  template <class S>
  const int& Count() {
    // The number lives on the heap and is shared with the listener, so the returned reference
    // stays good when the vector grows. Another call for the same signal adds a new counter that
    // starts at 0.
    const auto count = counts.emplace_back(std::make_shared<int>(0));
    Get<S>().AddListener(nullptr, [count](const auto&...) { ++*count; });
    return *count;
  }

 private:
  std::vector<std::shared_ptr<int>> counts;
};

}  // namespace Quarvel
