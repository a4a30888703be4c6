#pragma once

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/analytics/game_ddna.h"
#include "shell/ids/scene_id.h"

namespace Game {

/// A house of the town: the key of its buttons, and the scene behind its door.
struct MapHouse {
  std::string_view key;
  LumoSceneID scene;
  /// At which step of her first way a new player is led here; and what is told of it.
  int guidedAt = -1;
  DDNA::GameDDNAStepType told = DDNA::GameDDNAStepType::None;
};

constexpr MapHouse mapHouses[] = {
    {"DIY", LumoSceneID::DIY, 0, DDNA::GameDDNAStepType::Shirt_scene_select},
    {"Dressup", LumoSceneID::DressupDesigner, 2, DDNA::GameDDNAStepType::DU_scene_select},
    {"Contest", LumoSceneID::Contest, 3, DDNA::GameDDNAStepType::Selfie_scene_select},
    {"Makeup", LumoSceneID::Makeup},
    {"Hairsalon", LumoSceneID::Hairsalon},
};

/// None when nobody is to be led.
constexpr const MapHouse* GuidedHouse(int step) {
  const auto* house = std::ranges::find(mapHouses, step, &MapHouse::guidedAt);
  return house == std::end(mapHouses) ? nullptr : house;
}

}  // namespace Game
