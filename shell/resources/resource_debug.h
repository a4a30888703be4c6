#pragma once

#include "engine/base/log.h"

namespace RezeZedi::ResourceManagement {

/// What happens to bundles, told only while somebody looks for a fault.
struct ResourceDebug {
  static bool IsEnabled();

  template <class... Values>
  static void Log(fmt::format_string<Values...> format, Values&&... values) {
    if (IsEnabled()) Engine::Log::Info(format, std::forward<Values>(values)...);
  }
};

}  // namespace RezeZedi::ResourceManagement
