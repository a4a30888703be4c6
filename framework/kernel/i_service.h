#pragma once

#include "engine/world/routine.h"

namespace Quarvel {

class ServiceResolver;

/// What a service of the kernel offers beside its work. Components on the application object that implement a
/// service's interface are found by the `ServiceResolver`. Interfaces derive from it virtually, so that one component
/// may serve several.
class IService {
 public:
  virtual ~IService() = default;
  /// Runs before the service is handed out, and may ask for others. One that throws is not used.
  virtual Routine InitService(ServiceResolver& /*resolver*/) { co_return; }
};

}  // namespace Quarvel
