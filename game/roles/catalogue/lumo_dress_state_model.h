#pragma once

#include <map>

#include "shell/economy/lumo_lockable_state_model.h"

namespace RezeZedi {

/// The clothes that the player owns, and what each character wears.
struct LumoDressStateData : LumoLockableStateData {
  /// By the character's key.
  std::map<std::string, std::vector<std::string>> roleDressItemIds;

  std::string GetStateName() const override { return "lumoDressState"; }
  std::string ToLogString() const override {
    return LumoLockableStateData::ToLogString() + ", roleDressItemIds [" + std::to_string(roleDressItemIds.size()) +
           "]";
  }

  BOOST_DESCRIBE_CLASS(LumoDressStateData, (LumoLockableStateData), (roleDressItemIds), (), ())
};

class LumoDressStateModel : public LumoLockableStateModel<LumoDressStateData> {
 public:
  void UpdateRoleDressItems(const std::string& roleKey, std::vector<std::string> itemIds);
  /// Empty for a character that never wore anything.
  std::vector<std::string> GetRoleDressItems(const std::string& roleKey) const;
  /// By any character, also when the piece is gone.
  bool IsWorn(const std::string& itemId) const;

 protected:
  /// What she sewed is a file on one phone, and both count from 0: an outfit with such a piece stays where it is.
  void KeepOwn(const LumoDressStateData& before) override;
};

}  // namespace RezeZedi
