/*
 * Starts the publisher's plugins while the game starts, and turns two of their events into signals
 * of the game. SetupOrvoCommand logs the versions, holds itself with Retain, calls Init on the
 * injected initializer and lets go once the promise is settled. The promise comes back already
 * resolved, so consent and restarts reach the game later, through the listeners.
 */
#include "framework/publishing/core/core_initializer.h"

#include <map>

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/classes/enum_names.h"
#include "engine/classes/json.h"
#include "engine/device/device.h"
#include "engine/files/content_files.h"
#include "framework/publishing/plugins/qvp_privacy_settings.h"

namespace Quarvel {

LUMO_CLASS(IOrvoCoreInitializer);
LUMO_CLASS(NullOrvoCoreInitializer);
LUMO_CLASS(OrvoCoreInitializer);

void LogOrvoVersions() {
  const auto& facts = Engine::Device::Facts();
  std::map<std::string, std::string> build;
  Engine::FromJson(Engine::ContentFiles::Read("lumo_vcsinfo.json").value_or(""), build);
  // A key that wasn't read comes out of operator[] as an empty text, so the line is logged even
  // without the build file.
  Engine::Log::Info("{} {} {} {}", facts.productName, facts.version, build["LoadTime"], build["CommitId"]);
}

Promise<> NullOrvoCoreInitializer::Init() {
  Promise<> done;
  done.Resolve();
  return done;
}

Promise<> OrvoCoreInitializer::Init() {
  using namespace QVPlugins;
  Engine::Log::Info("--------- Initializing Orvo Core");
  // Both listeners are in place before Setup runs, so an event raised during Setup still finds
  // them.
  QVPCore::Plugin<QVPPrivacySettings>().ConsentProcessDoneEvent.AddListener(this, [this] {
    Engine::Log::Info("OrvoCoreInitialzer : Orvo is Ready - attempting to display session start");
    orvoSessionStartSignal->Dispatch();
  });
  QVPCore::Plugin<QVPCoreDelegate>().onResumeEvent.AddListener(this, &OrvoCoreInitializer::OnOrvoResumed);
  QVPCore::Setup();
  // The game never waits for the player's answer.
  Promise<> done;
  done.Resolve();
  return done;
}

void OrvoCoreInitializer::OnOrvoResumed(QVPlugins::AppLifeCycleResumeState state) {
  const bool firstSceneLoaded = !gameStateModel->CurrentSceneName().empty();
  Engine::Log::Info("Orvo.OnOrvoResumed :{}, First scene loaded: {}", Engine::NameOf(state), firstSceneLoaded);
  if (state != QVPlugins::AppLifeCycleResumeState::ALCRS_RESTART_APP) return;
  Engine::Log::Info("OnOrvoResumed.AppRestart -{}", firstSceneLoaded);
  // A restart asked for before the first scene has a name is logged above and then dropped.
  if (firstSceneLoaded) orvoRestartAppSignal->Dispatch();
}

void SetupOrvoCommand::Execute() {
  Log("Execute");
  LogOrvoVersions();
  // Comes before Init, because the Release in either handler needs a Retain to answer.
  Retain();
  const auto done = orvoCoreInitializer->Init();
  done.Then(this, [this] { Release(); });
  // A failure releases the command as well; otherwise the start-up would hang on the publisher.
  done.Catch(this, [this](const std::string& error) {
    Engine::Log::Warning("The game starts without the publisher: {}", error);
    Release();
  });
}

}  // namespace Quarvel
