/*
 * Gives the game's own answers to a few shared questions: what a scene is called in the
 * statistics, where a picture is stored, and what to clear when temporary unlocks end.
 */
#include "game/data/game_global_data.h"

#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "shell/economy/button_state_data.h"
#include "shell/ids/scene_id.h"
#include "shell/toolkit/capture/lm_shot.h"

namespace Game {

// Names needn't be unique: Makeup and MakeupFace are both counted as "MakeUp". A scene without an
// entry gives "NONE".
std::string GameGlobalData::GetFlurrySceneName(LumoSceneID scene) {
  static const std::map<LumoSceneID, std::string> names{
      {LumoSceneID::Map, "Map"},
      {LumoSceneID::Makeup, "MakeUp"},
      {LumoSceneID::NailSalon, "NailSalon"},
      {LumoSceneID::Hairsalon, "HairSalon"},
      {LumoSceneID::Contest, "Contest"},
      {LumoSceneID::MakeupFace, "MakeUp"},
      {LumoSceneID::MakeupEyes, "MU_Elite"},
      {LumoSceneID::DressupCasual, "DU_ChicShack"},
      {LumoSceneID::DressupDesigner, "DU_Stardust"},
      {LumoSceneID::DressupDesigner2, "DU_WowFactor"},
      {LumoSceneID::DressupParty, "DU_PartyFever"},
      {LumoSceneID::DressupSummer, "DU_SunnyDreams"},
      {LumoSceneID::DressupUrban, "DU_UrbanGirl"},
      {LumoSceneID::PersonalStylist, "PersonalStylist"},
      {LumoSceneID::DIY, "DIY"},
  };
  const auto found = names.find(scene);
  return found == names.end() ? "NONE" : found->second;
}

void GameGlobalData::ClearRvRelease() {
  dressStateModel->ClearTempUnlockFlags();
  RezeZedi::ButtonStateData::Clear();
}

std::string GameGlobalData::GetTexturePersistentDataPath(const std::string& name) {
  // The suffix is part of the stored name, so "characterAvatarImage" is kept as
  // "characterAvatarImage_tressly". Saving and loading must both take their path from here.
  return LMShot::GetTexturePersistentDataPath(name + "_tressly");
}

}  // namespace Game
