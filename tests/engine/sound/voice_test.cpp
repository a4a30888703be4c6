/*
 * Plays a short effect and a piece of music on SDL's dummy device in real time, then tries a clip
 * with damaged sound. The driver is set before any source plays, so no real device is needed.
 */
#include "engine/sound/voice.h"

#include <cstdlib>
#include <thread>

#include "engine/content/resources.h"
#include "engine/sound/sound_source.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

TEST(VoiceTest, SoundsOnADeviceWhileTheClockIsTheMachines) {
  // A loudspeaker that nobody hears.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  LogWatch log;
  World world;
  auto& object = world.Create("Speaker");
  std::vector<SoundSource*> sources;
  for (const char* clip : {"Sounds/sound_effect/coin_drop", "Sounds/bgm/lumo_diy_cover_music"}) {
    sources.push_back(&object.Add<SoundSource>());
    sources.back()->clip = Resources::Load<SoundClip>(clip);
    sources.back()->Play();
  }
  // The music is unpacked in the background.
  for (int i = 0; i < 30; ++i) {
    world.RunFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  // About 0.3 seconds have passed, time for the background work, and the music must still be
  // playing.
  EXPECT_TRUE(sources[1]->IsPlaying());
  sources[1]->Pause();
  sources[1]->SetVolume(0.5f);
  sources[1]->Play();
  sources[1]->Stop();
  EXPECT_FALSE(sources[1]->IsPlaying());

  // Its head is whole, its sound is not.
  auto bytes = sources[0]->clip->Bytes();
  std::fill(bytes.begin() + 100, bytes.begin() + static_cast<std::ptrdiff_t>(bytes.rfind("OggS")), 'x');
  sources[0]->clip = SoundClip::Read("scratched", bytes);
  sources[0]->Play();
  // Exactly one line: neither the sounds before nor the reading of the damaged clip logged
  // anything, only its Play.
  EXPECT_EQ(log.Take(), std::vector<std::string>{"Sound \"scratched\" can't be unpacked"});
}

}  // namespace Engine
