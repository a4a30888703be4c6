/*
 * Checks that preferences keep truth values as numbers, and that a failed save leaves the value in
 * memory and one entry in the log.
 */
#include "framework/util/qv_preferences.h"

#include <gmock/gmock.h>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

TEST(QVPreferences, KeepsTruthAsANumber) {
  EXPECT_TRUE(QVPreferences::GetValue("truth", true));
  for (const int value : {0, 1, 2}) {
    QVPreferences::SetValue("truth", value);
    // Only 1 reads as true; 2 doesn't. The default is true, so a false answer comes from the
    // stored number.
    EXPECT_EQ(QVPreferences::GetValue("truth", true), value == 1) << value;
  }
  QVPreferences::SetValue("truth", true);
  EXPECT_EQ(QVPreferences::GetValue("truth", 0), 1);
  QVPreferences::DeleteKey("truth");
  EXPECT_FALSE(QVPreferences::HasKey("truth"));
}

TEST(QVPreferences, AStoreThatCannotBeWrittenIsOnlyLogged) {
  LogWatch log;
  const std::string data = Engine::Folders::Temporary() + "/unreadable";
  // Set before Persistent() is asked for its path, so that the blocked file lies where this test
  // wants it.
  Engine::Folders::SetData(data);
  QVPreferences::SetValue("playerId", "7");
  // A folder stands where the file should.
  Engine::Files::MakeFolder(Engine::Folders::Persistent() + "/preferences.json");
  QVPreferences::Save();
  EXPECT_EQ(QVPreferences::GetValue("playerId", "0"), "7");
  EXPECT_EQ(log.Take().size(), 1u);
  Engine::Folders::SetData("");
  Engine::Files::Delete(data);
}

}  // namespace Quarvel
