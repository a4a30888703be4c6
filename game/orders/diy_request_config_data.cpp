/*
 * Reads the followers, tools and titles of orders from a resource and looks them up by id or step
 * type. WordsOf joins a title with the order's category to make the follower's sentence.
 */
#include "game/orders/diy_request_config_data.h"

#include "engine/base/find.h"
#include "engine/world/object.h"
#include "game/orders/diy_request_data.h"
#include "shell/load/lumo_data.h"
#include "shell/localization/lumo_localization.h"

namespace Game::DIY::Request {

using RezeZedi::Localization::LumoLocalization;

void DIYRequestConfigData::Init() {
  // If nothing can be read, the lists stay as they are and lookups in empty ones find nothing.
  if (auto read = RezeZedi::LumoData::LoadFromJsonResource<DIYRequestConfigData>("request/diy_request_config_data"))
    *this = std::move(*read);
}

const DIYRequestFollowerConfigData* DIYRequestConfigData::GetFollowerData(const std::string& id) const {
  return Engine::Find(FollowerDatas, id, &DIYRequestFollowerConfigData::Id);
}

const DIYRequestToolConfigData* DIYRequestConfigData::GetToolData(DIYStepType type) const {
  return Engine::Find(ToolDatas, type, &DIYRequestToolConfigData::StepType);
}

const DIYRequestTitleConfigData* DIYRequestConfigData::GetTitleData(const std::string& id) const {
  return Engine::Find(TitleDatas, id, &DIYRequestTitleConfigData::Id);
}

std::string DIYRequestConfigData::WordsOf(const DIYRequestContentData& order) const {
  const auto* title = GetTitleData(order.TitleId);
  if (!title) return "";
  // The category is a text key too, so it is translated before it goes into the title. A title
  // without a place for it is just translated, and an unknown title gives empty words.
  return title->ContainCategory ? LumoLocalization::Format(title->Text, LumoLocalization::Get(order.CategoryName))
                                : LumoLocalization::Get(title->Text);
}

}  // namespace Game::DIY::Request
