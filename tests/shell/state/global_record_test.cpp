/*
 * Checks that the record model and the stored game state stay in step. Values set on the model are
 * read back from storage, and a state handed to storage reaches the model once the sync signal
 * names it. A server's answer is played in a fixed order: mark the outdated data as updated, sync
 * the state, then dispatch the signal.
 */
#include "shell/state/lumo_global_record_model.h"
#include "tests/shell/shell_fixture.h"

namespace {

using GlobalRecordTest = ShellFixture;

/// Else the next change would write the old values over what the server has sent.
TEST_F(GlobalRecordTest, TakesWhatTheServerSends) {
  auto record = Get<RezeZedi::LumoGlobalRecordModel>();
  record->SetData("number", 5);
  auto gameDB = Get<Quarvel::IGameDB>();
  gameDB->SetSyncStatus(gameDB->GetOutdatedData(), Quarvel::SyncStatus::Updated);
  gameDB->SyncState("LumoRecordState", R"({"SaveStr":"{\"number\":8}"})");
  Get<Quarvel::SyncStatesSignal>()->Dispatch({"LumoRecordState"});
  EXPECT_EQ(record->Bag().GetInt("number"), 8);
}

TEST_F(GlobalRecordTest, KeepsAnythingUnderAKey) {
  auto record = Get<RezeZedi::LumoGlobalRecordModel>();
  record->SetData("truth", true);
  record->SetData("words", "a \"seam\"");
  record->SetData("number", 5);
  // What a new start would read.
  const auto saved = Get<Quarvel::IGameDB>()->LoadState<RezeZedi::LumoGlobalRecordData>()->SaveStr;
  EXPECT_TRUE(saved.GetBool("truth"));
  EXPECT_EQ(saved.GetString("words"), "a \"seam\"");
  EXPECT_EQ(saved.GetInt("number"), 5);
  EXPECT_EQ(saved.GetInt("missing"), 0);
  EXPECT_EQ(saved.GetString("missing"), "");

  // GetState hands out a copy, so setting 6 on it leaves the model's own bag at 5.
  record->GetState()->SaveStr.Set("number", 6);
  EXPECT_EQ(record->Bag().GetInt("number"), 5) << "only a copy was changed";
}

TEST_F(GlobalRecordTest, GoesOnWithoutValuesThatCannotBeRead) {
  auto record = Get<RezeZedi::LumoGlobalRecordModel>();
  record->SetData("number", 5);
  auto gameDB = Get<Quarvel::IGameDB>();
  gameDB->SetSyncStatus(gameDB->GetOutdatedData(), Quarvel::SyncStatus::Updated);
  // The inner text breaks off in the middle of a value. The session number 3 beside it is well
  // formed, yet it is not taken over either.
  gameDB->SyncState("LumoRecordState", R"({"mSessionNumber":3,"SaveStr":"{\"number\": tr"})");
  Get<Quarvel::SyncStatesSignal>()->Dispatch({"LumoRecordState"});
  EXPECT_EQ(record->SessionNumber(), 1) << "it is refused as a whole";
  EXPECT_EQ(record->Bag().GetInt("number"), 5);
  EXPECT_EQ(gameDB->LoadState<RezeZedi::LumoGlobalRecordData>()->SaveStr.GetInt("number"), 5);
  EXPECT_EQ(log.Take().size(), 2u);

  // Text replaces the number under the same key, and reading it as a number gives 0, not the
  // former 5.
  record->SetData("number", "many");
  EXPECT_EQ(record->Bag().GetInt("number"), 0);
}

}  // namespace
