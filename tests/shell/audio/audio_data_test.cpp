/*
 * Checks that asking for the clip name of a sound yields an empty string both when it was
 * registered without clips and when it was never registered.
 */
#include <gtest/gtest.h>

#include "shell/audio/lumo_audio_data.h"

namespace {

struct Sounds : RezeZedi::LumoAudioBaseData {
  Sounds() {
    AddAudioData(Game::LumoAudioID::Box_Open, {"creak"});
    AddAudioData(Game::LumoAudioID::Fireworks, {});
  }
};

TEST(AudioDataTest, ASoundWithoutClipsIsSilent) {
  const Sounds sounds;
  EXPECT_EQ(sounds.GetAudioName(Game::LumoAudioID::Box_Open), "creak");
  EXPECT_EQ(sounds.GetAudioName(Game::LumoAudioID::Fireworks), "");
  EXPECT_EQ(sounds.GetAudioName(Game::LumoAudioID::Open_Coins), "");
}

}  // namespace
