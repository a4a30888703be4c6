/*
 * Plays music on SDL's dummy device while real time passes, then pauses, changes the volume, goes
 * on and stops. The driver is chosen before the world and its source exist, so that no real device
 * is opened.
 */
#include <cstdlib>
#include <thread>

#include "engine/content/resources.h"
#include "engine/sound/sound_source.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

TEST(LoudspeakerTest, PlaysWhileTheClockIsTheMachines) {
  // One that nobody hears.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  LogWatch log;
  World world;
  auto& music = world.Create("Speaker").Add<SoundSource>();
  music.clip = Resources::Load<SoundClip>("Sounds/bgm/lumo_diy_map_music");
  music.Play();
  for (int i = 0; i < 10; ++i) {
    world.RunFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_TRUE(music.IsPlaying());
  music.Pause();
  music.SetVolume(0.5f);
  music.Play();
  music.Stop();
  EXPECT_FALSE(music.IsPlaying());
}

}  // namespace Engine
