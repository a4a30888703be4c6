/*
 * Declares the game's sound table, filled once on construction, along with paths for sounds that
 * are played by name instead of by id. Those paths are not entered in the table, so looking them
 * up by id is not possible.
 */
#pragma once

#include "shell/audio/lumo_audio_data.h"

namespace Game {

// Declared with its underlying type so that it can be used here without the header that defines
// the scenes. The definition must name int as well, or the two won't compile together.
enum class LumoSceneID : int;

/// The clips of all the game's sounds, and the music of its scenes.
class GameAudioData : public RezeZedi::LumoAudioBaseData {
 public:
  GameAudioData();

  // Sounds that have no id.
  static constexpr const char *player_dress_clothes = "voice/player@dress_clothes",
                              *player_dress_nolike = "voice/player@dress_nolike",
                              *player_dress_shoes = "voice/player@dress_shoes",
                              *player_salon_zhangwang = "voice/player@salon_zhangwang",
                              *player_salon_zhaojingzi = "voice/player@salon_zhaojingzi",
                              *player_salon_smile = "voice/player@salon_smile",
                              *DIY_Decoration_Placing = "sfx/Placing_3D_decorations_sound",
                              *Request_Follow_Unhappy = "sfx/avatar_change_to_unhappy_emoji_sound_effect",
                              *DIY_Paint_Brush = "sfx/brush_paintting_sound",
                              *DIY_Cut_MoveingOut = "sfx/clothes_cut_away_and_moving_out_of_screen",
                              *Request_New_Content = "sfx/computer_icon_call_to_action_sound",
                              *DIY_EditBox_Delete = "sfx/delete_pattern_painting_decoration_sound",
                              *DIY_Pattern_Drag = "sfx/pattern_texture_draging_sound",
                              *DIY_Cut_Scissors = "sfx/scissors";

  // Needs no instance, as the answer comes from the scene and not from the clips.
  static LumoAudioID GetSceneBgMusicID(LumoSceneID scene);
};

}  // namespace Game
