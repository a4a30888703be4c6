#pragma once

#include <fmt/format.h>

#include <cstdint>
#include <string>

namespace Quarvel {

/// "4:05"; there are no hours, 100 minutes are "100:00".
inline std::string CountdownText(int64_t seconds) { return fmt::format("{}:{:02}", seconds / 60, seconds % 60); }

}  // namespace Quarvel
