#pragma once

#include <algorithm>
#include <iterator>
#include <string_view>

#include "shell/ids/button_id.h"
#include "shell/ids/scene_id.h"

namespace Game {

/// Buttons that the map of a larger town has: their ids, the names that statistics know them by, and the scenes behind
/// them. The houses of this game's own map stand in `map_houses.h`.
struct GameMapData {
  struct Row {
    LumoUIButtonID button;
    std::string_view name;
    LumoSceneID scene;
  };
  static constexpr Row rows[] = {
      {LumoUIButtonID::Map_Btn_MoreApps, "map_moreapps", LumoSceneID::None},
      {LumoUIButtonID::Map_Btn_MakeupFace, "map_makeup", LumoSceneID::MakeupFace},
      {LumoUIButtonID::Map_Btn_MakeupEyes, "map_elitemakeup", LumoSceneID::MakeupEyes},
      {LumoUIButtonID::Map_Btn_DressupUrban, "map_urbangal", LumoSceneID::DressupUrban},
      {LumoUIButtonID::Map_Btn_DressupCasual, "map_chicshack", LumoSceneID::DressupCasual},
      {LumoUIButtonID::Map_Btn_DressupParty, "map_partyfever", LumoSceneID::DressupParty},
      {LumoUIButtonID::Map_Btn_DressupSummer, "map_sunnydreams", LumoSceneID::DressupSummer},
      {LumoUIButtonID::Map_Btn_DressupDesigner, "map_stardust", LumoSceneID::DressupDesigner},
      {LumoUIButtonID::Map_Btn_DressupDesigner2, "map_wowfactor", LumoSceneID::DressupDesigner2},
      {LumoUIButtonID::Map_Btn_NailSalon, "map_nailsalon", LumoSceneID::NailSalon},
      {LumoUIButtonID::Map_Btn_PersonalStylist, "map_personalstylist", LumoSceneID::PersonalStylist},
      {LumoUIButtonID::Map_Btn_Contest, "map_contest", LumoSceneID::Contest},
      {LumoUIButtonID::Map_Btn_Hair, "map_hairsalon", LumoSceneID::Hairsalon},
  };

  /// Empty when there is no such button.
  static constexpr std::string_view GetNameByMapBtnId(LumoUIButtonID button) {
    const auto* row = std::ranges::find(rows, button, &Row::button);
    return row == std::end(rows) ? std::string_view() : row->name;
  }
  /// None when no button leads there.
  static constexpr LumoUIButtonID GetBtnIdBySceneId(LumoSceneID scene) {
    const auto* row = std::ranges::find(rows, scene, &Row::scene);
    return scene == LumoSceneID::None || row == std::end(rows) ? LumoUIButtonID::None : row->button;
  }
};

}  // namespace Game
