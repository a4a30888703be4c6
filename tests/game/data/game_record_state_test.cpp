/*
 * Checks, on rows of the fixture's database, that a change made through the record model keeps the
 * rest of the row, and which changes mark the row for upload.
 */
#include "game/data/game_record_state_model.h"

#include "tests/framework/data/models/model_fixture.h"

namespace Game {
namespace {

using GameRecordStateTest = Quarvel::ModelFixture;

// Only gameFlowStep changes, from 2 to 3. Whatever stands before and after it must come back in
// the same order, the quoted JSON in SaveStr included.
TEST_F(GameRecordStateTest, KeepsAllThatAPlayersRowHolds) {
  const std::string before =
      R"({"appVersion":"1.2.3","totalTime":1,"totalSessionNum":2,"totalPurchaseNum":3,"firstRateUsByDance":true,)"
      R"("finishedPhotoGestureTips":"pinch","firstMainEndRateUsUsed":true,"dailyTime":"2020-02-29T23:59:58.0000000Z",)"
      R"("firstMsgShowed":true,"firstMsgTwoNextShowed":true,"dailyInvitationShoed":false,"firstEnterScenes":"Map",)"
      R"("characterRecordData":"Lumo","isGodOrReset":4,"SaveStr":"{\"Daily_Progress\": 2}","durationTime":5,)"
      R"("scene_entry_count":6,"homeGiftOpened":7,"homeGiftUsed":8,"homeGiftRemoved":9,)"
      R"("dressupAchievementsList":["a"],"makeupAchievementsList":["b"],"danceMovesAchievementsList":[10],)"
      R"("nailAchievementsList":["c"],"leagueAchievementsList":["d"],"permissionRequestFlag":11,"ddnaFinishStep":[4,5],)"
      R"("sceneEntryTimes":{"Map":12},"isIntroFinished":true,"isFTUEFinished":false,"gameFlowStep":)";
  const std::string after = R"(,"isRegisterNotifications":true,"isGameShowedRateUs":true)";
  // The closing brace belongs to the stored row alone, since the comparison below is with a
  // beginning that may go on.
  db.UpdateState("GameRecordState", before + "2" + after + "}");
  Make<GameRecordStateModel>().SetGameFlowStep(3);
  // Newer fields follow.
  EXPECT_THAT(Engine::ToJson(*db.LoadState<GameRecordData>()), testing::StartsWith(before + "3" + after));
}

TEST_F(GameRecordStateTest, WhoOnlyLooksAroundSendsNothing) {
  auto& record = Make<GameRecordStateModel>();
  record.AddOneSceneEnter("Map");
  // This changes the model's own list in place; the call that follows stores it.
  record.DDNAFlowStep().push_back(4);
  record.SaveDDNAFlowStep();
  const auto saved = db.LoadState<GameRecordData>();
  EXPECT_EQ(saved->sceneEntryTimes["Map"], 1);
  EXPECT_EQ(saved->ddnaFinishStep, std::vector{4});
  EXPECT_TRUE(db.GetOutdatedData().playerData.empty()) << "the row goes up whole, over what her other phone has played";
  // A real step in the game is what marks the row as outdated.
  record.SetGameFlowStep(1);
  EXPECT_TRUE(db.GetOutdatedData().playerData.contains("GameRecordState"));
}

}  // namespace
}  // namespace Game
