/*
 * Pins down how the model of the player's character is saved and read back. The tests build the
 * model on the fixture's database, change it through its own calls and compare the stored text or
 * the current values. Choosing a character and setting a name affect each other, so the order of
 * the two calls matters.
 */
#include "game/roles/look/game_role_state_model.h"

#include "tests/framework/data/models/model_fixture.h"

namespace Game {
namespace {

using GameRoleStateTest = Quarvel::ModelFixture;

TEST_F(GameRoleStateTest, IsSavedUnderTheNamesThatPlayersHave) {
  auto& roles = Make<GameRoleStateModel>();
  EXPECT_EQ(roles.curRoleInfos().name, "Lumo");
  EXPECT_TRUE(roles.ChooseRole(GameRoleID::Lily));
  EXPECT_FALSE(roles.IsNameSet());
  EXPECT_TRUE(roles.SetName("Mathilda"));
  EXPECT_TRUE(roles.UpdateRoleData("country", "br"));
  EXPECT_EQ(
      Engine::ToJson(*db.LoadState<GameRoleStateData>()),
      R"({"curGameRoleId":2,"curRoleId":"Lumo","curGameRoleIndex":2,)"
      R"("roleDB":[{"roleID":0,"name":"Mathilda","eyeball":11,"eyebrow":7,"skincolor":2,"facesize":1,"eyesize":0,)"
      R"("nosesie":2,"mouthsize":4,"headsize":0,"hairColorIndex":20}],)"
      R"("roleBaiscDB":[{"roleID":0,"name":"Lumo","eyeball":1,"eyebrow":1,"skincolor":0,"facesize":1,"eyesize":0,)"
      R"("nosesie":2,"mouthsize":4,"headsize":0,"hairColorIndex":1},)"
      R"({"roleID":1,"name":"Ava","eyeball":2,"eyebrow":8,"skincolor":1,"facesize":1,"eyesize":5,)"
      R"("nosesie":0,"mouthsize":2,"headsize":2,"hairColorIndex":21},)"
      R"({"roleID":2,"name":"Bella","eyeball":11,"eyebrow":7,"skincolor":2,"facesize":2,"eyesize":5,)"
      R"("nosesie":0,"mouthsize":2,"headsize":2,"hairColorIndex":20},)"
      R"({"roleID":3,"name":"Rose","eyeball":7,"eyebrow":9,"skincolor":3,"facesize":0,"eyesize":2,)"
      R"("nosesie":5,"mouthsize":5,"headsize":3,"hairColorIndex":2}],)"
      R"("selectRoleDB":{"roleID":0,"name":"Lumo","eyeball":11,"eyebrow":7,"skincolor":2,"facesize":2,"eyesize":5,)"
      R"("nosesie":0,"mouthsize":2,"headsize":0,"hairColorIndex":-1},)"
      R"("roleDataDic":{"country":"br"},"roleNameSeted":true})");
}

TEST_F(GameRoleStateTest, AnotherCharacterHasHerOwnNameUntilThePlayerGivesHerOne) {
  auto& roles = Make<GameRoleStateModel>();
  roles.SetName("Mathilda");
  // Here the name comes first, and choosing another character drops it. The test above names her
  // after choosing, and the name stays.
  roles.ChooseRole(GameRoleID::Lily);
  EXPECT_EQ(roles.curRoleInfos().name, "Lily");
  EXPECT_FALSE(roles.IsNameSet());
}

TEST_F(GameRoleStateTest, SavedCharactersWinOverThoseOfToday) {
  // Must be stored before the model is made, which reads it then. It holds Rose alone, so Lily
  // keeps her built-in skin 2, while Rose gets 1 in place of the built-in 3.
  db.UpdateState("GameRoleState", R"({"roleBaiscDB":[{"roleID":3,"name":"Rosa","skincolor":1}]})");
  auto& roles = Make<GameRoleStateModel>();
  EXPECT_EQ(roles.roleBasicInfos(GameRoleID::Rose).name, "Rosa");
  EXPECT_EQ(roles.roleBasicInfos(GameRoleID::Lily).skincolor, 2);
  roles.ChooseRole(GameRoleID::Rose);
  EXPECT_EQ(roles.curRoleInfos().skincolor, 1);
}

}  // namespace
}  // namespace Game
