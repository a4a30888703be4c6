/*
 * Checks how models over the game database load, change and save their rows, and what becomes of a
 * row when the server sends its own. Three small models derive from the bases under test and open
 * what the tests need to call. Rows are mostly written straight into the database, and a model
 * reads them when it is made or when a sync signal names its table. The sums start from a new
 * purse, which holds 3 gold.
 */
#include <gmock/gmock.h>

#include "framework/data/config_model.h"
#include "framework/data/database/game_db.h"
#include "framework/data/shared_state_model.h"
#include "framework/data/state_model.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct PurseModel : StateModel<PurseState> {
  bool Earn(int gold) {
    data->gold += gold;
    return Save();
  }
  // Runs after a sync signal that names this model's table, so syncs tells a reload from a signal
  // meant for others.
  void PerformAfterSync() override { ++syncs; }
  int syncs = 0;
};

// The using lines make these base methods callable from the tests.
struct LetterModel : SharedStateModel<LetterState> {
  using SharedStateModel::DeleteSharedState;
  using SharedStateModel::Save;
};

struct CategoryModel : ConfigModel<CategoryConfig> {
  using ConfigModel::shortLoadLog;
};

class StateModelTest : public ModelFixture {};

TEST_F(StateModelTest, AStateIsSavedAndComesBackFromTheServer) {
  auto& purse = Make<PurseModel>();
  const auto copy = purse.GetState();
  // GetState hands out a copy: the 1000 written here stays out of the purse, which goes from 3 to
  // 8 with the 5 earned.
  copy->gold = 1000;
  EXPECT_TRUE(purse.Earn(5));
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 8);

  EXPECT_FALSE(db.SyncState("currencyState", R"({"gold":70})")) << "hers hasn't gone up yet";
  // Marks what waited for upload as sent, after which the server's row is taken. Before that the
  // same row is refused, as it would undo the 5 just earned.
  db.SetSyncStatus(db.GetOutdatedData(), SyncStatus::Updated);
  db.SyncState("currencyState", R"({"gold":70})");
  auto signal = context.Get<SyncStatesSignal>();
  // The database has 70 already, but the model keeps its 8 until a signal lists currencyState.
  signal->Dispatch({"energyState"});
  EXPECT_EQ(purse.GetState()->gold, 8);
  signal->Dispatch({"energyState", "currencyState"});
  EXPECT_EQ(purse.GetState()->gold, 70);
  EXPECT_EQ(purse.syncs, 1);
}

TEST_F(StateModelTest, AStateThatCannotBeReadStopsNobodyFromPlaying) {
  db.SyncState("currencyState", R"({"gold":"a fortune"})");
  auto& purse = Make<PurseModel>();
  EXPECT_TRUE(purse.Earn(5));
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 8) << "a new purse, which is saved";
  EXPECT_EQ(TakeLog().size(), 2u);
}

TEST_F(StateModelTest, TheServerCannotTakeAwayWhatSheHas) {
  db.KeepState("currencyState", R"({"gold":500,"owner":"Zoë"})");
  // A row that is no JSON object returns false. The next is an object with a wrong member: there
  // the call returns true, although her values stay.
  EXPECT_FALSE(db.SyncState("currencyState", "[7]"));
  // At the start of the game there is no purse yet when the server's row comes.
  EXPECT_TRUE(db.SyncState("currencyState", R"({"gold":"a fortune","owner":"Ana"})"));
  EXPECT_EQ(Make<PurseModel>().GetState()->gold, 500);
  EXPECT_EQ(db.LoadState<PurseState>()->owner, "Zoë") << "it is refused as a whole";
  EXPECT_THAT(TakeLog(), Contains(HasSubstr("the server's row of currencyState is refused")));
  EXPECT_TRUE(db.GetOutdatedData().playerData.empty()) << "nor does hers go up over what may be worth more";
  // Her own is damaged, too: what can be read of it is hers.
  db.SetSyncStatus(SyncStatus::InProgress, SyncStatus::Updated);
  db.KeepState("currencyState", R"({"gold":"a lot","owner":"Zoë"})");
  // Here the server's gold can be read and its owner can't, while in her row it is the other way
  // round.
  EXPECT_TRUE(db.SyncState("currencyState", R"({"gold":7,"owner":5})"));
  EXPECT_EQ(db.LoadState<PurseState>()->owner, "Zoë");
  TakeLog();
}

TEST_F(StateModelTest, OnANewPhoneWhatCanBeReadOfTheServersRowIsHers) {
  // An empty object holds nothing of hers to protect, so the readable 500 is taken although the
  // owner beside it is damaged.
  db.KeepState("currencyState", "{}");
  db.SyncState("currencyState", R"({"gold":500,"owner":5})");
  EXPECT_EQ(Make<PurseModel>().GetState()->gold, 500);
  TakeLog();
}

TEST_F(StateModelTest, ARowOfSomethingElseLeavesHerAllSheHas) {
  db.KeepState("currencyState", R"({"gold":500})");
  // Read as a purse, such a row would give nothing but defaults: 3 gold in the place of her 500.
  db.SyncState("currencyState", R"({"version":3,"message":"ok"})");
  EXPECT_EQ(Make<PurseModel>().GetState()->gold, 500);
  EXPECT_THAT(TakeLog(), testing::Contains(testing::HasSubstr("no member of this record")));
}

TEST_F(StateModelTest, AStateThatIsOutOfReachIsNeverWrittenOver) {
  const auto writeInAnotherProgram = [this](const std::string& sql) { Open().exec(sql); };
  // With the table renamed away, the model can't read its row when it is made. The table is back
  // before Earn, so the 3 at the end shows that the model itself held back the write.
  writeInAnotherProgram("ALTER TABLE state RENAME TO away");
  auto& purse = Make<PurseModel>();
  writeInAnotherProgram("ALTER TABLE away RENAME TO state");
  EXPECT_EQ(purse.GetState(), nullptr);
  EXPECT_FALSE(purse.Earn(5));
  EXPECT_EQ(db.LoadState<PurseState>()->gold, 3);
  TakeLog();
}

TEST_F(StateModelTest, ConfigsAreHandedOutAsCopies) {
  auto& categories = Make<CategoryModel>();
  categories.GetConfig("jars")->name = "changed";
  EXPECT_EQ(categories.GetConfig("jars")->name, "Button jars");
  EXPECT_THROW(categories.GetConfig("x"), AssertionError);
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr("CategoryModel.GetConfig(id) - Request for config data with illegal id: x")));

  std::vector<std::string> lines;
  // The handler fills a local vector by reference, so the earlier one has to be put back before
  // the test ends.
  const auto before = Engine::Log::SetHandler([&](auto, auto, std::string_view text) { lines.emplace_back(text); });
  // These 28 new ids and the 2 shipped rows make 30. The full listing stops at 25, the 2 shipped
  // names and 23 times "more", and leaves out 5.
  for (int row = 0; row < 28; ++row) SaveConfig("category_config", fmt::format("{}", row), R"({"name":"more"})");
  context.Get<SyncConfigsSignal>()->Dispatch({"category_config"});
  categories.shortLoadLog = true;
  context.Get<SyncConfigsSignal>()->Dispatch({"category_config"});
  Engine::Log::SetHandler(before);
  EXPECT_EQ(categories.GetAllConfigs().size(), 30u);
  EXPECT_THAT(lines,
              Contains(testing::AllOf(
                  testing::StartsWith("LOAD CONFIG (CategoryModel) got 30 configs:\nParcels\nButton jars\nmore"),
                  testing::EndsWith("\n.... (Reached maximum items to display. Displayed 25 items out of 30)"))));
  EXPECT_EQ(lines.back(),
            "LOAD CONFIG (CategoryModel) got 30 configs.\n(Set _fullLoadLog=true to get full loading log)");
}

TEST_F(StateModelTest, SharedRowsAreSavedOneByOne) {
  auto& letters = Make<LetterModel>();
  LetterState letter;
  letter.id = "a";
  EXPECT_TRUE(letters.Save(letter));
  EXPECT_EQ(letters.GetSharedStateItem("a")->pages, 1);
  EXPECT_EQ(gameDB.GetOutdatedData().listStateData.count("request_state"), 1u);
  EXPECT_TRUE(letters.DeleteSharedState(letter));
  EXPECT_EQ(letters.GetSharedStateItem("a"), nullptr);
  // The row went with the first call, so a second deletion reports false.
  EXPECT_FALSE(letters.DeleteSharedState(letter));
}

}  // namespace Quarvel
