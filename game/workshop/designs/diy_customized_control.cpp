/*
 * Puts a garment on a role by adding an item with the garment's id to the role's dress.
 */
#include "game/workshop/designs/diy_customized_control.h"

namespace Game::DIY::Customized {

std::string DIYCustomizedControl::CommitDressData(const std::string&, Engine::Object*) { return ""; }

void DIYCustomizedControl::AddDressToRole(const std::string& dressId, RezeZedi::LumoRoleEntity& role) {
  role.Dress()->AddDressItem({dressId});
}

}  // namespace Game::DIY::Customized
