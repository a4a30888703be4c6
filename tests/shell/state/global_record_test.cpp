#include "shell/state/lumo_global_record_model.h"
#include "tests/shell/shell_fixture.h"

namespace {

using GlobalRecordTest = ShellFixture;

TEST_F(GlobalRecordTest, KeepsAnythingUnderAKey) {
  auto record = Get<RezeZedi::LumoGlobalRecordModel>();
  record->SetData("truth", true);
  record->SetData("words", "a \"seam\"");
  record->SetData("number", 5);
  // What a new start would read.
  RezeZedi::RecordBag saved(record->GetState()->SaveStr);
  EXPECT_TRUE(saved.GetBool("truth"));
  EXPECT_EQ(saved.GetString("words"), "a \"seam\"");
  EXPECT_EQ(saved.GetInt("number"), 5);
  EXPECT_EQ(saved.GetInt("missing"), 0);
  EXPECT_EQ(saved.GetString("missing"), "");
}

}  // namespace
