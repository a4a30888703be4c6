/*
 * Ties sound ids to their clips in one table, which the constructor hands row by row to the base
 * class. The music of a scene is not decided here but read from the scene's own description.
 */
#include "game/data/game_audio_data.h"

#include "game/data/game_scene.h"

namespace Game {
namespace {

using enum LumoAudioID;

struct Row {
  LumoAudioID id;
  const char* clip;
};
// A new id needs a row here to get its clip from this class. Paths carry no file ending, and they
// don't always follow the id: Fireworks plays contest_fireworks, and Coins_Drop plays coin_drop.
constexpr Row rows[]{
    {Button_Click_01, "sound_effect/button_click_01"},
    {Button_Click_02, "sound_effect/button_click_02"},
    {Button_Click_03, "sound_effect/button_click_03"},
    {Button_Click_04, "sound_effect/button_click_04"},
    {Button_Click_05, "sound_effect/button_click_05"},
    {Button_Click_06, "sound_effect/button_click_06"},
    {Button_Click_07, "sound_effect/button_click_07"},
    {Box_Open, "sound_effect/box_open"},
    {Coins_Drop, "sound_effect/coin_drop"},
    {Contest_Cards_In, "sound_effect/contest_cards_in"},
    {Contest_Cheering, "sound_effect/contest_cheering"},
    {Contest_Counting_Down, "sound_effect/contest_counting_down"},
    {Fireworks, "sound_effect/contest_fireworks"},
    {Contest_Lighting_Up_Stars, "sound_effect/contest_lighting_up_stars"},
    {Contest_Miss, "sound_effect/contest_miss"},
    {Contest_Not_Winning, "sound_effect/contest_not_winning"},
    {Contest_Plosive, "sound_effect/contest_plosive"},
    {Contest_Score_Raising, "sound_effect/contest_score_raising"},
    {Contest_VS_In, "sound_effect/contest_vs_in"},
    {Hair_Salon_Blower, "sound_effect/hair_salon_blower"},
    {Hair_Salon_Shampoo, "sound_effect/hair_salon_shampoo"},
    {Hair_Salon_Shower_Head, "sound_effect/hair_salon_shower_head"},
    {Open_Coins, "sound_effect/open_coins"},
    {Open_Items, "sound_effect/open_items"},
    {Contest_Negative_Sound, "sound_effect/negative_sound"},
    {Bgm_Common, "bgm/lumo_diy_activities_music"},
    {Bgm_DIY, "bgm/lumo_diy_diy_music"},
    {Bgm_Map, "bgm/lumo_diy_map_music"},
    {Bgm_Contest, "bgm/lumo_diy_selfie_music"},
    {Bgm_Clip_01, "bgm/lumo_diy_youtube_clip_music_1"},
    {Bgm_Clip_02, "bgm/lumo_diy_youtube_clip_music_2"},
    {Bgm_Clip_03, "bgm/lumo_diy_youtube_clip_music_3"},
    {agegate_scroll, "sound_effect/machinery"},
};

}  // namespace

// Every id gets a list with a single clip.
GameAudioData::GameAudioData() {
  for (auto& row : rows) AddAudioData(row.id, {row.clip});
}

// Passes on whatever GameScene holds for the scene, so a scene's music is changed there and its
// clip in the table above.
LumoAudioID GameAudioData::GetSceneBgMusicID(LumoSceneID scene) { return GameScene::Of(scene).music; }

}  // namespace Game
