/*
 * Compares three ways to save and load the same row: the game's database, a plain connection kept
 * open, and one opened for each turn. Started creates the database file, and the plain ways then
 * close the game's own connection and go on with that file. Save and Load hold the plain
 * statements, which KeptOpen and FreshlyOpened take as a parameter, so both run exactly the same
 * SQL.
 */
#include <benchmark/benchmark.h>

#include "engine/base/log.h"
#include "engine/files/folders.h"
#include "framework/data/database/game_db.h"

// Saving and loading one state row of a few hundred letters, through the game's database and by the same statements on
// a plain connection: one that is kept open, and a fresh one each time.

namespace {

using namespace Quarvel;

/// Another text each time: what is in the row already isn't written again.
const std::string& Json() {
  // Two texts of 412 letters each: 10 before the filling, 400 of it, and 2 after it.
  static const std::string texts[] = {"{\"items\":\"" + std::string(400, 'x') + "\"}",
                                      "{\"items\":\"" + std::string(400, 'y') + "\"}"};
  static int turn = 0;
  // The turn flips between 1 and 0, so two calls in a row never give the same text.
  return texts[turn ^= 1];
}

// Its name is the id that Save and Load use too, so all the measurements work on one row.
struct BenchState : IStateData {
  std::string items;
  std::string GetStateName() const override { return "inventoryState"; }
  std::string ToLogString() const override { return items; }
  BOOST_DESCRIBE_CLASS(BenchState, (IStateData), (items), (), ())
};

struct Started {
  Started() {
    // Set before InitDB, so that lesser messages don't cost time in the measurements.
    Engine::Log::SetLowest(Engine::LogLevel::Warning);
    db.InitDB();
  }
  GameDB db;
  // The benchmarks call through the interface. It refers to db and so has to be declared after it.
  IGameDB& store = db;
  const std::string file = Engine::Folders::Persistent() + "/DB/game.db";
};

// An UPDATE creates no row: if the id isn't in the table, the statement succeeds and changes
// nothing.
void Save(SQLite::Database& database) {
  SQLite::Statement save(database, "UPDATE state SET state_data = ?, state_sync = ? WHERE state_id = ?");
  SQLite::bind(save, Json(), 1, "inventoryState");
  save.exec();
}

// The step fetches the row and has to come before getColumn, which throws if there is none.
std::string Load(SQLite::Database& database) {
  SQLite::Statement load(database, "SELECT state_data FROM state WHERE state_id = ?");
  load.bind(1, "inventoryState");
  load.executeStep();
  return load.getColumn(0);
}

template <class Act>
void KeptOpen(benchmark::State& state, Act act) {
  Started started;
  // The game's connection is closed first, so the one below has the file to itself.
  started.db.Terminate();
  SQLite::Database database(started.file, SQLite::OPEN_READWRITE);
  Save(database);
  // Save returns nothing and Load a string; the comma turns both into a 0 that DoNotOptimize can
  // take.
  for (auto _ : state) benchmark::DoNotOptimize((act(database), 0));
}

template <class Act>
void FreshlyOpened(benchmark::State& state, Act act) {
  Started started;
  started.db.Terminate();
  for (auto _ : state) {
    // The connection lives for one turn only, so opening and closing it are part of the time.
    SQLite::Database database(started.file, SQLite::OPEN_READWRITE);
    benchmark::DoNotOptimize((act(database), 0));
  }
}

void SaveState_Ours(benchmark::State& state) {
  Started started;
  for (auto _ : state) started.store.UpdateState("inventoryState", Json());
}
void SaveState_KeptOpen(benchmark::State& state) { KeptOpen(state, Save); }
void SaveState_FreshlyOpened(benchmark::State& state) { FreshlyOpened(state, Save); }

void LoadState_Ours(benchmark::State& state) {
  Started started;
  // Fills the row before the timing, so that there is a text of known length to load.
  started.store.UpdateState("inventoryState", Json());
  for (auto _ : state) benchmark::DoNotOptimize(started.store.LoadState<BenchState>());
}
void LoadState_KeptOpen(benchmark::State& state) { KeptOpen(state, Load); }
void LoadState_FreshlyOpened(benchmark::State& state) { FreshlyOpened(state, Load); }

BENCHMARK(SaveState_Ours)->Unit(benchmark::kMicrosecond);
BENCHMARK(SaveState_KeptOpen)->Unit(benchmark::kMicrosecond);
BENCHMARK(SaveState_FreshlyOpened)->Unit(benchmark::kMicrosecond);
BENCHMARK(LoadState_Ours)->Unit(benchmark::kMicrosecond);
BENCHMARK(LoadState_KeptOpen)->Unit(benchmark::kMicrosecond);
BENCHMARK(LoadState_FreshlyOpened)->Unit(benchmark::kMicrosecond);

}  // namespace
