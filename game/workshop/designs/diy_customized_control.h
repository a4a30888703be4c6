#pragma once

#include "game/roles/dress/lumo_role_entity.h"

namespace Game::DIY::Customized {

/// Keeps what the player has made, and puts it on whoever wears it.
class DIYCustomizedControl {
 public:
  /// Stores the finished garment. Gives its id in the catalogue; empty when it could not be kept.
  std::string CommitDressData(const std::string& garmentId, Engine::Object* garment);
  void AddDressToRole(const std::string& dressId, RezeZedi::LumoRoleEntity& role);
};

}  // namespace Game::DIY::Customized
