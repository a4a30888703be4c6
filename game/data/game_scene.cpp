/*
 * Keeps the fixed table of scenes and looks rows up by id. A field that a row leaves out takes the
 * default of the struct: Intro, for one, gets no module, the common music and Map as its next
 * scene. Table() and Of() both hand out constants with static lifetime, so what they return stays
 * valid as long as the program runs.
 */
#include "game/data/game_scene.h"

#include <algorithm>

namespace Game {
namespace {

constexpr GameScene gameScenes[]{
    {.id = LumoSceneID::CoverPage, .file = "CoverPage", .countedAs = "Cover"},
    {.id = LumoSceneID::Intro, .file = "Intro", .countedAs = "Intro"},
    {.id = LumoSceneID::Map,
     .file = "Map",
     .countedAs = "Map",
     .module = "GameMapSceneModule",
     .waitInit = true,
     .music = LumoAudioID::Bgm_Map},
    {.id = LumoSceneID::DIY,
     .file = "DIY",
     .countedAs = "Diy",
     .module = "DIYSceneModule",
     .music = LumoAudioID::Bgm_DIY},
    {.id = LumoSceneID::Makeup,
     .file = "Makeup",
     .countedAs = "Makeup",
     .module = "GameMakeupSceneFaceModule",
     .next = LumoSceneID::Hairsalon},
    {.id = LumoSceneID::DressupDesigner,
     .file = "DressupDesigner",
     .countedAs = "Dressup",
     .next = LumoSceneID::Makeup},
    {.id = LumoSceneID::Hairsalon, .file = "HairSalon", .countedAs = "HairSalon", .next = LumoSceneID::Contest},
    {.id = LumoSceneID::Contest,
     .file = "Contest",
     .countedAs = "Contest",
     .module = "ContestSceneModule",
     .music = LumoAudioID::Bgm_Contest},
    {.id = LumoSceneID::Video, .file = "", .countedAs = "Video"},
};

constexpr GameScene unknownScene{.id = LumoSceneID::None, .file = "", .countedAs = "ERROR"};

}  // namespace

std::span<const GameScene> GameScene::Table() { return gameScenes; }

const GameScene& GameScene::Of(LumoSceneID id) {
  // Compares the id member of row after row; were an id entered twice, the first row would win. An
  // id without a row ends at std::end, which must not be dereferenced.
  const auto row = std::ranges::find(gameScenes, id, &GameScene::id);
  return row == std::end(gameScenes) ? unknownScene : *row;
}

}  // namespace Game
