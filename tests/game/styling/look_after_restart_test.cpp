/*
 * Closes the game in the middle of a test and boots it again on the same saved files. Scripts
 * paint her face and hair through the real rooms, and the pixels are copied before a restart and
 * compared exactly after it. Start can be called as often as needed, while the player is begun
 * once, in the constructor.
 */
#include <gmock/gmock.h>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/drive.h"
#include "framework/events/application_signals.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/look/shaping_role_data.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "tests/engine/world_fixture.h"
#include "tests/framework/player.h"

namespace Game {
namespace {

using RezeZedi::LumoRoot;
using Pixels = std::vector<glm::u8vec4>;

/// Somebody who closes the game and opens it again, which no fixture can.
class LookAfterRestartTest : public testing::Test {
 protected:
  LookAfterRestartTest() {
    BeginPlayer(knowsHerWay);
    Start();
  }
  void Start() {
    // Everything fetched from the old loop goes with it, so tests hold copies of pixels across a
    // start and look up objects again.
    loop.reset();
    loop.emplace(Engine::LoopOptions{.window = false});
    loop->GetWorld().scenes.Load("Boot");
    Play("wait 6");
    Enter(LumoSceneID::Map);
  }
  void Play(const std::string& script) {
    // The assertion ends just this helper when a script fails. The test itself runs on and may
    // fail again further down.
    Engine::Drive drive(*loop, script);
    ASSERT_TRUE(drive.Run()) << drive.Problem();
  }
  void Enter(LumoSceneID scene) {
    RezeZedi::LumoMainController::EnterScene(scene);
    Play("wait 4");
  }
  void MakeUp() {
    Enter(LumoSceneID::Makeup);
    Play("drag Eyeshadow_2 900,300 650,280 650,280 640,290 600,270\nwait 1\ntap Lipstick\nwait 1\n"
         "drag Lipstick_2 900,400 740,475 720,480\nwait 1");
    // Leaving the room is part of the job, since callers read and compare the look she has outside
    // it.
    Enter(LumoSceneID::Map);
  }
  void PaintStrands() {
    Enter(LumoSceneID::Hairsalon);
    Play("tap Skip\nwait 1.5\ntap HairColor\nwait 1.5\ntap colour_17\ndrag 600,200 620,300\nwait 0.5");
    Enter(LumoSceneID::Map);
  }

  static RezeZedi::LumoRoleEntity& Lumo() { return *LumoRoot::GetInstance<RezeZedi::LumoRoleControl>()->CurRole; }
  /// All that is painted on.
  static std::vector<Pixels> Face() {
    // Copies the pixels of each picture, so the result outlives the role and the loop.
    std::vector<Pixels> face;
    for (auto& picture : ShapingRoleData::FaceOf(Lumo())) face.push_back(picture->Pixels());
    return face;
  }
  static Pixels Hair() {
    return Lumo().Dress()->GetDressItemsByCategory("hair")[0]->ItemRenderers[0]->OwnMaterial().MainTexture()->Pixels();
  }

  // Declared before the loop and so destroyed after it, which lets it hear whatever the loop logs
  // from its start to its end.
  LogWatch log;
  std::optional<Engine::GameLoop> loop;
};

TEST_F(LookAfterRestartTest, MakeupAndStrandsAreHersUntilSheTakesThemOff) {
  const auto bare = Face();
  const auto grown = Hair();
  MakeUp();
  PaintStrands();
  const auto painted = Face();
  const auto strands = Hair();
  ASSERT_NE(painted, bare);
  ASSERT_NE(strands, grown);
  // Another haircut and back again. The strands belong to girl_hair_000 and have to return with
  // it.
  for (auto& haircut : {"girl_hair_001", "girl_hair_000"}) Lumo().Dress()->AddDressItem({haircut});
  EXPECT_EQ(Hair(), strands) << "she only tried another haircut on";
  Start();
  EXPECT_EQ(Face(), painted);
  EXPECT_EQ(Hair(), strands);

  // Each girl has her own.
  const auto choose = [](GameRoleID who) { LumoRoot::GetInstance<ShapingRoleData>()->ChooseRole(Lumo(), who); };
  choose(GameRoleID::Ava);
  EXPECT_EQ(Face(), bare);
  // This restart happens while Ava is chosen. Her face must stay bare, and what was painted on
  // Lumo has to be kept for her meanwhile.
  Start();
  EXPECT_EQ(Face(), bare);
  choose(GameRoleID::Lumo);
  EXPECT_EQ(Face(), painted);
  EXPECT_EQ(Hair(), strands);

  // A dye chosen later wins, and the broom.
  const auto roles = LumoRoot::GetInstance<GameRoleStateModel>();
  // Storing a dye after the strands were painted makes them void, so the hair's texture after the
  // next start is the one from before.
  roles->curRoleInfos().hairColorIndex = 9;
  roles->SaveRoleInfos();
  Enter(LumoSceneID::Makeup);
  Play("tap MakeupUndo\nwait 0.5\ntap MakeupClear\nwait 0.5");
  Enter(LumoSceneID::Map);
  Start();
  EXPECT_EQ(Face(), bare);
  EXPECT_EQ(Hair(), grown);
}

TEST_F(LookAfterRestartTest, ClosedAtTheMirrorTheGameKeepsWhatSheHasOn) {
  const auto bare = Face();
  MakeUp();
  const auto painted = Face();
  // Signals a pause while she is still in the room. What is to outlast the restart must be stored
  // at that moment, for nobody leaves through a button.
  const auto actAndLeave = [this](const char* act) {
    Play(std::string(act) + "\nwait 1");
    LumoRoot::GetInstance<Quarvel::GamePausedSignal>()->Dispatch();
  };
  Enter(LumoSceneID::Makeup);
  actAndLeave("drag Eyeshadow_1 900,300 650,280 650,280 640,290 600,270");
  // She comes back, and has second thoughts.
  actAndLeave("tap MakeupUndo");
  // The first pause came with a new stroke on her, the second after it was undone. The later one
  // must win and leave the look from before this visit.
  Start();
  EXPECT_EQ(Face(), painted) << "nothing was done";
  Enter(LumoSceneID::Makeup);
  actAndLeave("tap MakeupUndo\nwait 0.5\ntap MakeupClear");
  Start();
  EXPECT_EQ(Face(), bare);
}

TEST_F(LookAfterRestartTest, ADamagedPictureLeavesHerClean) {
  // Both starts show the same bare face, so it is the log that tells a damaged picture from a
  // missing one.
  const auto bare = Face();
  MakeUp();
  const auto folder = Engine::Folders::Persistent() + "/looks/";
  for (auto& file : Engine::Files::List(folder))
    Engine::Files::Write(folder + file, Engine::Files::Read(folder + file)->substr(0, 200));
  // The first start sets it aside, the second one misses it.
  for (const char* said : {"cut short", "is gone"}) {
    Start();
    EXPECT_EQ(Face(), bare);
    EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr(said)));
  }
}

}  // namespace
}  // namespace Game
