/*
 * Checks when a sound source counts as playing, with the fixture's steps in place of real time. A
 * sound ends after its length, a loop goes on, and pauses of the source or of the world hold it.
 * Damaged or missing clips leave a source silent and a line in the log.
 */
#include "engine/sound/sound_source.h"

#include "engine/content/resources.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

class SoundSourceTest : public WorldFixture {
 protected:
  SoundSource& Source(const char* clip) {
    auto& source = object.Add<SoundSource>();
    source.clip = Resources::Load<SoundClip>(clip);
    return source;
  }
  Object& object = world.Create("Speaker");
};

}  // namespace

TEST_F(SoundSourceTest, EndsByTheWorldsClock) {
  auto& source = Source("Sounds/sound_effect/coin_drop");
  const double length = Clock::Seconds(source.clip->Length());
  ASSERT_GT(length, 0.2);
  source.Play();
  Step(1, length - 0.01);
  EXPECT_TRUE(source.IsPlaying());
  // The minute on pause doesn't count: 0.01 seconds are left after it, so 0.02 more bring the end.
  source.Pause();
  Step(1, 60);
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  EXPECT_TRUE(source.IsPlaying());
  Step(1, 0.02);
  EXPECT_FALSE(source.IsPlaying());
  // Another time, and it sounds again.
  source.Play();
  EXPECT_TRUE(source.IsPlaying());
}

TEST_F(SoundSourceTest, SeveralOnOneObjectLoopUntilStopped) {
  auto& brush = Source("Sounds/sfx/brush_paintting_sound");
  auto& music = Source("Sounds/bgm/lumo_diy_map_music.ogg");
  brush.loop = music.loop = true;
  brush.Play();
  music.Play();
  Step(3, 100);
  EXPECT_TRUE(brush.IsPlaying() && music.IsPlaying());
  brush.Stop();
  EXPECT_FALSE(brush.IsPlaying());
  world.SetPaused(true);
  Step();
  EXPECT_FALSE(music.IsPlaying());
  music.Stop();
  music.Play();
  EXPECT_FALSE(music.IsPlaying()) << "what begins meanwhile waits";
  music.Resume();
  EXPECT_FALSE(music.IsPlaying()) << "and so does what goes on";
  // Begun and paused again while the world stands still, so it must stay silent when the world
  // goes on, unlike the music.
  brush.Play();
  brush.Pause();
  world.SetPaused(false);
  Step();
  EXPECT_TRUE(music.IsPlaying());
  EXPECT_FALSE(brush.IsPlaying());
  object.SetActive(false);
  EXPECT_FALSE(music.IsPlaying());
}

TEST_F(SoundSourceTest, AMissingOrDamagedClipIsSilence) {
  auto& source = Source("Sounds/absent");
  source.Play();
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_EQ(SoundClip::Read("letter", "OggS, or so it says"), nullptr);
  // One line for the clip that is absent, one for the bytes that only begin like a sound.
  EXPECT_EQ(TakeLog().size(), 2u);
}

}  // namespace Engine
