#pragma once

#include <string>
#include <vector>

#include "engine/content/asset.h"

namespace Quarvel {

/// Names of clips for what happens everywhere. Content may change them in data/CustomSoundMapping.
class SoundMapping : public Engine::Asset {
 public:
  static const SoundMapping& Map();
  /// "Sounds/" and one of the names by chance; empty when there are none.
  static std::string GetSoundClipPathForEventType(const std::vector<std::string>& names);
  static std::string GetSoundClipPathForEventType(const std::string& name) { return "Sounds/" + name; }

  std::vector<std::string> GeneralButtonClick{"general_button"};
  // For games that have such moments.
  std::vector<std::string> MenuSlideIn, MenuSlideOut, MatchStart, MatchEndList;

  BOOST_DESCRIBE_CLASS(SoundMapping, (Engine::Asset),
                       (GeneralButtonClick, MenuSlideIn, MenuSlideOut, MatchStart, MatchEndList), (), ())
};

}  // namespace Quarvel
