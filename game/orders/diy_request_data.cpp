#include "game/orders/diy_request_data.h"

#include <algorithm>

#include "shell/load/saved_folder.h"

namespace Game::DIY::Request {
namespace {

const RezeZedi::SavedFolder folder("diy");
constexpr const char* file = "diy_request_data.json";

}  // namespace

DIYRequestContentStepData* DIYRequestContentData::GetStepData(DIYStepType type) {
  const auto step = std::ranges::find(StepDatas, type, &DIYRequestContentStepData::StepType);
  return step == StepDatas.end() ? nullptr : &*step;
}

void DIYRequestData::Init() {
  if (auto saved = folder.Load<DIYRequestData>(file)) *this = std::move(*saved);
}

bool DIYRequestData::SaveData() const { return folder.Save(file, *this); }

DIYRequestContentData* DIYRequestData::GetContentData(int id) {
  const auto order = std::ranges::find(ContentDatas, id, &DIYRequestContentData::Id);
  return order == ContentDatas.end() ? nullptr : &*order;
}

void DIYRequestData::AddContentData(DIYRequestContentData order) {
  if (GetContentData(order.Id)) return;
  ContentDatas.push_back(std::move(order));
  SaveData();
}

void DIYRequestData::RemoveContentData(int id) {
  if (std::erase_if(ContentDatas, [id](auto& order) { return order.Id == id; })) SaveData();
}

}  // namespace Game::DIY::Request
