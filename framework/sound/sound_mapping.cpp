/*
 * Finds the one mapping that the program uses, and makes sound paths from clip names, with one
 * picked by chance where a list is given.
 */
#include "framework/sound/sound_mapping.h"

#include "engine/base/random.h"
#include "engine/content/resources.h"

namespace Quarvel {

LUMO_CLASS(SoundMapping);

const SoundMapping& SoundMapping::Map() {
  static const auto map = [] {
    // The custom asset goes before the plain one. The result is kept from the first call on, so
    // what content brings later isn't looked at.
    for (auto* name : {"CustomSoundMapping", "SoundMapping"})
      if (Engine::Resources::Has<SoundMapping>(name))
        if (auto found = Engine::Resources::Load<SoundMapping>(name)) return found;
    return std::make_shared<SoundMapping>();
  }();
  return *map;
}

std::string SoundMapping::GetSoundClipPathForEventType(const std::vector<std::string>& names) {
  return names.empty() ? "" : GetSoundClipPathForEventType(Engine::Random::Shared().Pick(names));
}

}  // namespace Quarvel
