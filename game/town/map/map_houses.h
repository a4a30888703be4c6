#pragma once

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/analytics/game_ddna.h"

namespace Game {

/// A house of the town: the key of its buttons, and the scene behind its door.
struct MapHouse {
  std::string_view key;
  LumoSceneID scene;
  /// Somebody is in.
  bool isOpen;
  /// At which step of her first way a new player is led here; and what is told of it.
  int guidedAt = -1;
  DDNA::GameDDNAStepType told = DDNA::GameDDNAStepType::None;
};

constexpr MapHouse mapHouses[] = {
    {"DIY", LumoSceneID::DIY, true, 0, DDNA::GameDDNAStepType::Shirt_scene_select},
    {"Dressup", LumoSceneID::DressupDesigner, true, 2, DDNA::GameDDNAStepType::DU_scene_select},
    {"Contest", LumoSceneID::Contest, true, 3, DDNA::GameDDNAStepType::Selfie_scene_select},
    {"Makeup", LumoSceneID::Makeup, true},
    {"Hairsalon", LumoSceneID::Hairsalon, true},
};

/// None when nobody is to be led, or when nobody is in.
constexpr const MapHouse* GuidedHouse(int step) {
  const auto* house = std::ranges::find(mapHouses, step, &MapHouse::guidedAt);
  return house != std::end(mapHouses) && house->isOpen ? house : nullptr;
}

}  // namespace Game
