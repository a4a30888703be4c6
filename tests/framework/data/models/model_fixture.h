/*
 * Base of the model tests: it opens the shipped database, binds it and the sync signals in a
 * context, and makes models on request.
 */
#pragma once

#include "engine/inject/context.h"
#include "framework/data/database/game_db.h"
#include "framework/data/i_game_db.h"
#include "framework/data/sync_signals.h"
#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

/// The shipped database, and a context that makes models over it.
class ModelFixture : public GameDbFixture {
 protected:
  ModelFixture() {
    gameDB.InitDB();
    context.Bind<IGameDB>().ToValue(&gameDB);
    context.BindShared<SyncConfigsSignal, SyncStatesSignal, SyncSharedStateSignal>();
  }
  template <class M>
  M& Make() {
    // Bound as shared, so a later Get of the same type reaches this very model.
    context.BindShared<M>();
    return *context.Get<M>();
  }
  void SaveConfig(const std::string& table, const std::string& id, const std::string& json) {
    gameDB.SaveConfig(table, id, json);
  }

  // Declared before the context, so it is destroyed after it: the context holds a plain pointer to
  // it.
  GameDB gameDB;
  IGameDB& db = gameDB;
  Engine::Context context;
};

}  // namespace Quarvel
