#include "game/analytics/game_ddna.h"

#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "game/data/game_record_state_model.h"
#include "tests/shell/loop_fixture.h"

namespace Game::DDNA {
namespace {

using enum GameDDNAStepType;

class GameDDNATest : public LoopFixture {
 protected:
  GameDDNATest() {
    world.scenes.Load("Boot");
    Wait(6);
    Quarvel::QVPlugins::QVPCore::GetServiceJavaObject("getAnalytics")->methods["logEvent"] =
        [told = told](Engine::NativeArguments given) {
          EXPECT_EQ(given[0].Long(), Quarvel::Analytics::ANALYTICS_TARGET_DELTA_DNA);
          *told += given[1].Text() + given[2].Text();
          return Engine::NativeValue();
        };
    log.Take();
  }
  std::string Take() { return std::exchange(*told, ""); }

 private:
  /// "name{parameters}" of every event, as the phone heard it.
  const std::shared_ptr<std::string> told = std::make_shared<std::string>();
};

TEST_F(GameDDNATest, EveryEventLeavesWithItsNameAndParameters) {
  const std::string wishes = R"("isTutorial": false, "missionID": "7", "missionName": "7", "firstObjective": "a", "secondObjective": "b", "thirdObjective": "NULL", )";
  const auto enter = [](const char* how) { GameDDNASceneDataBase::EnterInfo(how, false); };
  struct Row {
    std::function<void()> act;
    std::string told;
  };
  const Row rows[] = {
      {[&] {
         enter("FromMapBubble");
         enter("SceneComplete");
         GameDDNASceneEnterData::LunchDDNA(LumoSceneID::DIY, DIY::DIYSceneType::Bottom);
       },
       R"(sceneEntered{"entryType": "SceneComplete", "incentive": 0, "sceneID": 1, "sceneName": "DiyBottom", "sceneStatus": "unlocked"})"},
      {[] { GameDDNASceneExitData::LunchDDNA("DIY_Cut", {4, 7, 1, 3}); },
       R"(sceneExit{"entryType": "FromMapBubble", "exitType": "SceneComplete", "incentive": 0, "location": "DIY_Cut", "sceneID": 1, "sceneName": "DiyBottom", "completedSteps": 4, "totalSteps": 7, "completedRVSteps": 1, "totalRVSteps": 3, "sceneStatus": "unlocked"})"},
      {[] { GameDDNASceneExitData::LunchDDNA("Map"); },
       R"(sceneExit{"entryType": "FromMapBubble", "exitType": "SceneComplete", "incentive": 0, "location": "Map", "sceneID": 1, "sceneName": "DiyBottom", "sceneStatus": "unlocked"})"},
      {[] { GameDDNAMissionStartData::LunchDDNA(7, {"a", "b"}); }, "missionStarted{" + wishes + R"("totalObjectives": 2})"},
      {[] { GameDDNAMissionEndData::LunchDDNAFactory(true, 7, {"b"}); },
       "missionFailed{" + wishes +
           R"("firstObjectiveCompleted": 0, "secondObjectiveCompleted": 1, "thirdObjectiveCompleted": 0, "totalObjectives": 2, "totalObjectivesCompleted": 1})"},
      {[] { GameDDNARVShow::LunchDDNA("lips"); }, R"(rvImpression{"location": "lips"})"},
      {[] { GameDDNARVWatch::LunchDDNA("lips"); },
       R"(rvWatched{"location": "lips", "rvOrigin": "DiyBottom", "sourceItem": "DiyBottom_lips", "softCurrencyBalance": 0})"},
  };
  Take();
  for (const auto& row : rows) {
    row.act();
    EXPECT_EQ(Take(), row.told);
  }
  for (const auto& [finished, used, name] : {std::tuple(false, 2, "missionAbandoned"), {true, 2, "missionCompleted"}}) {
    GameDDNAMissionStartData::LunchDDNA(7, {"a", "b"});
    Take();
    GameDDNAMissionEndData::LunchDDNAFactory(finished, 7, {"a", "b"});
    EXPECT_TRUE(Take().starts_with(name)) << used;
  }
}

TEST_F(GameDDNATest, AStepIsToldOnceAndNeverLate) {
  auto record = RezeZedi::LumoRoot::GetInstance<GameRecordStateModel>();
  record->DDNAFlowStep().clear();
  Take();
  GameDDNAFlowStepData::LunchDDNA(Age_gate_completed, "ok button");
  EXPECT_EQ(Take(), R"(tutorialStepCompleted{"stepType": "optional", "tutorialStepiD": 2, "tutorialStepName": "Age_gate_completed", "tutorialStepClick": "ok button"})");
  GameDDNAFlowStepData::LunchDDNA(Start_button);
  EXPECT_EQ(Take(), R"(tutorialStepCompleted{"stepType": "mandatory", "tutorialStepiD": 4, "tutorialStepName": "Start_button"})");
  EXPECT_EQ(record->DDNAFlowStep(), (std::vector<int>{2, 4, 0, 1, 3}));
  for (const auto step : {None, Age_gate_skip, Start_button, Age_gate_completed}) GameDDNAFlowStepData::LunchDDNA(step);
  EXPECT_EQ(Take(), "");
}

}  // namespace
}  // namespace Game::DDNA
