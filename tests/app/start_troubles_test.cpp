/*
 * Starts the whole game in a folder or with services that are spoilt beforehand, and checks what
 * the player is told and how the start ends. A test prepares the trouble first, then Start() runs
 * a game loop of its own until the cover is open, the program quits or the frames run out. Start()
 * sums this up as a text, while the messages to the player gather in told and the log in lines.
 * Both lists grow over several starts in one test unless they are cleared.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <filesystem>

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/inject/context.h"
#include "engine/run/game_loop.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/notification_service.h"
#include "tests/framework/data/database/faults.h"

namespace Quarvel {

using testing::Contains;
using testing::HasSubstr;

/// Services of others that don't do what they should.
class RefusingInitializer : public IOrvoCoreInitializer {
  // The promise is already rejected when the caller gets it. Its reason should turn up in the log,
  // where the last test looks for it.
  Promise<> Init() override {
    Promise<> done;
    done.Reject("not today");
    return done;
  }
};
class ThrowingNotifications : public NullNotificationService {
 public:
  bool Initialize() override { throw std::runtime_error("no bell"); }
};
class Troublemaker : public Module {
 public:
  int Stage() const override { return 2; }
  // Binds both failing services in the main context, which it reaches through the module
  // IInjectionRoot; a template that names this module therefore needs the InjectionRoot too.
  void StartModule() override {
    auto& context = *GameApplication::InstanceIfAny()->ModuleContainer().Get<IInjectionRoot>()->MainContext();
    context.Bind<IOrvoCoreInitializer>().To<RefusingInitializer>().ToSingleton().CrossContext();
    context.Bind<INotificationService>().To<ThrowingNotifications>().ToSingleton().CrossContext();
  }

  BOOST_DESCRIBE_CLASS(Troublemaker, (Module), (), (), ())
};
LUMO_CLASS(Troublemaker);

/// The program from its first scene on, where something is wrong with the machine or with a service. That has to be
/// there before, so each test starts it by itself.
class StartTroublesTest : public testing::Test {
 protected:
  // The player's folder has the same path in each test, so what an earlier one left there has to
  // go first.
  StartTroublesTest() {
    std::filesystem::remove_all(player);
    logBefore = Engine::Log::SetHandler(
        [this](Engine::LogLevel, std::string_view, std::string_view text) { lines.emplace_back(text); });
  }
  // These settings outlive the test, so they are put back. The log handler holds this object and
  // has to be replaced before lines is destroyed, which happens after this body.
  ~StartTroublesTest() override {
    Engine::Device::Facts().isDebugBuild = false;
    Engine::Folders::SetData("");
    Engine::Log::SetHandler(logBefore);
  }

  /// Gives the opened scene, or how the program has ended.
  std::string Start() {
    Engine::GameLoop loop({.window = false, .data = player});
    // Each card is answered at once with 0, so that a start that asks something can go on without
    // a player.
    Engine::Phone::Get().cardView = [this](const Engine::PhoneCard& card, const std::function<void(int)>& then) {
      told.push_back(card.text);
      then(0);
    };
    auto& world = loop.GetWorld();
    world.scenes.Load("Startup");
    // The cover, too, needs a moment to open.
    for (int frame = 0, opened = 0; frame < 600 && !world.HasQuit(); ++frame) {
      loop.Step();
      opened += world.scenes.Active().name == "CoverPage";
      if (opened == 10) return "CoverPage";
    }
    return fmt::format("{} {}", world.HasQuit() ? "ended with" : "still waits", loop.exitCode);
  }

  const std::string player = Engine::Folders::Temporary() + "/player";
  std::vector<std::string> lines, told;
  Engine::Log::Handler logBefore;
};

TEST_F(StartTroublesTest, ASecondGameSaysSoAndTouchesNothing) {
  // Stands for the game that runs already; it is held until the test ends, so the whole of Start()
  // meets it.
  Engine::FolderLock first(player);
  EXPECT_EQ(Start(), "ended with 1");
  EXPECT_THAT(told, Contains(HasSubstr("already open")));
  EXPECT_TRUE(Engine::Files::List(player).empty());
}

TEST_F(StartTroublesTest, WhereNothingCanBeKeptThePlayerIsTold) {
  // A file now bears the name that the folder should have, so the folder can't be made.
  Engine::Files::Write(player + "/saved", "no folder");
  EXPECT_EQ(Start(), "ended with 1");
  EXPECT_THAT(told, Contains(HasSubstr("can't be kept")));
}

TEST_F(StartTroublesTest, AlsoWhereOnlyOneFolderIsLocked) {
  const std::string folder = player + "/saved/DB";
  Engine::Files::MakeFolder(folder);
  // 0500 lets the owner read and enter the folder but not write in it. Unlike in the test before,
  // the game still gets to its cover, and one message has to do for both locked folders.
  chmod(folder.c_str(), 0500);
  Engine::Files::MakeFolder(player + "/temporary");
  chmod((player + "/temporary").c_str(), 0500);
  const int code = InProcess([this] {
    ObeyLocks();
    return Start() == "CoverPage" && told.size() == 1 && told[0].find("can't be kept") != std::string::npos;
  });
  // Without the right to write, entries in this folder couldn't be deleted later.
  chmod(folder.c_str(), 0700);
  EXPECT_EQ(code, 0);
}

TEST_F(StartTroublesTest, PreferencesThatCantBeReadOrSavedKeepNobodyWaiting) {
  for (const char* folder : {"preferences.json", "preferences.json.new"}) {
    // A folder in the place of a file can be neither read nor overwritten as one. The first stays
    // for the second round, which thus has both.
    Engine::Files::MakeFolder(player + "/saved/" + folder);
    EXPECT_EQ(Start(), "CoverPage") << folder;
  }
}

TEST_F(StartTroublesTest, WithoutItsClothesOrItsFirstSceneTheGameSaysSoAndEnds) {
  const std::string own = Engine::Folders::Temporary() + "/own";
  for (const char* file :
       {"/asset_config/config_asset_global.json", "/scenes/CoverPage.json", "/templates/Scene.json"}) {
    SCOPED_TRACE(file);
    told.clear();
    Engine::Files::Write(own + file, "damaged");
    // Mounted over the game's content, so the damaged file is the one that is found. Unmounting
    // and deleting it below leaves one damaged file for each round.
    Engine::ContentFiles::Mount(own, "", true);
    EXPECT_EQ(Start(), "ended with 1");
    EXPECT_THAT(told, testing::ElementsAre(HasSubstr("Install Lumo again")));
    Engine::ContentFiles::Unmount(own);
    Engine::Files::Delete(own);
  }
}

TEST_F(StartTroublesTest, NeitherDoServicesThatRefuseOrThrow) {
  const std::string own = Engine::Folders::Temporary() + "/own";
  // Puts the Troublemaker among the application's modules, so that its bindings are made during
  // the start itself.
  Engine::Files::Write(own + "/templates/LocalFramework/Quarvel_Application.json", R"({
      "GameApplication": {}, "ModalityManager": {}, "GeneralDialogService": {}, "ObjectPool": {},
      "GameDbInitializer": {}, "InjectionRoot": {}, "Troublemaker": {}})");
  Engine::ContentFiles::Mount(own, "", true);
  EXPECT_EQ(Start(), "CoverPage");
  Engine::ContentFiles::Unmount(own);
  EXPECT_THAT(lines, Contains(HasSubstr("not today")));
  EXPECT_THAT(lines, Contains(HasSubstr("no bell")));
}

}  // namespace Quarvel
