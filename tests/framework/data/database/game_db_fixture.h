#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <filesystem>
#include <string>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "framework/data/data_records.h"
#include "framework/data/database/database.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

/// Records for the tests: a purse with one row of its own, and a letter among many.
struct PurseState : IStateData {
  int gold = 3;
  std::string owner;
  std::string GetStateName() const override { return "currencyState"; }
  std::string ToLogString() const override { return fmt::format("{} has {}", owner, gold); }
  BOOST_DESCRIBE_CLASS(PurseState, (IStateData), (gold, owner), (), ())
};

struct LetterState : ISharedData {
  std::string id;
  int pages = 1;
  std::string GetTableName() const override { return "request_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return id; }
  BOOST_DESCRIBE_CLASS(LetterState, (ISharedData), (id, pages), (), ())
};

struct CategoryConfig : IConfigData {
  std::string id, name;
  std::string GetTableName() const override { return "category_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override { return name; }
  BOOST_DESCRIBE_CLASS(CategoryConfig, (IConfigData), (id, name), (), ())
};

/// A player's data folder of its own, in a place with an inconvenient name, and the database as it is shipped.
class GameDbFixture : public WorldFixture {
 protected:
  GameDbFixture() {
    Engine::Folders::SetData(data);
    live = Engine::Folders::Persistent() + "/DB/game.db";
  }
  ~GameDbFixture() override {
    Engine::Folders::SetData("");
    Engine::Folders::SetShipped(content);
    std::filesystem::remove_all(root);
  }

  /// From now on another file is shipped; gives it for changes.
  SQLite::Database Ship(int version) {
    const std::string shipped = root + "/shipped/DB/game.db";
    Engine::Files::Copy(content + "/DB/game.db", shipped);
    Engine::Folders::SetShipped(root + "/shipped");
    SQLite::Database database(shipped, SQLite::OPEN_READWRITE);
    database.exec(fmt::format("UPDATE db_version SET db_version_version = {}", version));
    return database;
  }
  SQLite::Database Open() const { return {live, SQLite::OPEN_READWRITE}; }

  const std::string content = Engine::Folders::Shipped();
  const std::string root = Engine::Folders::Temporary() + "/database";
  const std::string data = root + "/L'été de \"Zoë\"; 夏 --";
  std::string live;
};

}  // namespace Quarvel
