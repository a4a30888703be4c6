#pragma once

#include "engine/inject/signal.h"

namespace Quarvel {

/// A component beside or below the `GameInitializer` that has to finish something before the kernel starts.
class IApplicationPreInit {
 public:
  virtual ~IApplicationPreInit() = default;
  /// Raises `Done`, at once or later, with whether it went well.
  virtual void Init() = 0;
  HandlerList<bool> Done;
};

}  // namespace Quarvel
