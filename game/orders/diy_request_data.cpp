/*
 * Keeps the open orders in memory and writes them to a file when one is added or removed. Changes
 * made through a returned pointer need a SaveData of their own.
 */
#include "game/orders/diy_request_data.h"

#include "engine/base/find.h"
#include "shell/load/saved_folder.h"

namespace Game::DIY::Request {
namespace {

const RezeZedi::SavedFolder folder("diy");
constexpr const char* file = "diy_request_data.json";

}  // namespace

DIYRequestContentStepData* DIYRequestContentData::GetStepData(DIYStepType type) {
  return Engine::Find(StepDatas, type, &DIYRequestContentStepData::StepType);
}

void DIYRequestData::Init() {
  // Without a saved file the defaults stay: no orders, and 1 as the next id.
  if (auto saved = folder.Load<DIYRequestData>(file)) *this = std::move(*saved);
}

bool DIYRequestData::SaveData() const { return folder.Save(file, *this); }

DIYRequestContentData* DIYRequestData::GetContentData(int id) {
  return Engine::Find(ContentDatas, id, &DIYRequestContentData::Id);
}

void DIYRequestData::AddContentData(DIYRequestContentData order) {
  if (GetContentData(order.Id)) return;
  ContentDatas.push_back(std::move(order));
  // NextContentId is saved as it stands; adding an order doesn't raise it.
  SaveData();
}

void DIYRequestData::RemoveContentData(int id) {
  // The file is written just when something was removed.
  if (std::erase_if(ContentDatas, [id](auto& order) { return order.Id == id; })) SaveData();
}

}  // namespace Game::DIY::Request
