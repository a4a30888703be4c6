/*
 * Fills the table of special clips and looks them up by their ID: a second clip for the same ID
 * doesn't replace the first, and an ID without a clip gives nothing.
 */
#include "game/town/map/role_scene_animation_data.h"

#include <gtest/gtest.h>

namespace Game::AnimatorState {
namespace {

TEST(RoleSceneAnimationDataTest, KnowsAClipForEachMoment) {
  RoleSceneAnimationData clips({{"standby"}}, {{"pose"}});
  clips.AddSpecialAnimData(DIYAnimID::DIY_Clap, {"clap"});
  clips.AddSpecialAnimData(DIYAnimID::DIY_Clap, {"clap louder"});
  clips.AddSpecialAnimData(DIYAnimID::DIY_Final, {"turn"});
  // Asserted, because the next line goes through the result.
  ASSERT_TRUE(clips.GetSpecialAnimData(DIYAnimID::DIY_Clap));
  EXPECT_EQ(clips.GetSpecialAnimData(DIYAnimID::DIY_Clap)->AnimName, "clap") << "the first one stays";
  EXPECT_EQ(clips.GetSpecialAnimData(DIYAnimID::DIY_Final)->AnimName, "turn");
  EXPECT_FALSE(clips.GetSpecialAnimData(DIYAnimID::DIY_Praise));
}

}  // namespace
}  // namespace Game::AnimatorState
