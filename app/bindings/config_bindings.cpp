// What MainContext binds of the configurations.
#include "app/bindings/main_context.h"

#include "framework/data/models/achievements_config_model.h"
#include "framework/data/models/category_config_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/item_config_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/data/models/text_config_model.h"
#include "framework/data/models/wexo_config_model.h"
#include "framework/economy/items/collectible_config_model.h"
#include "framework/economy/items/item_group_config_model.h"
#include "framework/net/leaderboard_config_model.h"
#include "framework/net/timed_events/event_config_model.h"

namespace Quarvel {

void MainContext::BindConfigsModels() {
  BindShared<GeneralParameterConfigModel>();
  BindShared<WexoConfigModel>();
  BindShared<ItemConfigModel>();
  BindShared<AchievementsConfigModel>();
  BindShared<LeaderboardConfigModel>();
  BindShared<CategoryConfigModel>();
  BindShared<ItemGroupConfigModel>();
  BindShared<TextConfigModel>();
  BindShared<RankConfigModel>();
  BindShared<CollectibleConfigModel>();
  BindShared<EventConfigModel>();
}

}  // namespace Quarvel
