#pragma once

#include <boost/describe/class.hpp>

#include "engine/inject/inject.h"
#include "engine/inject/promise.h"
#include "engine/inject/signal.h"
#include "framework/events/game_command.h"
#include "framework/events/game_state_model.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel {

/// Play begins: the publisher may greet the player.
struct OrvoSessionStartSignal : Signal<> {};
/// The publisher's part wants the game to start anew.
struct OrvoRestartAppSignal : Signal<> {};

/// Writes into the log which game this is: its name and version, when it was built and from what.
void LogOrvoVersions();

/// Brings up the publisher's part of the game.
class IOrvoCoreInitializer {
 public:
  virtual ~IOrvoCoreInitializer() = default;
  /// The start-up waits for it.
  virtual Promise<> Init() = 0;

  BOOST_DESCRIBE_CLASS(IOrvoCoreInitializer, (), (), (), ())
};

class NullOrvoCoreInitializer : public IOrvoCoreInitializer {
  // Private, so that only the start-up calls it and not the injector too.
  Promise<> Init() override;

  BOOST_DESCRIBE_CLASS(NullOrvoCoreInitializer, (IOrvoCoreInitializer), (), (), ())
};

/// Wakes the publisher's part of the phone. Once the player has said what it may know of her, it may greet her. It may
/// also want the game to start anew, once there is a scene.
class OrvoCoreInitializer : public Engine::Thing, public IOrvoCoreInitializer {
  // Private for the same reason.
  Promise<> Init() override;
  void OnOrvoResumed(QVPlugins::AppLifeCycleResumeState state);

  Inject<OrvoSessionStartSignal> orvoSessionStartSignal;
  Inject<OrvoRestartAppSignal> orvoRestartAppSignal;
  Inject<GameStateModel> gameStateModel;

  BOOST_DESCRIBE_CLASS(OrvoCoreInitializer, (IOrvoCoreInitializer), (), (), ())
};

/// Holds the start-up until the publisher's part stands.
class SetupOrvoCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<IOrvoCoreInitializer> orvoCoreInitializer;
};

}  // namespace Quarvel
