#include "game/roles/catalogue/lumo_dress_state_model.h"

#include <algorithm>

namespace RezeZedi {

void LumoDressStateModel::UpdateRoleDressItems(const std::string& roleKey, std::vector<std::string> itemIds) {
  auto& saved = data->roleDressItemIds[roleKey];
  // Writing to the disk takes longer than a frame, and the order means nothing.
  if (std::ranges::is_permutation(saved, itemIds)) return;
  saved = std::move(itemIds);
  Save();
}

std::vector<std::string> LumoDressStateModel::GetRoleDressItems(const std::string& roleKey) const {
  const auto found = data->roleDressItemIds.find(roleKey);
  return found == data->roleDressItemIds.end() ? std::vector<std::string>() : found->second;
}

bool LumoDressStateModel::IsWorn(const std::string& itemId) const {
  return std::ranges::any_of(data->roleDressItemIds,
                             [&](auto& outfit) { return std::ranges::count(outfit.second, itemId) > 0; });
}

void LumoDressStateModel::KeepOwn(const LumoDressStateData& before) {
  const auto isSewn = [](const std::vector<std::string>& outfit) {
    return std::ranges::any_of(outfit, [](auto& id) { return id.starts_with("diy_customized_"); });
  };
  auto merged = data->roleDressItemIds;
  for (const auto& [role, outfit] : before.roleDressItemIds)
    if (isSewn(outfit) || isSewn(merged[role])) merged[role] = outfit;
  std::erase_if(merged, [&](auto& one) { return !before.roleDressItemIds.contains(one.first) && isSewn(one.second); });
  if (merged == data->roleDressItemIds) return;
  data->roleDressItemIds = std::move(merged);
  // A row that is on its way can't be kept, and nobody else remembers her outfit.
  if (!Keep()) Save();
}

}  // namespace RezeZedi
