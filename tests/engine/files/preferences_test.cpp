/*
 * Checks that preferences survive a restart of the program and that an unreadable file costs no
 * data. A test sets values, saves, and calls Restart, after which Get has to find them in the file
 * again. What was not saved is gone by then, and Get gives the default passed to it.
 */
#include "engine/files/preferences.h"

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

class PreferencesTest : public testing::Test {
 protected:
  // Another data folder and back is what a new start of the program is to them.
  void Restart() {
    Folders::SetData(folder + "/elsewhere");
    // A question between the two changes of folder makes the preferences look elsewhere. Without
    // it they might meet the same folder as before and keep what they hold in memory.
    Preferences::Has("anything");
    Folders::SetData(folder);
  }
  void SetUp() override { Restart(); }
  void TearDown() override {
    Files::Delete(folder);
    Folders::SetData("");
  }
  LogWatch log;
  std::string folder = Folders::Temporary() + "/preferences";
  // Built from folder, so it has to be declared after it.
  std::string file = folder + "/saved/preferences.json";
};

}  // namespace

TEST_F(PreferencesTest, KeepEachKindAndGiveDefaultsForOthers) {
  Preferences::Set("hairsalon_hair_id", "hair_007");
  Preferences::Set("ISSTARTMISSION", 1);
  Preferences::Set("orvoQvpSessionNum", 3.0f);
  Preferences::Set("forgotten", 1);
  Preferences::Delete("forgotten");
  Preferences::Save();
  Restart();
  EXPECT_EQ(Preferences::Get("hairsalon_hair_id", "none"), "hair_007");
  EXPECT_EQ(Preferences::Get("ISSTARTMISSION", 0), 1);
  EXPECT_EQ(Preferences::Get("orvoQvpSessionNum", 0.0f), 3.0f);
  // A value is given only as the kind it was stored as: the 3.0 is not turned into a whole number,
  // and the default 7 comes back.
  EXPECT_EQ(Preferences::Get("orvoQvpSessionNum", 7), 7);
  EXPECT_EQ(Preferences::Get("ISSTARTMISSION", "text"), "text");
  EXPECT_FALSE(Preferences::Has("forgotten"));
}

TEST_F(PreferencesTest, KeepADamagedFileAside) {
  Files::Write(file, "{\"playerId\": \"12");
  Restart();
  EXPECT_EQ(Preferences::Get("playerId", "0"), "0");
  // Setting and saving after a failed read must move the cut-off text aside before the new file
  // takes its place.
  Preferences::Set("playerId", "13");
  Preferences::Save();
  EXPECT_EQ(Files::Read(file + ".damaged"), "{\"playerId\": \"12");
  EXPECT_EQ(log.Take().size(), 1u);
}

TEST_F(PreferencesTest, ThrowTheirOwnErrorOnlyWhenTheFileCannotBeWritten) {
  Preferences::Set("playerId", "13");
  // A folder where the file belongs makes Save fail. It is made after the first Set, when the
  // preferences have already been read, so here Save meets it unprepared.
  Files::MakeFolder(file);
  EXPECT_THROW(Preferences::Save(), PreferencesError);
  Restart();
  EXPECT_EQ(Preferences::Get("playerId", "0"), "0");
  // After the restart the folder was met while reading, so this time Save sets it aside as damaged
  // and can write.
  Preferences::Set("playerId", "14");
  Preferences::Save();
  Restart();
  EXPECT_EQ(Preferences::Get("playerId", "0"), "14");
  EXPECT_TRUE(Files::IsFolder(file + ".damaged"));
  EXPECT_EQ(log.Take().size(), 3u);
}

}  // namespace Engine
