/*
 * Registers the configuration models with the context it is handed, one shared binding for each
 * model class. BindModels calls it while MainContext is being built, between the signals and the
 * state models.
 */
#include "app/bindings/config_bindings.h"

#include "engine/inject/context.h"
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

void BindConfigsModels(Engine::Context& context) {
  // The rows don't refer to one another, so their order carries no meaning.
  context.BindShared<GeneralParameterConfigModel>();
  // LoadBindingsCommand has this model injected and reads the list of service bindings from it, so
  // the row must be in place before StartSignal is dispatched.
  context.BindShared<WexoConfigModel>();
  context.BindShared<ItemConfigModel>();
  context.BindShared<AchievementsConfigModel>();
  context.BindShared<LeaderboardConfigModel>();
  context.BindShared<CategoryConfigModel>();
  context.BindShared<ItemGroupConfigModel>();
  context.BindShared<TextConfigModel>();
  context.BindShared<RankConfigModel>();
  context.BindShared<CollectibleConfigModel>();
  context.BindShared<EventConfigModel>();
}

}  // namespace Quarvel
