#pragma once

#include <boost/describe/enum.hpp>

namespace Quarvel {

/// How a level's match stands, or ended.
enum class MatchStatus { Lost, Pause, Playing, Ready, Won };
BOOST_DESCRIBE_ENUM(MatchStatus, Lost, Pause, Playing, Ready, Won)

}  // namespace Quarvel
