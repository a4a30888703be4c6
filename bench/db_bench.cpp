#include <benchmark/benchmark.h>

#include "engine/base/log.h"
#include "engine/files/folders.h"
#include "framework/data/game_db.h"

// Saving and loading one state row of a few hundred letters, through the game's database and by the same statements on
// a plain connection: one that is kept open, and a fresh one each time.

namespace {

using namespace Quarvel;

const std::string json = "{\"items\":\"" + std::string(400, 'x') + "\"}";

struct BenchState : IStateData {
  std::string items;
  std::string GetStateName() const override { return "inventoryState"; }
  std::string ToLogString() const override { return items; }
  BOOST_DESCRIBE_CLASS(BenchState, (IStateData), (items), (), ())
};

struct Started {
  Started() {
    Engine::Log::SetLowest(Engine::LogLevel::Warning);
    db.InitDB();
  }
  GameDB db;
  IGameDB& store = db;
  const std::string file = Engine::Folders::Persistent() + "/DB/game.db";
};

void Save(SQLite::Database& database) {
  SQLite::Statement save(database, "UPDATE state SET state_data = ?, state_sync = ? WHERE state_id = ?");
  SQLite::bind(save, json, 1, "inventoryState");
  save.exec();
}

std::string Load(SQLite::Database& database) {
  SQLite::Statement load(database, "SELECT state_data FROM state WHERE state_id = ?");
  load.bind(1, "inventoryState");
  load.executeStep();
  return load.getColumn(0);
}

template <class Act>
void Plain(benchmark::State& state, Act act) {
  Started started;
  started.db.Terminate();
  SQLite::Database database(started.file, SQLite::OPEN_READWRITE);
  Save(database);
  for (auto _ : state) benchmark::DoNotOptimize((act(database), 0));
}

template <class Act>
void Fresh(benchmark::State& state, Act act) {
  Started started;
  started.db.Terminate();
  for (auto _ : state) {
    SQLite::Database database(started.file, SQLite::OPEN_READWRITE);
    benchmark::DoNotOptimize((act(database), 0));
  }
}

void SaveState(benchmark::State& state) {
  Started started;
  for (auto _ : state) started.store.UpdateState("inventoryState", json);
}
void SaveStatePlain(benchmark::State& state) { Plain(state, Save); }
void SaveStateFreshConnection(benchmark::State& state) { Fresh(state, Save); }

void LoadState(benchmark::State& state) {
  Started started;
  started.store.UpdateState("inventoryState", json);
  for (auto _ : state) benchmark::DoNotOptimize(started.store.LoadState<BenchState>());
}
void LoadStatePlain(benchmark::State& state) { Plain(state, Load); }
void LoadStateFreshConnection(benchmark::State& state) { Fresh(state, Load); }

BENCHMARK(SaveState);
BENCHMARK(SaveStatePlain);
BENCHMARK(SaveStateFreshConnection);
BENCHMARK(LoadState);
BENCHMARK(LoadStatePlain);
BENCHMARK(LoadStateFreshConnection);

}  // namespace
