/*
 * Names the languages that can be chosen and describes them, so that a value can be turned into
 * its name and back.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Game {

enum class LumoLanguage {
  English,
  ChineseSimplified,
  Japanese,
  Korean,
  ChineseTraditional,
  Russia,
  French,
  Italien,
  German,
  Spanish,
  Portuguese,
};
// The player's choice is saved by these names, so a renamed value no longer matches what was
// saved.
BOOST_DESCRIBE_ENUM(LumoLanguage, English, ChineseSimplified, Japanese, Korean, ChineseTraditional, Russia, French,
                    Italien, German, Spanish, Portuguese)

}  // namespace Game
