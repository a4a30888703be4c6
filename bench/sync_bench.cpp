/*
 * Times how long a thousand changed rows take to reach a game server inside the process through
 * the sync service, and how long they take to come back. A fixture connects the service when it is
 * built, then steps the world frame by frame until a condition holds. One benchmark changes the
 * rows off the clock and times only the upload; the other uploads once and then times repeated
 * fetches.
 */
#include <benchmark/benchmark.h>

#include "engine/base/log.h"
#include "engine/inject/context.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/database/game_db.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/social/request_state_model.h"
#include "tests/server/game_server.h"

// A thousand changed rows on their way to the game's server and back, with all that both store. The way itself takes no
// time.

namespace {

using namespace Quarvel;
using State = ModelSyncService::SyncLoopState;

class Phone {
 public:
  Phone() {
    Engine::Log::SetLowest(Engine::LogLevel::Warning);
    world.clock.Step({});
    Engine::HttpRequest::SetServer([this](const Engine::HttpRequest& request) { return server.Serve(request); });
    connection.Set("syncType", "OnDemand");
    database.InitDB();
    context.Bind<IGameDB>().ToValue(&database);
    context.Bind<IGeneralDialogService>().To<NullGeneralDialogService>().ToSingleton();
    context.BindShared<SyncConfigsSignal, SyncStatesSignal, SyncSharedStateSignal, ModelSyncStartSignal,
                       ModelSyncCompletedSignal, ConnectionDisconnectedSignal, GamePausedSignal, GameQuitSignal,
                       PlayerLeavesSignal, ServerTime, ServerMerge, ConnectionHandler>();
    context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton();
    sync = context.Get<ModelSyncService>().Share();
    sync->TryConnectToServer();
    StepUntil([&] { return sync->State() == State::Connected; });
  }
  ~Phone() {
    // This body runs before the members are destroyed, so the handler, which holds `this`, is
    // taken off while the server it calls still exists.
    connection.Set("syncType", "Off");
    Engine::HttpRequest::SetServer(nullptr);
  }

  void Change() {
    // Each call gives the rows a new sender, "1" at first and then "2", by which Upload can tell
    // the newest rows from older ones.
    ++changes;
    database.ChangeTogether([&] {
      for (int i = 0; i < 1000; ++i) {
        RequestStateData row;
        row.id = std::to_string(i);
        row.sender = std::to_string(changes);
        store.UpdateSharedState(row);
      }
    });
  }
  void Upload() {
    // Only row 999, the last one written, is looked at; it must hold the newest sender.
    const std::string last = fmt::format(R"("sender":"{}")", changes);
    sync->SyncData();
    StepUntil([&] { return server.Row("1", "request_state", "999").find(last) != std::string::npos; });
  }
  /// As if another phone had brought them up.
  void Fetch() {
    database.SaveSyncInfo("lastSharedStateUpdate", "");
    sync->RestartFlow(false);
    StepUntil([&] { return sync->State() == State::Connected; });
  }

 private:
  void StepUntil(const std::function<bool()>& isDone) {
    // The condition is asked before each frame, so one that already holds costs none. After 600
    // frames, ten seconds of game time, the wait ends either way.
    for (int frame = 0; frame < 600 && !isDone(); ++frame) world.StepFrame(1.0 / 60);
  }

  Engine::World world;
  GameServer server;
  GameDB database;
  IGameDB& store = database;
  // Declared after the database, whose address it was given, and so destroyed before it.
  Engine::Context context;
  std::shared_ptr<ModelSyncService> sync;
  Data::DataObject connection{Configuration::Get("connection")};
  int changes = 0;
};

void ThousandChangedRows_BroughtUp(benchmark::State& state) {
  Phone phone;
  for (auto _ : state) {
    state.PauseTiming();
    // Without a fresh change the server's row would already match, and Upload would return without
    // waiting.
    phone.Change();
    state.ResumeTiming();
    phone.Upload();
  }
}

void ThousandChangedRows_BroughtDown(benchmark::State& state) {
  Phone phone;
  phone.Change();
  phone.Upload();
  for (auto _ : state) phone.Fetch();
}

BENCHMARK(ThousandChangedRows_BroughtUp)->Unit(benchmark::kMillisecond);
BENCHMARK(ThousandChangedRows_BroughtDown)->Unit(benchmark::kMillisecond);

}  // namespace
