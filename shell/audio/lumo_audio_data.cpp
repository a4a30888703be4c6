/*
 * Looks a sound up in the table and checks for an empty list first, so Pick has something to
 * choose from.
 */
#include "shell/audio/lumo_audio_data.h"

#include "engine/base/random.h"

namespace RezeZedi {

std::string LumoAudioBaseData::GetAudioName(Game::LumoAudioID id) const {
  const auto found = audioDatas.find(id);
  return found == audioDatas.end() || found->second.empty() ? "" : Engine::Random::Shared().Pick(found->second);
}

}  // namespace RezeZedi
