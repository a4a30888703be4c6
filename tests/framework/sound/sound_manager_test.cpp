/*
 * Checks, by what IsClipPlaying answers for a layer, how pausing, stopping, timing and muting act
 * on sounds. Play and IsHeard both work on the main layer; the click ends by itself, while the
 * dryer is looped to stay audible. Checks with no Step between them ask for an immediate effect.
 */
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/sound/pause_game_music_command.h"
#include "tests/framework/views/views_fixture.h"

namespace Quarvel {
namespace {

/// A short sound and a long one.
class SoundManagerTest : public ViewsFixture {
 protected:
  void Play(const std::string& name, bool loop = false) { sounds.PlaySound({name}, SoundLayer::Main, loop); }
  bool IsHeard(const std::string& name) const { return sounds.IsClipPlaying("Sounds/" + name, SoundLayer::Main); }

  SoundManager& sounds = *context.Get<SoundManager>();
  const std::string click = "general_button", dryer = "sound_effect/hair_salon_blower";
};

TEST_F(SoundManagerTest, ALayerGoesOnWhereItWasPausedAndBeginsAnewAfterAStop) {
  Play(dryer, true);
  Play(click);
  sounds.PauseAllLayers();
  EXPECT_FALSE(IsHeard(dryer));
  // These steps would outlast the click, but in a pause they use up nothing of it.
  Step(300);
  sounds.UnPauseAllLayers();
  EXPECT_TRUE(IsHeard(dryer) && IsHeard(click));
  Step(300);
  EXPECT_TRUE(IsHeard(dryer) && !IsHeard(click));

  sounds.StopSoundLayer(SoundLayer::Main);
  EXPECT_FALSE(IsHeard(dryer));
  sounds.StartSoundLayer(SoundLayer::Main);
  EXPECT_TRUE(IsHeard(dryer) && !IsHeard(click)) << "what had ended by itself stays silent";
  Play(click);
  sounds.StopSound({dryer}, SoundLayer::Main);
  EXPECT_TRUE(IsHeard(click)) << "only one was to stop";
  // The dryer was stopped by name, so starting the layer doesn't bring it back as it did after
  // StopSoundLayer.
  sounds.StartSoundLayer(SoundLayer::Main);
  EXPECT_FALSE(IsHeard(dryer));
}

TEST_F(SoundManagerTest, ATimedLoopEndsOnTimeWhateverHappensToItsLayer) {
  sounds.PlayTimedSound({click}, SoundLayer::Main, 1);
  // Wanted for longer, by whomever.
  sounds.PlayTimedSound({click}, SoundLayer::Music, 3);
  // A plain play of the same clip must not end the loop early.
  Play(click);
  Step(170);
  EXPECT_TRUE(IsHeard(click));
  sounds.PauseSoundLayer(SoundLayer::Main);
  // The loop's end falls within these 20 steps, and the pause must not put it off.
  Step(20);
  sounds.UnPauseSoundLayer(SoundLayer::Main);
  EXPECT_FALSE(IsHeard(click));
}

TEST_F(SoundManagerTest, WhoeverWantsToBeHeardChangesNothingThatThePlayerHasMuted) {
  context.BindShared<PauseGameMusicSignal>();
  context.On<PauseGameMusicSignal>().Run<PauseGameMusicCommand>();
  sounds.MuteSoundLayer(SoundLayer::Music);
  Play(dryer, true);
  for (const bool mute : {true, false}) {
    // Main falls silent without counting as muted, and the player's mute on Music outlives both
    // dispatches.
    context.Get<PauseGameMusicSignal>()->Dispatch(mute);
    EXPECT_EQ(IsHeard(dryer), !mute);
    EXPECT_FALSE(sounds.IsLayerMuted(SoundLayer::Main));
    EXPECT_TRUE(sounds.IsLayerMuted(SoundLayer::Music));
  }
  sounds.UnMuteAllLayers();
}

}  // namespace
}  // namespace Quarvel
