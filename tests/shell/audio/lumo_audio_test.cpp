/*
 * Takes one object's sound source through the LumoAudio calls and asks after each step whether it
 * still plays. Calls for all targets have to reach a sound that was started on a single object,
 * while background music outlives the stop for targets. The steps share one source, so each begins
 * in the state the last one left.
 */
#include "shell/audio/lumo_audio.h"

#include "engine/sound/sound_source.h"
#include "framework/sound/sound_manager.h"
#include "shell/state/lumo_root.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

using Quarvel::SoundLayer;

class LumoAudioTest : public CoverFixture {
 protected:
  LumoAudioTest() : CoverFixture("UITemplates/GoldCounter") {}
  bool IsHeard() const { return sheet->Get<Engine::SoundSource>()->IsPlaying(); }
};

TEST_F(LumoAudioTest, WhatAnObjectLetsBeHeardObeysWithAllOthers) {
  LumoAudio::PlayOnTarget(*sheet, Game::LumoAudioID::Hair_Salon_Blower, true);
  EXPECT_TRUE(IsHeard());
  for (const bool pause : {true, false}) {
    LumoAudio::PauseAll(pause);
    EXPECT_EQ(IsHeard(), !pause);
  }
  auto& source = *sheet->Get<Engine::SoundSource>();
  constexpr const char* music = "bgm/lumo_diy_map_music";
  LumoAudio::PlayBgMusic(music);
  for (const bool mute : {true, false}) {
    LumoAudio::MuteOnAllTargets(mute);
    EXPECT_EQ(source.IsMuted(), mute);
  }
  LumoAudio::StopOnAllTargets();
  EXPECT_FALSE(IsHeard());
  // Music is asked for by its full path, "Sounds/" and the name given to PlayBgMusic.
  EXPECT_TRUE(
      LumoRoot::GetInstance<Quarvel::SoundManager>()->IsClipPlaying(std::string("Sounds/") + music, SoundLayer::Music));
  LumoAudio::PlayOnTarget(*sheet, Game::LumoAudioID::Hair_Salon_Blower, true);
  LumoAudio::StopTargetSound(*sheet);
  EXPECT_FALSE(IsHeard());

  LumoAudio::SetLayerEnable(SoundLayer::Main, false);
  // Playing on a disabled layer starts nothing, so the sound has to be played again afterwards.
  LumoAudio::PlayTargetSound(*sheet);
  EXPECT_FALSE(IsHeard());
  LumoAudio::SetLayerEnable(SoundLayer::Main, true);
  LumoAudio::PlayTargetSound(*sheet);
  EXPECT_TRUE(IsHeard());
  LumoAudio::StopAll();
  EXPECT_FALSE(IsHeard());
}

}  // namespace
}  // namespace RezeZedi
