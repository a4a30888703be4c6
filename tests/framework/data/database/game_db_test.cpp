/*
 * Checks the game's database through its interface: the player's states, the rows shared with
 * others, the configs and the sync info, on a real file in a temporary folder. A state row goes
 * through a cycle which many tests follow in its sync column: a change makes it outdated (1),
 * GetOutdatedData hands it out and marks it as under way (2), and the answer to the upload makes
 * it updated (0) or outdated again. Lines logged as warnings or errors have to be taken, or the
 * fixture fails the test.
 */
#include "framework/data/database/game_db.h"

#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "framework/log/debugger.h"
#include "tests/framework/data/database/faults.h"
#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

// A record whose table does not exist, for a statement that has to fail in the middle of a group
// of changes.
struct NoTable : LetterState {
  std::string GetTableName() const override { return "no_state"; }
};

class GameDBTest : public GameDbFixture {
 protected:
  // The base fixture has set the data folder by the time the member gameDB is built, and InitDB
  // runs after both.
  GameDBTest() { gameDB.InitDB(); }
  int SyncOf(const std::string& table, const std::string& id) const {
    SQLite::Database file = Open();
    // Names of tables and columns can't be bound in SQL, so they are put into the text, while the
    // id is bound and may hold quotes. Without such a row the result is -1, which is no sync
    // status.
    SQLite::Statement row(file, fmt::format("SELECT {0}_sync FROM {0} WHERE {0}_id = ?", table));
    row.bind(1, id);
    return row.executeStep() ? row.getColumn(0).getInt() : -1;
  }

  GameDB gameDB{std::chrono::milliseconds(20)};
  IGameDB& db = gameDB;
};

TEST_F(GameDBTest, KeepsAStateInItsRow) {
  auto purse = db.LoadState<PurseState>();
  ASSERT_TRUE(purse);
  EXPECT_EQ(purse->gold, 3) << "an empty row is a new record";
  purse->gold = 50;
  purse->owner = "Zoë's \"friend\"";
  EXPECT_TRUE(db.UpdateState("currencyState", Engine::ToJson(*purse)));
  EXPECT_EQ(SyncOf("state", "currencyState"), 1);
  db.Terminate();
  EXPECT_EQ(db.LoadState<PurseState>()->owner, purse->owner) << "it opens the file again";

  // An update changes existing rows only; an unknown id is refused and not inserted.
  EXPECT_FALSE(db.UpdateState("no such state", "{}"));
}

TEST_F(GameDBTest, KeepsWhatCannotBeReadInARowOfItsOwn) {
  PurseState poor;
  poor.gold = 1;
  // The first text has a gold value of the wrong type, the second breaks off before the value. In
  // both the owner can still be read and only gold is taken from the given default, 1. The damaged
  // text itself is kept under an id of its own.
  for (const char* damaged : {R"({"gold":"many","owner":"Zoë"})", R"({"owner":"Zoë","gold":)"}) {
    db.UpdateState("currencyState", damaged);
    EXPECT_EQ(db.LoadState<PurseState>(poor)->gold, 1);
    EXPECT_EQ(db.LoadState<PurseState>()->gold, 1) << "it is saved";
    EXPECT_EQ(db.LoadState<PurseState>()->owner, "Zoë") << "all else is as it was";
  }
  EXPECT_EQ(TakeLog().size(), 4u);
  EXPECT_EQ(Open().execAndGet("SELECT state_data FROM state WHERE state_id = 'currencyState.damaged2'").getString(),
            R"({"owner":"Zoë","gold":)");
  // Even when all states are marked for upload, the rows with damaged texts must stay on this
  // device.
  db.SetStateDataAsOutdated();
  EXPECT_THAT(db.GetOutdatedData().playerData, testing::Not(testing::Contains(Pair(HasSubstr("damaged"), testing::_))));
}

TEST_F(GameDBTest, WhatFindsNoRoomIsSavedWhenThereIsSome) {
  // The connection is closed before a child process works on the same file, since SQLite
  // connections must not be carried over into one.
  db.Terminate();
  const int ending = InProcess([&] {
    // Without this the fault would hit only the file layer's own writes, and SQLite would go on
    // writing.
    CountDatabaseActs();
    Engine::Files::SetFault(Engine::Files::Fault::ActsFail);
    const bool isFull = !db.UpdateState("currencyState", R"({"gold":70})") &&
                        !db.ChangeTogether([&] { db.UpdateState("energyState", R"({"lastChargeTime":"now"})"); });
    Engine::Files::SetFault(Engine::Files::Fault::None);
    // The callback's true becomes exit code 0. Saving settingsState, once there is room, also has
    // to save the two earlier changes that failed; the parent then finds them in the file.
    return isFull && db.UpdateState("settingsState", "{}");
  });
  EXPECT_EQ(ending, 0);
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 70);
  EXPECT_EQ(db.GetOutdatedData().playerData["energyState"], R"({"lastChargeTime":"now"})");
}

TEST_F(GameDBTest, WhatBelongsTogetherIsSavedAsAWhole) {
  const auto goldAndPages = [this] {
    const auto letters = db.LoadSharedState<LetterState>();
    return std::pair(db.LoadState<PurseState>()->gold, letters.empty() ? 0 : letters[0]->pages);
  };
  LetterState letter;
  letter.id = "a";
  const auto buy = [&] {
    // A group inside a group joins the outer one: its success is not final, and it is undone
    // together with the rest.
    db.ChangeTogether([&] { EXPECT_TRUE(db.UpdateState("currencyState", R"({"gold":1})")); });
    EXPECT_TRUE(db.UpdateSharedState(letter));
    EXPECT_EQ(goldAndPages(), std::pair(1, 1)) << "it sees its own changes";
  };
  EXPECT_FALSE(db.ChangeTogether([&] {
    buy();
    // One failed statement spoils the whole group. Later updates in it are refused, ChangeTogether
    // returns false, and the reads are back at 3 gold and no letter.
    EXPECT_FALSE(db.ClearSharedStateData<NoTable>());
    EXPECT_FALSE(db.UpdateState("energyState", "{}")) << "too late";
  }));
  EXPECT_EQ(goldAndPages(), std::pair(3, 0));
  // An exception undoes the group as well, and then goes on to the caller.
  EXPECT_THROW(db.ChangeTogether([&] {
    buy();
    throw std::runtime_error("a listener's mistake");
  }),
               std::runtime_error);
  EXPECT_EQ(goldAndPages(), std::pair(3, 0));
  EXPECT_TRUE(db.ChangeTogether(buy));
  EXPECT_EQ(goldAndPages(), std::pair(1, 1));
  TakeLog();
}

TEST_F(GameDBTest, OneBadRowLeavesTheOthersOfItsTable) {
  EXPECT_TRUE(db.SaveConfig("category_config", "it's", R"({"id":"it's","name":"new"})"));
  EXPECT_TRUE(db.SaveConfig("category_config", "it's", R"({"id":"it's","name":"newer"})"));
  const size_t count = db.LoadConfig<CategoryConfig>().size();
  // The name is an array, so this row can't become a record. Loading leaves it out, logs it and
  // still returns the others, hence the same count as before.
  db.SaveConfig("category_config", "bad", R"({"name":[]})");
  EXPECT_EQ(db.LoadConfig<CategoryConfig>().size(), count);
  EXPECT_EQ(db.LoadConfig<CategoryConfig>().back()->name, "newer");
  EXPECT_THAT(TakeLog(),
              testing::Each(HasSubstr("CategoryConfig:GameDB Loading config item failed by model exception:\n")));

  db.SaveSharedState("request_state", "bad", "[]");
  db.SaveSharedState("request_state", "good", R"({"id":"good"})");
  EXPECT_EQ(db.LoadSharedState<LetterState>().size(), 1u);
}

TEST_F(GameDBTest, TakesNoTableNamesFromTheServerButThoseForIt) {
  // SaveConfig takes only existing tables whose names end in "_config", and SaveSharedState only
  // those for shared states. The last name has the right ending but carries SQL, and the load at
  // the end shows that the state table is still there. Five and four refusals give the 9 logged
  // lines.
  for (const char* table : {"state", "sync_info", "request_state", "no_config", "x\"; DROP TABLE state; --_config"})
    EXPECT_FALSE(db.SaveConfig(table, "currencyState", "{}")) << table;
  for (const char* table : {"state", "sync_info", "category_config", "no_state"})
    EXPECT_FALSE(db.SaveSharedState(table, "currencyState", "{}")) << table;
  EXPECT_EQ(TakeLog().size(), 9u);
  EXPECT_FALSE(db.RegisterAndInitSharedState("no_state"));
  TakeLog();
  EXPECT_TRUE(db.LoadState<PurseState>());
}

TEST_F(GameDBTest, SharedRowsComeAndGo) {
  LetterState letter;
  letter.id = "a";
  EXPECT_TRUE(db.UpdateSharedState(letter));
  EXPECT_EQ(SyncOf("request_state", "a"), 1);
  // Taking the data for upload moves the row from 1 to 2. While it is there, a version from the
  // server is refused, because it would overwrite a change that is still on its way; once the
  // upload is confirmed, the same version is accepted.
  const auto upload = db.GetOutdatedData();
  EXPECT_FALSE(db.SaveSharedState("request_state", "a", R"({"id":"a","pages":2})")) << "hers is on its way up";
  EXPECT_EQ(SyncOf("request_state", "a"), 2);
  db.SetSyncStatus(upload, SyncStatus::Updated);
  EXPECT_TRUE(db.SaveSharedState("request_state", "a", R"({"id":"a","pages":2})"));
  EXPECT_TRUE(db.SyncSharedState(letter));
  EXPECT_EQ(SyncOf("request_state", "a"), 0);

  EXPECT_TRUE(db.DeleteSharedState(letter));
  EXPECT_FALSE(db.DeleteSharedState(letter));
  db.UpdateSharedState(letter);
  EXPECT_TRUE(db.ClearSharedStateData<LetterState>());
  EXPECT_TRUE(db.ClearSharedStateData<LetterState>()) << "nothing to delete is no failure";
  EXPECT_THAT(db.LoadSharedState<LetterState>(), IsEmpty());
}

TEST_F(GameDBTest, AnUploadThatEndsMarksExactlyWhatItCarried) {
  LetterState letter;
  letter.id = "a";
  db.UpdateSharedState(letter);
  db.UpdateState("currencyState", R"({"gold":1})");
  db.UpdateState("energyState", "{}");
  const auto failed = db.GetOutdatedData();
  EXPECT_THAT(failed.playerData,
              UnorderedElementsAre(Pair("currencyState", R"({"gold":1})"), Pair("energyState", "{}")));
  EXPECT_THAT(failed.listStateData, ElementsAre(Pair("request_state", ElementsAre(R"({"id":"a","pages":1})"))));
  // Each change is handed out once, so a second call finds nothing until something changes again.
  EXPECT_THAT(db.GetOutdatedData().playerData, IsEmpty());

  db.UpdateState("currencyState", R"({"gold":2})");
  std::map<std::string, std::string> next;
  EXPECT_EQ(db.GetOutdatedData(next), 1);
  // The first upload failed, so what it carried becomes outdated again, except currencyState: that
  // row has changed since and now belongs to the second upload.
  EXPECT_TRUE(db.SetSyncStatus(failed, SyncStatus::Outdated));
  EXPECT_EQ(SyncOf("state", "energyState"), 1);
  EXPECT_EQ(SyncOf("request_state", "a"), 1);
  EXPECT_EQ(SyncOf("state", "currencyState"), 2) << "it is on its way with the next upload";
  db.UpdateState("progressState", "{}");
  // This third upload takes progressState together with the rows that the failed one gave back.
  // The answer to the second must therefore leave progressState at 2.
  const auto third = db.GetOutdatedData();
  EXPECT_TRUE(db.SetSyncStatus({.playerData = next, .listStateData = {}, .listStateIds = {}}, SyncStatus::Updated));
  EXPECT_EQ(SyncOf("state", "currencyState"), 0);
  EXPECT_EQ(SyncOf("state", "progressState"), 2) << "its upload has had no answer yet";
  db.SetSyncStatus(third, SyncStatus::Updated);
  db.UpdateState("energyState", "{}");
  EXPECT_THAT(db.GetOutdatedData().playerData, ElementsAre(Pair("energyState", "{}")));

  GameDB restarted;
  restarted.InitDB();
  EXPECT_THAT(restarted.GetOutdatedData().playerData, IsEmpty()) << "the server may have it";
  // After a restart nobody waits for the old answer any more, so rows left under way are not sent
  // until they are explicitly made outdated again.
  restarted.SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
  EXPECT_THAT(restarted.GetOutdatedData().playerData, ElementsAre(Pair("energyState", "{}")));
}

TEST_F(GameDBTest, AnUploadWithoutAnswerGivesWayToWhatIsNewer) {
  // The server's last confirmed state has gold 1, and gold 2 is on its way without an answer. If
  // the server still shows gold 1, the upload did not arrive: the fetched state is refused and the
  // row is sent again. With anything else the server has moved on and its state is taken. Spaces
  // and the order of keys differ on purpose, since the comparison goes by content.
  const struct {
    const char *what, *fetched;
    bool isTaken;
  } cases[] = {
      {"it never arrived", R"({"owner":"Zoë", "gold":1})", false},
      {"it arrived", R"({"gold":2,"owner":"Zoë"})", true},
      {"it arrived, and she has played on her other phone since", R"({"gold":3,"owner":"Zoë"})", true},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.what);
    db.UpdateState("currencyState", R"({"gold":1,"owner":"Zoë"})");
    db.SetSyncStatus(db.GetOutdatedData(), SyncStatus::Updated);
    db.UpdateState("currencyState", R"({"gold":2,"owner":"Zoë"})");
    db.GetOutdatedData();
    EXPECT_EQ(db.SyncState("currencyState", row.fetched), row.isTaken);
    db.SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
    EXPECT_EQ(SyncOf("state", "currencyState"), row.isTaken ? 0 : 1);
  }
}

TEST_F(GameDBTest, WhatIsKeptIsNoNewsToTheServer) {
  EXPECT_TRUE(db.KeepState("currencyState", R"({"gold":5})"));
  EXPECT_EQ(SyncOf("state", "currencyState"), 0);
  db.UpdateState("currencyState", R"({"gold":6})");
  // Keeping a state does not mark it for upload, but it does not clear an existing mark either:
  // the row was outdated by gold 6 and is now sent with gold 7.
  db.KeepState("currencyState", R"({"gold":7})");
  EXPECT_EQ(db.GetOutdatedData().playerData["currencyState"], R"({"gold":7})");
}

TEST_F(GameDBTest, SyncInfoHasOnlyTheShippedKeys) {
  EXPECT_TRUE(db.SaveSyncInfo("playerId", "7"));
  EXPECT_EQ(db.LoadSyncInfo("playerId"), "7");
  EXPECT_FALSE(db.SaveSyncInfo("more", "7"));
  EXPECT_EQ(db.LoadSyncInfo("more"), "");
  EXPECT_THAT(TakeLog(), ElementsAre("Missing key in sync_info table :more"));
}

TEST_F(GameDBTest, ToolsSeeAndChangeTheRowsThemselves) {
  auto rows = gameDB.LoadStateRawData();
  const auto purse = std::ranges::find(rows, "currencyState", &StateRawData::ID);
  ASSERT_NE(purse, rows.end());
  // Saving under a changed ID adds a row and leaves the old one, hence one row more than before.
  purse->ID = "oldPurse";
  purse->Sync = SyncStatus::Outdated;
  EXPECT_TRUE(gameDB.SaveStateRawData("state", *purse));
  EXPECT_TRUE(gameDB.SaveStateRawData("state", {"currencyState", R"({"gold":4})"}));
  EXPECT_FALSE(gameDB.SaveStateRawData("no_state", *purse));
  EXPECT_EQ(gameDB.LoadStateRawData().size(), rows.size() + 1);
  EXPECT_EQ(SyncOf("state", "oldPurse"), 1);
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 4);

  EXPECT_THROW(gameDB.DeleteConfig("category_config", "jars"), AssertionError);
  // Deleting configs is allowed in debug builds only. The facts are shared by the whole process,
  // so the flag is set back at the end.
  Engine::Device::Facts().isDebugBuild = true;
  EXPECT_TRUE(gameDB.DeleteConfig("category_config", "jars"));
  EXPECT_FALSE(gameDB.DeleteConfig("category_config", "jars"));
  EXPECT_TRUE(gameDB.DeleteAllConfigs("category_config"));
  EXPECT_THAT(db.LoadConfig<CategoryConfig>(), IsEmpty());
  auto shipped = Ship(7);
  gameDB.InitLocalDB();
  // This changes the shipped file and not the player's, so its version goes from 7 to 8.
  EXPECT_TRUE(gameDB.IncrementLocalDBVersion());
  EXPECT_EQ(shipped.execAndGet("SELECT db_version_version FROM db_version").getInt(), 8);
  Engine::Device::Facts().isDebugBuild = false;
  TakeLog();
}

TEST_F(GameDBTest, ABusyFileIsWaitedForAndNeverTouched) {
  db.UpdateState("currencyState", R"({"gold":9})");
  {
    SQLite::Database other = Open();
    SQLite::Transaction writing(other, SQLite::TransactionBehavior::EXCLUSIVE);
    other.exec("UPDATE state SET state_data = '{\"gold\":10}' WHERE state_id = 'currencyState'");
    // While the other connection holds its write transaction, writes fail after repeated tries.
    // Reads still see the last committed state, gold 9, and see 10 as soon as the other one
    // commits.
    EXPECT_FALSE(db.UpdateState("currencyState", "{}"));
    EXPECT_FALSE(db.SetStateDataAsOutdated());
    EXPECT_FALSE(db.ClearSharedStateData<LetterState>());
    EXPECT_EQ(db.LoadState<PurseState>()->gold, 9) << "reading goes on";
    writing.commit();
  }
  EXPECT_THAT(TakeLog(), testing::Contains(HasSubstr("GameDB Failed to perform query 3 times")));
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 10);
  db.Terminate();
  // Closing the last connection moves the log into the database and removes the files beside it.
  EXPECT_THAT(Engine::Files::List(Engine::Folders::Persistent() + "/DB"), ElementsAre("game.db"));
}

TEST_F(GameDBTest, AKilledGameLosesNothingThoughTheDiskIsFull) {
  db.Terminate();
  InProcess([] {
    // The object is never deleted, because its destructor could close the database and empty the
    // log; the process just ends, as a killed game does.
    auto* killed = new GameDB;
    killed->InitDB();
    return killed->UpdateState("currencyState", R"({"gold":77})");
  });
  ASSERT_TRUE(Engine::Files::Exists(live + "-wal")) << "its last change is still in the log";
  for (const rlim_t room : {0, 4096, 1'000'000}) {
    const int code = InProcess([&] {
      // The limit is set in the child process, before the database is opened, so that opening,
      // too, has to cope with it. The progress must be readable even with no room at all.
      LimitFiles(room);
      GameDB next;
      next.InitDB();
      const auto purse = static_cast<IGameDB&>(next).LoadState<PurseState>();
      return purse && purse->gold == 77;
    });
    EXPECT_EQ(code, 0) << "with room for " << room;
  }
}

}  // namespace Quarvel
