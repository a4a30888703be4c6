/*
 * Checks that the game database is opened through its module on the first request, and what it
 * then holds. The fixture's members are built in the order of their declaration: the module must
 * sit on the application's object before the constructor's body calls FindModules, after which Get
 * initialises it without a frame passing.
 */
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
  // With nothing in the shipped folder the initialisation comes to no database, so Get gives null
  // and so does GameDB.
  Engine::Files::MakeFolder(root + "/empty");
  Engine::Folders::SetShipped(root + "/empty");
  EXPECT_EQ(modules.Get<GameDbInitializer>(), nullptr);
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("GameDB.DownloadDefaultDB() - not supported.")));
  EXPECT_EQ(initializer.GameDB(), nullptr);
}

TEST_F(GameDbInitializerTest, AToolThatUploadsHasWhatShipsAndLeavesThePlayersRowsAlone) {
  // It stays open, as in a program that looks into it.
  Quarvel::GameDB played;
  played.InitDB();
  played.UpdateState("currencyState", R"({"gold":7})");
  played.SaveConfig("category_config", "new", R"({"id":"new","name":"of the server"})");
  world.scenes.Active().name = "UploadConfig";
  // The development round must see the shipped purse of 3 gold and no "new" category, the other
  // round the played 7 and the category. The first round also writes 9; finding 7 in the second
  // shows that this write never reached the player's rows.
  for (const bool isDevelopment : {true, false}) {
    Engine::Device::Facts().isDebugBuild = isDevelopment;
    ModuleContainer start(application, services);
    start.FindModules();
    ASSERT_TRUE(start.Get<GameDbInitializer>());
    auto& database = *initializer.GameDB();
    EXPECT_EQ(database.LoadConfig<CategoryConfig>().back()->id == "new", !isDevelopment);
    EXPECT_EQ(database.LoadState<PurseState>()->gold, isDevelopment ? 3 : 7);
    if (isDevelopment) database.UpdateState("currencyState", R"({"gold":9})");
  }
}

}  // namespace Quarvel
