#include "framework/publishing/core/core_initializer.h"

#include "engine/base/log.h"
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
  const auto done = orvoCoreInitializer->Init();
  done.Then(this, [this] { Release(); });
  done.Catch(this, [this](const std::string& error) {
    Engine::Log::Warning("The game starts without the publisher: {}", error);
    Release();
  });
}

}  // namespace Quarvel
