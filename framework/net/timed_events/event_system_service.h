#pragma once

#include "engine/inject/promise.h"
#include "framework/net/connection_handler.h"
#include "framework/net/timed_events/event_config_model.h"
#include "framework/net/timed_events/event_state_model.h"

namespace Quarvel {

class ServerTime;
class SocialStateModel;

/// Tells which competition is on, and lets the player take part.
class EventSystemService : public Engine::Thing {
 public:
  void Init() { FindNextEvents(); }
  /// The one that is on now, or none. Notices when one has ended.
  std::shared_ptr<EventConfigData> GetAvailableEvent();
  /// Rejected when the server can't be reached.
  Promise<std::shared_ptr<EventStateData>> RegisterToEvent(const std::string& eventId);

 private:
  void FindNextEvents();
  std::shared_ptr<EventStateData> StoreRegistration(const std::string& eventId, const std::string& answer);

  /// Those that have not ended, by their start.
  std::vector<std::shared_ptr<EventConfigData>> nextEvents;

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<EventConfigModel> eventConfigModel;
  Inject<EventStateModel> eventStateModel;
  Inject<SocialStateModel> socialStateModel;
  Inject<ConnectionHandler> connectionHandler;
  Inject<SyncSharedStateSignal> syncSharedStateSignal;
  Inject<EventEndedSignal> eventEndedSignal;
};

}  // namespace Quarvel
