#include "framework/data/database/game_db.h"

#include <gmock/gmock.h>

#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

class GameDBTest : public GameDbFixture {
 protected:
  GameDBTest() { gameDB.InitDB(); }
  int SyncOf(const std::string& table, const std::string& id) const {
    SQLite::Database file = Open();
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

  EXPECT_FALSE(db.UpdateState("no such state", "{}"));
  db.SyncState("currencyState", R"({"gold":"many"})");
  EXPECT_EQ(db.LoadState<PurseState>(), nullptr);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("GameDB failed loading state: currencyState")));
}

TEST_F(GameDBTest, OneBadRowEmptiesAConfigTableButNotASharedOne) {
  EXPECT_TRUE(db.SaveConfig("category_config", "it's", R"({"id":"it's","name":"new"})"));
  EXPECT_TRUE(db.SaveConfig("category_config", "it's", R"({"id":"it's","name":"newer"})"));
  EXPECT_EQ(db.LoadConfig<CategoryConfig>().back()->name, "newer");
  db.SaveConfig("category_config", "bad", R"({"name":[]})");
  EXPECT_THAT(db.LoadConfig<CategoryConfig>(), IsEmpty());
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr("CategoryConfig:GameDB Loading config item failed by model exception:\n")));

  db.SaveSharedState("request_state", "bad", "[]");
  db.SaveSharedState("request_state", "good", R"({"id":"good"})");
  EXPECT_EQ(db.LoadSharedState<LetterState>().size(), 1u);
}

TEST_F(GameDBTest, TakesNoTableNamesFromTheServerButThoseForIt) {
  for (const char* table : {"state", "sync_info", "request_state", "no_config", "x\"; DROP TABLE state; --_config"})
    EXPECT_FALSE(db.SaveConfig(table, "currencyState", "{}")) << table;
  for (const char* table : {"state", "sync_info", "category_config", "no_state"})
    EXPECT_FALSE(db.SaveSharedState(table, "currencyState", "{}")) << table;
  EXPECT_EQ(TakeLog().size(), 9u);
  EXPECT_TRUE(db.LoadState<PurseState>());
}

TEST_F(GameDBTest, SharedRowsComeAndGo) {
  LetterState letter;
  letter.id = "a";
  EXPECT_TRUE(db.UpdateSharedState(letter));
  EXPECT_EQ(SyncOf("request_state", "a"), 1);
  db.GetOutdatedData();
  EXPECT_TRUE(db.SaveSharedState("request_state", "a", R"({"id":"a","pages":2})"));
  EXPECT_EQ(SyncOf("request_state", "a"), 2) << "a row from the server leaves the flag alone";
  EXPECT_TRUE(db.SyncSharedState(letter));
  EXPECT_EQ(SyncOf("request_state", "a"), 0);

  EXPECT_TRUE(db.DeleteSharedState(letter));
  EXPECT_FALSE(db.DeleteSharedState(letter));
  db.UpdateSharedState(letter);
  EXPECT_TRUE(db.ClearSharedStateData<LetterState>());
  EXPECT_TRUE(db.ClearSharedStateData<LetterState>()) << "nothing to delete is no failure";
  EXPECT_THAT(db.LoadSharedState<LetterState>(), IsEmpty());
}

TEST_F(GameDBTest, AFailedUploadSetsBackExactlyWhatItCarried) {
  LetterState letter;
  letter.id = "a";
  db.UpdateSharedState(letter);
  db.UpdateState("currencyState", R"({"gold":1})");
  db.UpdateState("energyState", "{}");
  const auto failed = db.GetOutdatedData();
  EXPECT_THAT(failed.playerData,
              UnorderedElementsAre(Pair("currencyState", R"({"gold":1})"), Pair("energyState", "{}")));
  EXPECT_THAT(failed.listStateData, ElementsAre(Pair("request_state", ElementsAre(R"({"id":"a","pages":1})"))));
  EXPECT_THAT(db.GetOutdatedData().playerData, IsEmpty());

  db.UpdateState("currencyState", R"({"gold":2})");
  std::map<std::string, std::string> next;
  EXPECT_EQ(db.GetOutdatedData(next), 1);
  EXPECT_TRUE(db.SetUpdatesAsOutdated(failed));
  EXPECT_EQ(SyncOf("state", "energyState"), 1);
  EXPECT_EQ(SyncOf("request_state", "a"), 1);
  EXPECT_EQ(SyncOf("state", "currencyState"), 2) << "it is on its way with the next upload";
  db.SetSyncStatus(SyncStatus::InProgress, SyncStatus::Updated);
  EXPECT_THAT(db.GetOutdatedData().playerData, ElementsAre(Pair("energyState", "{}")));

  GameDB restarted;
  restarted.InitDB();
  EXPECT_THAT(restarted.GetOutdatedData().playerData, ElementsAre(Pair("energyState", "{}")));
}

TEST_F(GameDBTest, SyncInfoHasOnlyTheShippedKeys) {
  EXPECT_TRUE(db.SaveSyncInfo("playerId", "7"));
  EXPECT_EQ(db.LoadSyncInfo("playerId"), "7");
  EXPECT_FALSE(db.SaveSyncInfo("more", "7"));
  EXPECT_EQ(db.LoadSyncInfo("more"), "");
  EXPECT_THAT(TakeLog(), ElementsAre("Missing key in sync_info table :more"));
}

TEST_F(GameDBTest, ABusyFileIsWaitedForAndNeverTouched) {
  db.UpdateState("currencyState", R"({"gold":9})");
  {
    SQLite::Database other = Open();
    SQLite::Transaction writing(other, SQLite::TransactionBehavior::EXCLUSIVE);
    other.exec("UPDATE state SET state_data = '{\"gold\":10}' WHERE state_id = 'currencyState'");
    EXPECT_FALSE(db.UpdateState("currencyState", "{}"));
    EXPECT_FALSE(db.SetStateDataAsOutdated());
    EXPECT_FALSE(db.ClearSharedStateData<LetterState>());
    EXPECT_FALSE(db.LoadState<PurseState>());
    writing.commit();
  }
  EXPECT_THAT(TakeLog(), testing::Contains(HasSubstr("GameDB Failed to perform query 3 times")));
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 10);
  EXPECT_THAT(Engine::Files::List(Engine::Folders::Persistent() + "/DB"), ElementsAre("game.db"));
}

}  // namespace Quarvel
