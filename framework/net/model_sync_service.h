#pragma once

#include "engine/inject/promise.h"
#include "framework/data/i_game_db.h"
#include "framework/net/connection_handler.h"
#include "framework/net/i_sync_service.h"

namespace Quarvel {

class ServerTime;

/// The player's rows stay on this device; only the server's clock is asked for, unless the configuration's "syncType"
/// is "Off".
class ModelSyncService : public Engine::Thing, public ISyncService {
 public:
  void Init();
  /// Resolved in every case; the start-up waits for it.
  Promise<> TryConnectToServer();

  int GetMaxProgress() override;
  void ReportMaxProgress(int progress) override;
  void SyncData() override;
  void GetServerTime() override;

 private:
  bool isOff = false;

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<ConnectionHandler> connectionHandler;
};

}  // namespace Quarvel
