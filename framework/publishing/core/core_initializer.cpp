#include "framework/publishing/core/core_initializer.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/phone.h"

namespace Quarvel {

LUMO_CLASS(IOrvoCoreInitializer);
LUMO_CLASS(NullOrvoCoreInitializer);
LUMO_CLASS(OrvoCoreInitializer);

Promise<> NullOrvoCoreInitializer::Init() {
  Promise<> done;
  done.Resolve();
  return done;
}

Promise<> OrvoCoreInitializer::Init() {
  Engine::Log::Info("--------- Initializing Orvo Core");
  Engine::Phone::Get().Ask("consent", [this, owner = Engine::Owner(this)](bool agreed) {
    if (!agreed || !owner.IsThere()) return;
    Engine::Log::Info("OrvoCoreInitialzer : Orvo is Ready - attempting to display session start");
    orvoSessionStartSignal->Dispatch();
  });
  // The game never waits for her answer.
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
