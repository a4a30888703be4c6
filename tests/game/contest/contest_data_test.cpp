/*
 * Tests what the contest keeps between runs and which poses its characters take.
 * ContestDataTest::Restart makes a new record model and a new ContestData, whose Init reads the
 * save back; OnSave must have run first for changes to survive. Broken text is set aside under a
 * second key. The pose test needs no fixture but changes the static gamePhase.
 */
#include "game/contest/contest_data.h"

#include <gmock/gmock.h>

#include "game/contest/contest_animation_data.h"
#include "game/data/game_record_state_model.h"
#include "tests/game/social/social_fixture.h"

namespace Game {
namespace {

class ContestDataTest : public GLD::SocialFixture {
 protected:
  ContestDataTest() { Restart(); }

  void Restart() {
    context.Unbind<GameRecordStateModel>();
    context.Bind<GameRecordStateModel>().ToSingleton();
    contest = context.Make<ContestData>();
    contest->Init();
  }

  GameRecordStateModel& Record() { return *context.Get<GameRecordStateModel>(); }

  std::shared_ptr<ContestData> contest;
};

TEST_F(ContestDataTest, KeepsWhatItWillNeedAgain) {
  auto& fresh = contest->contestSaveData;
  EXPECT_EQ(fresh.normalStageID, ContestStageID::DiyStudio_2);
  EXPECT_EQ(fresh.vipStageID, ContestStageID::DiyStudio_3);
  EXPECT_EQ(fresh.VIPFilterType, -1);

  fresh.VIPStickerInfos = {{"icon_054", glm::vec3(-65.5f, 100, 0), glm::vec2(70), glm::vec3(0, 0, -45)}};
  contest->OnSave();
  Restart();
  ASSERT_EQ(contest->contestSaveData.VIPStickerInfos.size(), 1u);
  const auto& sticker = contest->contestSaveData.VIPStickerInfos[0];
  EXPECT_EQ(sticker.fileName, "icon_054");
  EXPECT_EQ(glm::vec3(sticker.postionStr), glm::vec3(-65.5f, 100, 0));
  EXPECT_EQ(glm::vec2(sticker.sizeStr), glm::vec2(70));
  EXPECT_EQ(glm::vec3(sticker.rotationStr), glm::vec3(0, 0, -45));
}

TEST_F(ContestDataTest, ReadsWhatOthersHaveWritten) {
  // Positions, sizes and angles are texts of JSON inside the JSON, which is why their quotes are
  // escaped. A size has no z.
  Record().SetData(ContestData::KEY_CONTEST_STAGE_SAVE_INFO,
                   std::string(R"({"vipStageID":11,"VIPStickerInfos":[{"fileName":"icon_007",)"
                               R"("postionStr":"{\"x\":1.5,\"y\":-2,\"z\":0}","sizeStr":"{\"x\":50,\"y\":60}",)"
                               R"("rotationStr":"{\"x\":0,\"y\":0,\"z\":30}"}]})"));
  Restart();
  ASSERT_EQ(contest->contestSaveData.VIPStickerInfos.size(), 1u);
  EXPECT_EQ(glm::vec2(contest->contestSaveData.VIPStickerInfos[0].sizeStr), glm::vec2(50, 60));
  EXPECT_EQ(contest->contestSaveData.VIPFilterType, -1) << "what isn't there is as in a new one";
}

TEST_F(ContestDataTest, PutsABrokenRecordAsideAndBeginsAnew) {
  Record().SetData(ContestData::KEY_CONTEST_STAGE_SAVE_INFO, std::string("{\"VIPStickerInfos\":["));
  Restart();
  // The broken record is worth one line in the log, and its text is kept word for word under the
  // other key.
  EXPECT_EQ(log.Take().size(), 1u);
  EXPECT_EQ(contest->contestSaveData.vipStageID, ContestStageID::DiyStudio_3);
  EXPECT_EQ(Record().Bag().GetString("KEY_CONTEST_STAGE_SAVE_INFO_BROKEN"), "{\"VIPStickerInfos\":[");
  // A second start must come up with the defaults too, with the broken text already put aside.
  Restart();
  EXPECT_EQ(contest->contestSaveData.vipStageID, ContestStageID::DiyStudio_3);
}

TEST(ContestAnimationDataTest, PosesAsTheStageAsks) {
  using Phase = ContestAnimationData::GameAnimationPhase;
  const std::set<std::string> phone{"selfies_pose01", "selfies_pose02", "selfies_pose03"};
  const std::set<std::string> plain{"trendy_pose01", "trendy_pose02", "trendy_pose03", "basic_pose01",
                                    "basic_pose02",  "basic_pose03",  "basic_pose04",  "basic_pose05"};
  std::set<std::string> all = phone;
  all.insert(plain.begin(), plain.end());

  for (const auto& [phase, poses] : {std::pair{Phase::Phone, phone}, {Phase::NoPhone, plain}, {Phase::Normal, all}}) {
    ContestAnimationData::gamePhase = phase;
    ContestAnimationData moves(ContestAnimationData::AnimationType::Game);
    EXPECT_EQ(moves.GetNextAnimData()->AnimName, "standby02_short");
    std::set<std::string> seen;
    // Normal has the most poses, 3 + 8 = 11, and 300 random draws all but surely show each one.
    // The sets must match exactly, so standby02_short may not come back among them.
    for (int i = 0; i < 300; ++i) seen.insert(moves.GetNextAnimData()->AnimName);
    EXPECT_EQ(seen, poses);
    // isFinish sends her back to the standby pose on the next call.
    moves.isFinish = true;
    EXPECT_EQ(moves.GetNextAnimData()->AnimName, "standby02_short");
  }
  // gamePhase is static and would otherwise carry the loop's last phase into the lines below and
  // into later tests.
  ContestAnimationData::gamePhase = Phase::Normal;

  EXPECT_EQ(ContestAnimationData(ContestAnimationData::AnimationType::ReadyUI).GetNextAnimData()->AnimName,
            "standby02");
  const auto other = ContestAnimationData(ContestAnimationData::AnimationType::NPC).GetNextAnimData();
  EXPECT_TRUE(plain.contains(other->AnimName));
  EXPECT_FLOAT_EQ(other->normalizedTime, 0.45f);
  // The index counts from 0, so pose03 is 2; a pose without a phone gives -1.
  EXPECT_EQ(ContestAnimationData::GetPhoneIndex("selfies_pose03"), 2);
  EXPECT_EQ(ContestAnimationData::GetPhoneIndex("basic_pose03"), -1);
}

}  // namespace
}  // namespace Game
