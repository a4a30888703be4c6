/*
 * Checks how the player's database is renewed from the one shipped with the game, and what is left
 * after crashes, full disks, locks and damage. The fixture installs version 1, fills in the
 * player's progress and then ships version 2, so the next start has an upgrade to do. Start stands
 * for one start of the game, and HasProgress starts it again in a process of its own and looks for
 * the 77 gold. An upgrade that was interrupted may therefore be finished by HasProgress, which is
 * why some tests call it before they check the version.
 */
#include "framework/data/database/game_db_upgrade.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

#include <csignal>

#include "framework/data/database/game_db.h"
#include "framework/data/i_game_db.h"
#include "framework/data/sync_status.h"
#include "tests/framework/data/database/faults.h"
#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

using Engine::Files;
using testing::Contains;
using testing::HasSubstr;

namespace {

// Opens the database, which includes any upgrade, and closes it on return. The result is true so
// that it can end a child process with code 0.
bool Start() {
  GameDB db(std::chrono::milliseconds(20));
  db.InitDB();
  return true;
}

}  // namespace

class GameDbUpgradeTest : public GameDbFixture {
 protected:
  GameDbUpgradeTest() {
    // GameRoleState is missing from version 1, so its presence later shows that the upgrade
    // brought in new rows. Start has to come before the player's rows are written, since it
    // creates the file they go into.
    Ship(1).exec("DELETE FROM state WHERE state_id = 'GameRoleState'");
    Start();
    Open().exec(
        "UPDATE state SET state_data = '{\"gold\":77}', state_sync = 1 WHERE state_id = 'currencyState';"
        "INSERT INTO request_state VALUES ('a', '{}', 0), ('unsent', '{}', 1);"
        "UPDATE sync_info SET sync_info_value = '7'");
    Ship(2);
  }
  /// In a new process, as after a crash.
  bool HasProgress() {
    return InProcess([] {
             GameDB db;
             db.InitDB();
             // An earlier call may have taken the state for upload and left it under way; this
             // makes it outdated again, so the check can be repeated.
             db.SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
             const auto purse = static_cast<IGameDB&>(db).LoadState<PurseState>();
             return purse && purse->gold == 77 && db.GetOutdatedData().playerData.contains("currencyState");
           }) == 0;
  }
  int Version() const { return Open().execAndGet("SELECT db_version_version FROM db_version"); }
  bool HasRow(const std::string& id) const {
    return Open().execAndGet("SELECT count(*) FROM state WHERE state_id = '" + id + "'").getInt() == 1;
  }
};

TEST_F(GameDbUpgradeTest, KeepsThePlayersRowsAndTakesTheRest) {
  Start();
  EXPECT_TRUE(HasProgress());
  EXPECT_EQ(Version(), 2);
  EXPECT_TRUE(HasRow("GameRoleState"));
  // Row "a" was in step with the server, which can send it again; "unsent" exists only here and
  // has to survive.
  EXPECT_EQ(Open().execAndGet("SELECT group_concat(request_state_id) FROM request_state").getString(), "unsent");
  EXPECT_EQ(
      Open().execAndGet("SELECT group_concat(sync_info_key) FROM sync_info WHERE sync_info_value = '7'").getString(),
      "lastCountedFilm,maxProgress,playerId")
      << "all else the server tells anew";

  // Now the remaining row counts as sent, and an upgrade would drop it. So the row count shows
  // whether one took place: not for the same version, an older one or a missing file, not even
  // when forced without a file.
  Open().exec("UPDATE request_state SET request_state_sync = 0");
  for (const int version : {2, 1}) {
    Ship(version);
    Start();
  }
  std::filesystem::remove_all(root + "/shipped");
  Start();
  GameDbUpgrade(root + "/shipped/DB/game.db", live, {}).Run(true);
  EXPECT_EQ(Open().execAndGet("SELECT count(*) FROM request_state").getInt(), 1) << "no upgrade without a newer file";

  Ship(2);
  GameDbUpgrade(root + "/shipped/DB/game.db", live, {}).Run(true);
  EXPECT_EQ(Open().execAndGet("SELECT count(*) FROM request_state").getInt(), 0) << "but a forced one";
  EXPECT_TRUE(HasProgress());
}

TEST_F(GameDbUpgradeTest, TakesChangedRowsUnderTheSameNumber) {
  const std::string rows = root + "/rows", shipped = root + "/shipped/DB/game.db";
  Files::Copy("content/db", rows);
  // Builds a shipped database from the JSON rows with the make_db tool; the result is the tool's
  // exit status, 0 for success.
  const auto make = [&](const char* state) {
    Files::Write(rows + "/state.json", state);
    return std::system(fmt::format("'{}/../make_db' '{}' '{}'", content, rows, shipped).c_str());
  };
  // This row is in no shipped file, so it disappears exactly when the database is renewed.
  const auto hasServerRow = [&] {
    return Open().execAndGet("SELECT count(*) FROM text_config WHERE text_config_id = 'fromServer'").getInt() == 1;
  };
  ASSERT_EQ(make(R"([{"id": "currencyState", "data": {}}])"), 0);
  Start();
  Open().exec("INSERT INTO text_config VALUES ('fromServer', '{}')");
  Start();
  EXPECT_TRUE(hasServerRow()) << "the shipped rows are the same";

  ASSERT_EQ(make(R"([{"id": "currencyState", "data": {}}, {"id": "newState", "data": {}}])"), 0);
  Start();
  EXPECT_TRUE(HasRow("newState"));
  EXPECT_TRUE(HasProgress());
  EXPECT_FALSE(hasServerRow()) << "the server sends it anew";

  // A version of -1 in the player's file holds off the renewal, although the shipped rows have
  // changed again.
  Open().exec("UPDATE db_version SET db_version_version = -1");
  ASSERT_EQ(make(R"([{"id": "currencyState", "data": {}}, {"id": "newerState", "data": {}}])"), 0);
  Start();
  EXPECT_FALSE(HasRow("newerState"));
}

TEST_F(GameDbUpgradeTest, SurvivesACrashAtAnyStep) {
  const std::string before = root + "/before.db";
  Files::Copy(live, before);
  int acts = 0;
  // Each round restores the old file and ends the process one act later than the round before,
  // with code 99. The loop stops when a start gets through and returns 0. After each crash the
  // next start has to finish the upgrade with the progress intact.
  for (int code = 99; code == 99; ++acts) {
    Files::Copy(before, live);
    code = InProcess([&] {
      CountDatabaseActs();
      Files::SetFault(Files::Fault::ProcessEnds, acts);
      return Start();
    });
    ASSERT_TRUE(code == 0 || code == 99);
    ASSERT_TRUE(HasProgress()) << "after act " << acts;
    ASSERT_EQ(Version(), 2) << "after act " << acts;
  }
  // The last round ended without a crash, so more than 15 rounds mean at least 15 crashes; a low
  // number would show that the faults no longer reach the writes.
  EXPECT_GT(acts, 15);
  EXPECT_EQ(Files::List(Engine::Folders::Persistent() + "/DB"), std::vector<std::string>{"game.db"});
}

TEST_F(GameDbUpgradeTest, SurvivesAFullDisk) {
  for (const rlim_t room : {0, 512, 4096, 100000, 180224}) {
    const int code = InProcess([&] {
      LimitFiles(room);
      GameDB db;
      db.InitDB();
      const auto purse = static_cast<IGameDB&>(db).LoadState<PurseState>();
      const bool isSaved = db.UpdateState("currencyState", "{\"gold\": 77}");
      // Up to 4096 bytes the change can't be saved and has to be reported as such; with 100000 or
      // more it is saved. The progress is readable in each case.
      return purse && purse->gold == 77 && isSaved == (room > 4096);
    });
    EXPECT_EQ(code, 0) << "the game goes on with the old file and says what it can't save, with room for " << room;
  }
  EXPECT_TRUE(HasProgress());
  EXPECT_EQ(Version(), 2);
}

TEST_F(GameDbUpgradeTest, ReadsInALockedFolderWhatAKilledGameLeftThere) {
  // Her last progress stands only in the log.
  Open().exec("UPDATE state SET state_data = '{}' WHERE state_id = 'currencyState'");
  InProcess([] {
    auto* killed = new GameDB;
    killed->InitDB();
    return killed->UpdateState("currencyState", R"({"gold":77})");
  });
  ASSERT_TRUE(Files::Exists(live + "-wal"));
  const std::string folder = Engine::Folders::Persistent() + "/DB";
  const auto lock = [&](mode_t rights) {
    for (const auto& path : {live, live + "-wal", live + "-shm", folder, data + "/saved", data})
      chmod(path.c_str(), rights);
  };
  lock(0500);
  const int code = InProcess([&] {
    ObeyLocks();
    // The first condition makes sure that the lock really holds for this process; otherwise the
    // test would prove nothing.
    return !Files::CanWriteInto(folder) && HasProgress();
  });
  // The rights come back before the check, and the fixture needs them to delete the folder.
  lock(0700);
  EXPECT_EQ(code, 0);
}

TEST_F(GameDbUpgradeTest, WaitsForTheNextStartWhileSomebodyWrites) {
  {
    SQLite::Database other = Open();
    SQLite::Transaction writing(other, SQLite::TransactionBehavior::EXCLUSIVE);
    // The upgrade gives up while the other connection writes and leaves version 1 in place.
    // HasProgress is then the next start, which finds the file free.
    Start();
  }
  EXPECT_THAT(TakeLog(), Contains(HasSubstr("the next start tries again")));
  EXPECT_EQ(Version(), 1);
  EXPECT_TRUE(HasProgress());
}

TEST_F(GameDbUpgradeTest, RescuesWhatADamagedFileStillHas) {
  // Each row has a page now, and one has several.
  Open().exec(
      "UPDATE state SET state_data = printf('%.3000c', 'x') WHERE state_id != 'currencyState';"
      "UPDATE state SET state_data = printf('%.20000c', 'y') WHERE state_id = 'matchState'");
  const std::string whole = Files::Read(live).value();
  const int all = Open().execAndGet("SELECT count(*) FROM state");
  const int index = Open().execAndGet("SELECT rootpage FROM sqlite_master WHERE name = 'sqlite_autoindex_state_1'");
  // Rounds the position down to the start of its page and spoils the first four bytes there:
  // position 5000 lies in the page that starts at 4096.
  const auto spoilPage = [](std::string& bytes, size_t at) { bytes.replace(at / 4096 * 4096, 4, "\xff\xff\xff\xff"); };
  // Each case gives the damage and the number of rows that it costs. SQLite counts pages from 1,
  // so the index page starts at (index - 1) * 4096. An id followed directly by "xxx" finds the row
  // itself, not its entry in the index. "currency" is as long as "progress", so the rename shifts
  // no bytes but leaves two rows with one id, of which one can be kept.
  const struct {
    const char* what;
    int lost;
    std::function<void(std::string& bytes)> damage;
  } cases[] = {
      {"one long row", 1, [&](auto& bytes) { spoilPage(bytes, bytes.find(std::string(4000, 'y'))); }},
      {"a row's page", 1, [&](auto& bytes) { spoilPage(bytes, bytes.find("teamStatexxx")); }},
      {"the index", 0, [&](auto& bytes) { spoilPage(bytes, (index - 1) * 4096); }},
      {"two rows of one name", 1, [](auto& bytes) { bytes.replace(bytes.find("progressStatexxx"), 8, "currency"); }},
      {"the first page", 0, [](auto& bytes) { bytes.replace(0, 4096, 4096, '\0'); }},
      {"the last pages", 1, [](auto& bytes) { bytes.resize(bytes.size() - 3 * 4096); }},
  };
  for (const auto& [what, lost, damage] : cases) {
    std::string bytes = whole;
    damage(bytes);
    Files::Write(live, bytes);
    Start();
    EXPECT_THAT(TakeLog(), Contains(HasSubstr(fmt::format("{} rows of the player", all - lost)))) << what;
    EXPECT_TRUE(HasProgress()) << what;
    // A case with one lost row gives two rows marked 4: the lost one, filled from the shipped
    // file, and GameRoleState, which version 1 did not have.
    EXPECT_EQ(Open().execAndGet("SELECT count(*) FROM state WHERE state_sync = 4").getInt(), lost + 1)
        << what << ": the server may still have it, and the state that is new here";
  }
  EXPECT_EQ(Files::Read(live + ".damaged5")->size(), whole.size()) << "the damaged files are kept";

  // Nothing can be rescued from this, so the game starts with the shipped rows alone.
  Files::Write(live, "this is no database at all, though it is long enough to be looked at as one");
  Start();
  EXPECT_THAT(TakeLog(), Contains(HasSubstr("0 rows of the player")));
  EXPECT_TRUE(HasRow("currencyState"));
}

TEST_F(GameDbUpgradeTest, IsNotDisturbedByAnOldJournal) {
  Files::Delete(live);
  // SQLite takes a file of this name for unfinished work on the database beside it, so it must not
  // be applied to the newly installed one.
  Files::Write(live + "-journal", "\xd9\xd5\x05\xf9\x20\xa1\x63\xd7 left by the old file");
  Start();
  EXPECT_EQ(Version(), 2);
  std::filesystem::remove_all(root + "/shipped");
  Files::Delete(live);
  // With neither a shipped file nor one of the player's there is nothing to open, and the start
  // fails with an exception.
  EXPECT_THROW(Start(), std::runtime_error);
}

}  // namespace Quarvel
