/*
 * Compares the game's analytics events, as text, with what the phone's plugin should get. The
 * fixture replaces the plugin's logEvent with a recorder that appends each event to told, and Take
 * returns that text and empties it, so a test can take once before an act to drop older events and
 * once after it to see the new ones. Some tests call the event types directly, others play through
 * the workshop, the styling rooms and a contest. Two more hold the names and numbers of scenes and
 * steps to fixed lists.
 */
#include "game/analytics/game_ddna.h"

#include <gmock/gmock.h>

#include "engine/ui/layout.h"
#include "framework/publishing/analytics/analytics_events.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "game/analytics/flow_steps.h"
#include "game/orders/diy_request_signals.h"
#include "game/workshop/diy_scene_manager.h"
#include "tests/game/game_fixture.h"

namespace Game::DDNA {
namespace {

using enum GameDDNAStepType;
using RezeZedi::LumoRoot;

class GameDDNATest : public GameFixture {
 protected:
  GameDDNATest() : GameFixture(LumoSceneID::CoverPage) {
    // The handler holds its own share of the text, which therefore stays valid even if the handler
    // outlives the fixture.
    Quarvel::QVPlugins::QVPCore::GetServiceJavaObject("getAnalytics")->methods["logEvent"] =
        [told = told](Engine::NativeArguments given) {
          // The usual target is left out, so most rows below start with the event's name, while
          // ad_show is preceded by its target, 1.
          if (given[0].Long() != Quarvel::Analytics::ANALYTICS_TARGET_DELTA_DNA)
            *told += fmt::format("{} ", given[0].Long());
          *told += given[1].Text() + given[2].Text();
          return Engine::NativeValue();
        };
  }
  std::string Take() { return std::exchange(*told, ""); }

 private:
  /// "name{parameters}" of every event, as the phone heard it, after its target when that is another than usual.
  const std::shared_ptr<std::string> told = std::make_shared<std::string>();
};

TEST_F(GameDDNATest, EveryEventLeavesWithItsNameAndParameters) {
  const std::string wishes =
      R"("isTutorial": false, "missionID": "7", "missionName": "7", "firstObjective": "a", "secondObjective": "b", "thirdObjective": "NULL", )";
  const auto enter = [](const char* how) { GameDDNASceneDataBase::EnterInfo(how, false); };
  struct Row {
    std::function<void()> act;
    std::string told;
  };
  const Row rows[] = {
      {[&] {
         // The entered event carries the later of the two, SceneComplete; the exit rows after it
         // tell FromMapBubble as entryType and SceneComplete as exitType.
         enter("FromMapBubble");
         enter("SceneComplete");
         GameDDNASceneEnterData::LunchDDNA(LumoSceneID::DIY, DIY::DIYSceneType::Bottom);
       },
       R"(sceneEntered{"entryType": "SceneComplete", "incentive": 0, "sceneID": 1, "sceneName": "DiyBottom", "sceneStatus": "unlocked"})"},
      {[] {
         // The four numbers are steps done and in all, then the same for RV steps. The next row
         // gives none, and its event lacks those four fields.
         GameDDNASceneExitData::LunchDDNA("DIY_Cut", {4, 7, 1, 3});
       },
       R"(sceneExit{"entryType": "FromMapBubble", "exitType": "SceneComplete", "incentive": 0, "location": "DIY_Cut", "sceneID": 1, "sceneName": "DiyBottom", "completedSteps": 4, "totalSteps": 7, "completedRVSteps": 1, "totalRVSteps": 3, "sceneStatus": "unlocked"})"},
      {[] { GameDDNASceneExitData::LunchDDNA("Map"); },
       R"(sceneExit{"entryType": "FromMapBubble", "exitType": "SceneComplete", "incentive": 0, "location": "Map", "sceneID": 1, "sceneName": "DiyBottom", "sceneStatus": "unlocked"})"},
      {[] {
         // The failed mission in the next row relies on this start: it is given only b as done,
         // and takes a and b as objectives from here.
         GameDDNAMissionStartData::LunchDDNA(7, {"a", "b"});
       },
       "missionStarted{" + wishes + R"("totalObjectives": 2})"},
      {[] { GameDDNAMissionEndData::LunchDDNAFactory(true, 7, {"b"}); },
       "missionFailed{" + wishes +
           R"("firstObjectiveCompleted": 0, "secondObjectiveCompleted": 1, "thirdObjectiveCompleted": 0, "totalObjectives": 2, "totalObjectivesCompleted": 1})"},
      {[] { GameDDNARVShow::LunchDDNA("lips"); }, R"(rvImpression{"location": "lips"})"},
      {[] { GameDDNARVWatch::LunchDDNA("lips"); },
       R"(rvWatched{"location": "lips", "rvOrigin": "DiyBottom", "sourceItem": "DiyBottom_lips", "softCurrencyBalance": 0})"},
      {[] {
         using Quarvel::Analytics::AnalyticsEvents;
         LumoRoot::GetInstance<AnalyticsEvents>()->ReportGenericEvent(AnalyticsEvents::adShow);
       },
       R"(1 ad_show{"game_time": 0})"},
  };
  // Events from the fixture's start would otherwise show up in the first row.
  Take();
  for (const auto& row : rows) {
    row.act();
    EXPECT_EQ(Take(), row.told);
  }
  // The outcome depends on both arguments: unfinished is abandoned, finished with a and b is
  // completed, and finished with b alone, as in the rows above, is failed. The number used only
  // labels a failed check.
  for (const auto& [finished, used, name] : {std::tuple(false, 2, "missionAbandoned"), {true, 2, "missionCompleted"}}) {
    GameDDNAMissionStartData::LunchDDNA(7, {"a", "b"});
    Take();
    GameDDNAMissionEndData::LunchDDNAFactory(finished, 7, {"a", "b"});
    EXPECT_TRUE(Take().starts_with(name)) << used;
  }
}

TEST_F(GameDDNATest, TheWorkshopTellsWhatWasFinishedAndUsed) {
  using namespace DIY::Request;
  auto orders = LumoRoot::GetInstance<DIYRequestData>();
  DIYRequestContentData order;
  // Both get 7, so the order being added is the one in progress when the workshop opens.
  orders->ProcessingContentId = order.Id = 7;
  order.FollowerId = "follower_01";
  order.StepDatas = {{DIY::DIYStepType::Pattern, "repeat_pattern_dots", "", false},
                     {DIY::DIYStepType::Sticker, "sticker_004", "", false}};
  orders->AddContentData(order);
  Enter(LumoSceneID::DIY);
  EXPECT_THAT(Take(), testing::HasSubstr(R"(missionStarted{"isTutorial": false, "missionID": "7")"));

  auto* workshop = world.FindFirst<DIY::DIYSceneManager>();
  workshop->SwitchNextStep();
  Wait(4);
  EXPECT_THAT(Take(), testing::HasSubstr("Shirt_design_end"));
  // Back again: nothing has been cut.
  workshop->SwitchPrevStep();
  Wait(4);
  EXPECT_EQ(Take(), "");

  // Only the sticker, the second objective, is used, so leaving for the map ends the mission with
  // 0, 1 and 0, one of two done.
  LumoRoot::GetInstance<DIYRequestUseContentStepSignal>()->Dispatch(DIY::DIYStepType::Sticker, "sticker_004");
  Enter(LumoSceneID::Map);
  EXPECT_THAT(
      Take(),
      testing::HasSubstr(
          R"("firstObjectiveCompleted": 0, "secondObjectiveCompleted": 1, "thirdObjectiveCompleted": 0, "totalObjectives": 2, "totalObjectivesCompleted": 1)"));
}

TEST_F(GameDDNATest, StylingRoomsTellOnlyWhatSheChose) {
  Enter(LumoSceneID::Map);
  // Worn before the room is entered, so it is no choice made there. The acts below choose shoes, a
  // dress and a hat, which make the 3 completed steps.
  Lumo().Dress()->AddDressItem({"dress_002_001"});
  record->SetIsFTUEFinished(false);
  record->SetGameFlowStep(2);
  Enter(LumoSceneID::DressupDesigner);
  // Takes before each act, so only what the last act told is returned.
  const auto told = [this](std::initializer_list<const char*> acts) {
    for (const char* act : acts) {
      Take();
      Play(act);
      Wait(1);
    }
    return Take();
  };
  EXPECT_THAT(told({"tap shoes", "tap shoes_002_001", "tap dress", "tap dress_007_001", "tap accessories",
                    "tap hat_sun", "tap Common_Complete"}),
              testing::HasSubstr(R"("completedSteps": 3, "totalSteps": 6, "completedRVSteps": 2, "totalRVSteps": 2)"));
  Arrive();
  Enter(LumoSceneID::Makeup);
  EXPECT_THAT(told({"carry Eyeshadow_2 900,300", "carry 900,300 880,290 790,290", "drop", "tap Lipstick",
                    "carry Lipstick_3 900,500", "carry 900,500 800,470 700,470", "drop", "tap Painting",
                    "carry Painting_2 900,300", "carry 900,300 860,390", "drop", "tap Common_Complete"}),
              testing::HasSubstr(R"("completedSteps": 3, "totalSteps": 7, "completedRVSteps": 1, "totalRVSteps": 3)"));
}

/// By these the player's record counts how often she came.
TEST_F(GameDDNATest, EverySceneKeepsItsName) {
  // The ids are written as numbers, so that giving a scene another number in the enum fails here
  // as well.
  for (const auto& [id, name] : {std::pair(1, "Cover"),
                                 {2, "Map"},
                                 {3, "Makeup"},
                                 {6, "HairSalon"},
                                 {7, "Contest"},
                                 {14, "Dressup"},
                                 {31, "Intro"},
                                 {32, "Video"}})
    EXPECT_EQ(DDNADefine::DDNASceneName(static_cast<LumoSceneID>(id)), name);
  for (const auto& [garment, name] : {std::pair(1, "DiyTop"), {2, "DiyBottom"}, {3, "DiyDress"}})
    EXPECT_EQ(DDNADefine::DDNASceneName(LumoSceneID::DIY, static_cast<DIY::DIYSceneType>(garment)), name);
}

/// They are compared with those of earlier versions: a step never gets another number or name.
TEST_F(GameDDNATest, EveryStepKeepsItsNumberNameAndKind) {
  std::string steps;
  // Each known step becomes its number, a question mark if optional or a dot if not, and its name.
  // Numbers without a step are passed over, as 0, 48, 49 and 63 are.
  for (int id = 0; id <= 63; ++id)
    if (const auto* step = FlowStep(static_cast<GameDDNAStepType>(id)))
      steps += fmt::format("{}{}{} ", id, step->isOptional ? "?" : ".", step->name);
  EXPECT_EQ(
      steps,
      "1.Age_gate_open 2?Age_gate_completed 3?Age_gate_skip 4.Start_button 5.Intro_start 6.Intro_end "
      "7.Shirt_scene_select 8.Shirt_design_end 9.Shirt_cut_end 10.Shirt_pattern_start 11?Shirt_import_tap "
      "12?SystemAccess_request 13?Use_imported_image 14.Shirt_pattern_end 15.Shirt_patch_start "
      "16?Rainbow_patch_complete 17?Rainbow_patch_manipulated 18.Shirt_patch_end 19?Video_close 20.Video_post "
      "21.DU_scene_select 22?DU_newdesign_select 23.DU_end 24.Selfie_scene_select 25?Selfie_solo_select "
      "26?Selfie_social_select 27?Selfie_contest_select 28.Selfie_ready_tap 29?Selfie_ready_close 30.Selfie_snap_1 "
      "31.Selfie_snap_2 32.Selfie_snap_3 33.Selfie_photo_select 34.Selfie_photo_end 35?Selfie_filter_select "
      "36.Selfie_filter_end 37?Selfie_sticker_select 38?Selfie_download_tap 39.Selfie_sticker_end 40.Vote_choose_1 "
      "41?Vote_choose_2 42?Vote_choose_3 43?Vote_choose_4 44?Vote_choose_5 45?vote_skip 46.Ranking_close "
      "47?Ranking_edit_profile 50.Mission_popup_open 51?Mission_popup_close 52.Mission_start "
      "53?Skirt_pinkstripe_select 54.Skirt_cut_end 55?Skirt_fabric_select 56.Skirt_fabric_end 57.Skirt_patch_start "
      "58?Skirt_ILoveDIY_select 59?Skirt_patch_request_tap 60.Skirt_patch_end 61.Notification_request "
      "62.Rate_popup_select ");
}

TEST_F(GameDDNATest, AStepIsToldOnceAndNeverLate) {
  // Starts from an empty record, since a step that is in it isn't told again.
  record->DDNAFlowStep().clear();
  Take();
  GameDDNAFlowStepData::LunchDDNA(Age_gate_completed, "ok button");
  EXPECT_EQ(
      Take(),
      R"(tutorialStepCompleted{"stepType": "optional", "tutorialStepiD": 2, "tutorialStepName": "Age_gate_completed", "tutorialStepClick": "ok button"})");
  GameDDNAFlowStepData::LunchDDNA(Start_button);
  EXPECT_EQ(
      Take(),
      R"(tutorialStepCompleted{"stepType": "mandatory", "tutorialStepiD": 4, "tutorialStepName": "Start_button"})");
  // Telling 2, an optional step, adds just 2. Telling 4, a mandatory one, adds 4 and then the
  // lower numbers not there yet: 0, 1 and 3.
  EXPECT_EQ(record->DDNAFlowStep(), (std::vector<int>{2, 4, 0, 1, 3}));
  // Age_gate_skip was never told, but Start_button closed it as number 3, so it comes too late
  // now.
  for (const auto step : {None, Age_gate_skip, Start_button, Age_gate_completed}) GameDDNAFlowStepData::LunchDDNA(step);
  EXPECT_EQ(Take(), "");
}

TEST_F(GameDDNATest, AContestHasSevenSteps) {
  Enter(LumoSceneID::Contest);
  Play("tap Free\nwait 2\ntap btnBounsReady\nwait 4");
  for (int photo = 0; photo < 3; ++photo) Play("tap TakePhoto\nwait 1");
  Play(R"(wait object Title
tap Big2
tap btnSelectPhotoNext
wait 1
tap btnFilterNext
wait 1
tap btnStickerNext
wait object btnVoteLeft
wait 1
tap btnVoteLeft
wait object btnVoteAside
wait 0.5
tap btnVoteAside
wait object RankPopup
wait 2)");
  // Drops the contest's events so far, so that the checks see only what closing the ranking tells.
  Take();
  Play("double Popup_Close Popup_Close\nwait 1");
  const auto told = Take();
  EXPECT_THAT(told, testing::HasSubstr(R"("location": "Content_Step007")"));
  EXPECT_THAT(told, testing::HasSubstr(R"("completedSteps": 7)"));
  // First and last find agree when the word is there no more than once, so the second tap adds no
  // second exit.
  EXPECT_EQ(told.find("sceneExit"), told.rfind("sceneExit"));
  Arrive();
}

}  // namespace
}  // namespace Game::DDNA
