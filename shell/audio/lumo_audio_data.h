#pragma once

#include <map>
#include <string>
#include <vector>

#include "shell/ids/audio_id.h"

namespace RezeZedi {

/// Knows the clips that stand behind the game's sounds.
class ILumoAudioData {
 public:
  virtual ~ILumoAudioData() = default;
  /// One of them by chance; empty for a sound without clips.
  virtual std::string GetAudioName(Game::LumoAudioID id) const = 0;
};

/// A table of clips, filled by the game.
class LumoAudioBaseData : public ILumoAudioData {
 public:
  std::string GetAudioName(Game::LumoAudioID id) const override;

 protected:
  void AddAudioData(Game::LumoAudioID id, std::vector<std::string> names) { audioDatas[id] = std::move(names); }

 private:
  std::map<Game::LumoAudioID, std::vector<std::string>> audioDatas;
};

}  // namespace RezeZedi
