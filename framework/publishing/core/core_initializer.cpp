#include "framework/publishing/core/core_initializer.h"

#include "engine/classes/class_info.h"

namespace Quarvel {

LUMO_CLASS(IOrvoCoreInitializer);
LUMO_CLASS(NullOrvoCoreInitializer);

Promise<> NullOrvoCoreInitializer::Init() {
  Promise<> done;
  done.Resolve();
  return done;
}

void SetupOrvoCommand::Execute() {
  Log("Execute");
  Retain();
  orvoCoreInitializer->Init().Then(this, [this] { Release(); });
}

}  // namespace Quarvel
