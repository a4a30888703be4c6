/*
 * Keeps the heroine's look and name in the saved state, beside the presets she can be given.
 * ValidateInit fills the list of presets, which roleBasicInfos relies on; curRoleInfos makes her
 * own entry from one of them when it is first asked for. ChooseRole and SetName change that entry
 * and save at once.
 */
#include "game/roles/look/game_role_state_model.h"

#include <algorithm>

#include "engine/base/random.h"
#include "engine/classes/enum_names.h"

namespace Game {

namespace {

using enum GameRoleID;

/// Whom the player may choose from.
const GameRoleDB presets[] = {
    {Lumo, "Lumo", 1, 1, 0, 1, 0, 2, 4, 0, 1},
    {Ava, "Ava", 2, 8, 1, 1, 5, 0, 2, 2, 21},
    {Lily, "Bella", 11, 7, 2, 2, 5, 0, 2, 2, 20},
    {Rose, "Rose", 7, 9, 3, 0, 2, 5, 5, 3, 2},
};

/// All but name, hair and head.
void TakeFace(GameRoleDB& to, const GameRoleDB& from) {
  to.eyeball = from.eyeball;
  to.eyebrow = from.eyebrow;
  to.skincolor = from.skincolor;
  to.facesize = from.facesize;
  to.eyesize = from.eyesize;
  to.nosesie = from.nosesie;
  to.mouthsize = from.mouthsize;
}

}  // namespace

GameRoleDB GameRoleDB::RandomBattlerOrCrewDB() {
  auto& chance = Engine::Random::Shared();
  GameRoleDB one;
  one.eyeball = chance.Int(0, 11);
  one.skincolor = chance.Int(0, 4);
  one.hairColorIndex = chance.Int(1, 21);
  return one;
}

GameRoleDB GameRoleDB::RandomRoleDB() {
  auto& chance = Engine::Random::Shared();
  // Eyes, skin and hair are drawn there; name, role and head size keep their defaults.
  auto one = RandomBattlerOrCrewDB();
  one.eyebrow = chance.Int(0, 11);
  for (int* part : {&one.facesize, &one.eyesize, &one.nosesie, &one.mouthsize}) *part = chance.Int(0, 5);
  return one;
}

// Adds only presets whose role isn't in the list yet, so it can run again after every sync without
// making duplicates.
bool GameRoleStateModel::ValidateInit() {
  // What was saved counts, whatever the presets are today.
  for (auto& preset : presets)
    if (std::ranges::find(data->roleBaiscDB, preset.roleID, &GameRoleDB::roleID) == data->roleBaiscDB.end())
      data->roleBaiscDB.push_back(preset);
  return true;
}

// Her entry is found under Lumo, whichever look was chosen. The reference points into a vector of
// the state, so don't keep it for later.
GameRoleDB& GameRoleStateModel::curRoleInfos() {
  const auto found = std::ranges::find(data->roleDB, Lumo, &GameRoleDB::roleID);
  if (found != data->roleDB.end()) return *found;
  auto own = roleBasicInfos(Lumo);
  own.headsize = 0;
  data->roleDB.push_back(own);
  Save();
  return data->roleDB.back();
}

const GameRoleDB& GameRoleStateModel::roleBasicInfos(GameRoleID role) const {
  // The result of the search isn't checked: the role has to be in the list, as the four presets
  // are after ValidateInit.
  return *std::ranges::find(data->roleBaiscDB, role, &GameRoleDB::roleID);
}

bool GameRoleStateModel::ChooseRole(GameRoleID role) {
  const auto& preset = roleBasicInfos(role);
  data->curGameRoleId = role;
  data->curGameRoleIndex = static_cast<int>(role);
  data->roleNameSeted = false;
  data->selectRoleDB = {};
  TakeFace(data->selectRoleDB, preset);

  // Her roleID stays as it is, or the next search would miss this entry. The sizes of the face go
  // only into selectRoleDB.
  auto& own = curRoleInfos();
  own.name = Engine::NameOf(role);
  own.eyeball = preset.eyeball;
  own.eyebrow = preset.eyebrow;
  own.skincolor = preset.skincolor;
  own.hairColorIndex = preset.hairColorIndex;
  return Save();
}

bool GameRoleStateModel::SetName(const std::string& name) {
  curRoleInfos().name = name;
  data->roleNameSeted = true;
  return Save();
}

std::string GameRoleStateModel::RoleData(const std::string& key) const {
  const auto found = data->roleDataDic.find(key);
  return found == data->roleDataDic.end() ? "" : found->second;
}

bool GameRoleStateModel::UpdateRoleData(const std::string& key, const std::string& text) {
  data->roleDataDic[key] = text;
  return Save();
}

}  // namespace Game
