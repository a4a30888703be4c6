#include "game/orders/diy_request_config_data.h"

#include <algorithm>

#include "shell/load/lumo_data.h"

namespace Game::DIY::Request {
namespace {

template <class Row, class Key>
const Row* Find(const std::vector<Row>& rows, const Key& key, Key Row::*member) {
  const auto row = std::ranges::find(rows, key, member);
  return row == rows.end() ? nullptr : &*row;
}

}  // namespace

void DIYRequestConfigData::Init() {
  if (auto read = RezeZedi::LumoData::LoadFromJsonResource<DIYRequestConfigData>("request/diy_request_config_data"))
    *this = std::move(*read);
}

const DIYRequestFollowerConfigData* DIYRequestConfigData::GetFollowerData(const std::string& id) const {
  return Find(FollowerDatas, id, &DIYRequestFollowerConfigData::Id);
}

const DIYRequestToolConfigData* DIYRequestConfigData::GetToolData(DIYStepType type) const {
  return Find(ToolDatas, type, &DIYRequestToolConfigData::StepType);
}

const DIYRequestTitleConfigData* DIYRequestConfigData::GetTitleData(const std::string& id) const {
  return Find(TitleDatas, id, &DIYRequestTitleConfigData::Id);
}

}  // namespace Game::DIY::Request
