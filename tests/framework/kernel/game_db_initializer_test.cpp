#include "framework/kernel/game_db_initializer.h"

#include "engine/device/device.h"
#include "framework/data/database/game_db.h"
#include "framework/kernel/module_container.h"
#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

class GameDbInitializerTest : public GameDbFixture {
 protected:
  GameDbInitializerTest() { modules.FindModules(); }

  TaskFactory& application = world.Create("Application").Add<TaskFactory>();
  GameDbInitializer& initializer = application.GetObject().Add<GameDbInitializer>();
  ServiceResolver services{application};
  ModuleContainer modules{application, services};
};

TEST_F(GameDbInitializerTest, HasTheDatabaseReadyForWhoAsksFirst) {
  EXPECT_EQ(modules.Get<GameDbInitializer>(), &initializer);
  EXPECT_TRUE(initializer.GameDB()->UpdateState("currencyState", "{}"));
  EXPECT_TRUE(Engine::Files::Exists(live));
}

TEST_F(GameDbInitializerTest, HasNothingToGiveWithoutAnyFile) {
  Engine::Files::MakeFolder(root + "/empty");
  Engine::Folders::SetShipped(root + "/empty");
  EXPECT_EQ(modules.Get<GameDbInitializer>(), nullptr);
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("GameDB.DownloadDefaultDB() - not supported.")));
  EXPECT_EQ(initializer.GameDB(), nullptr);
}

TEST_F(GameDbInitializerTest, LetsAToolWorkOnTheShippedFile) {
  Ship(7);
  Engine::Device::Facts().isEditor = true;
  world.scenes.Active().name = "UploadConfigs";
  EXPECT_TRUE(modules.Get<GameDbInitializer>());
  Engine::Device::Facts().isEditor = false;
  EXPECT_FALSE(Engine::Files::Exists(live));
  EXPECT_TRUE(initializer.GameDB()->SaveSyncInfo("playerId", "7"));
}

}  // namespace Quarvel
