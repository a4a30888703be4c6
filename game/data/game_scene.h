#pragma once

#include <span>
#include <string_view>

#include "shell/ids/audio_id.h"
#include "shell/ids/scene_id.h"

namespace Game {

/// All that the game says of a scene: its row in the table.
struct GameScene {
  LumoSceneID id;
  /// In content/scenes. Films have none: they open above another scene and are only counted.
  std::string_view file;
  /// For the statistics and the player's record: it never changes. The workshop's goes on with the garment.
  std::string_view countedAs;
  /// The class of its module; none is a plain one.
  std::string_view module = {};
  /// The loading picture waits until the scene says that it is ready.
  bool waitInit = false;
  LumoAudioID music = LumoAudioID::Bgm_Common;
  /// Where "Complete" leads who knows her way.
  LumoSceneID next = LumoSceneID::Map;

  /// The first one is open when the game begins.
  static std::span<const GameScene> Table();
  /// What has no row is counted as "ERROR".
  static const GameScene& Of(LumoSceneID id);
};

}  // namespace Game
