#pragma once

#include <algorithm>
#include <string_view>

#include "game/data/game_audio_data.h"
#include "shell/economy/lumo_lockable_state_control.h"

namespace Game {

/// A kind of clothes in the dressing room. The tabs stand in this order.
struct LumoDressupCategoryData {
  std::string_view CategoryID;
  /// Of its tab, while it rests and while it is open.
  const char *m_IconNormalPath, *m_IconSelectedPath;
  /// What Lumo does with a piece of it, and what she says.
  const char *animation, *voice;
  /// With a lock all of its pieces are free.
  RezeZedi::LumoLockType LockType = RezeZedi::LumoLockType::Non;

  /// None for a kind that the room doesn't have.
  static constexpr const LumoDressupCategoryData* Find(std::string_view id);
};

/// What the player has sewn herself comes first.
constexpr LumoDressupCategoryData dressupCategories[] = {
    {"diy", "Sprite/Category/ico_diy_normal", "Sprite/Category/ico_diy_focus", "dress_jacket",
     GameAudioData::player_dress_clothes},
    {"dress", "Sprite/Category/btn_dresses_normal", "Sprite/Category/btn_dresses_focus", "dress_jacket",
     GameAudioData::player_dress_clothes, RezeZedi::LumoLockType::RV},
    {"top", "Sprite/Category/ico_top_normal", "Sprite/Category/ico_top_focus", "dress_jacket",
     GameAudioData::player_dress_clothes},
    {"bottom", "Sprite/Category/ico_bottom_normal", "Sprite/Category/ico_bottom_focus", "dress_jacket",
     GameAudioData::player_dress_clothes},
    {"shoes", "Sprite/Category/ico_shoes_normal", "Sprite/Category/ico_shoes_focus", "dress_shoes",
     GameAudioData::player_dress_shoes},
    {"accessories", "Sprite/Category/btn_accessories_normal", "Sprite/Category/btn_accessories_focus", "dress_hair", "",
     RezeZedi::LumoLockType::RV},
};

constexpr const LumoDressupCategoryData* LumoDressupCategoryData::Find(std::string_view id) {
  const auto* row = std::ranges::find(dressupCategories, id, &LumoDressupCategoryData::CategoryID);
  return row == std::end(dressupCategories) ? nullptr : row;
}

}  // namespace Game
