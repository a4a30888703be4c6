#include "game/roles/catalogue/lumo_dress_state_model.h"

namespace RezeZedi {

void LumoDressStateModel::UpdateRoleDressItems(const std::string& roleKey, std::vector<std::string> itemIds) {
  data->roleDressItemIds[roleKey] = std::move(itemIds);
  Save();
}

std::vector<std::string> LumoDressStateModel::GetRoleDressItems(const std::string& roleKey) const {
  const auto found = data->roleDressItemIds.find(roleKey);
  return found == data->roleDressItemIds.end() ? std::vector<std::string>() : found->second;
}

}  // namespace RezeZedi
