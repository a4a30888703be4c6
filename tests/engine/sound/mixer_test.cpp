/*
 * Mixes real clips into a buffer without any device and measures the samples: how loud they get
 * and how far they jump. Tests start sounds with Play, draw time forward with Hear and judge the
 * stretch that comes out. Each Hear goes on where the last one ended, so the order and length of
 * these calls decide which moment is measured.
 */
#include "engine/sound/mixer.h"

#include "engine/content/resources.h"
#include "engine/files/files.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

class MixerTest : public testing::Test {
 protected:
  static std::shared_ptr<SoundClip> Clip(const std::string& name) {
    return Resources::Load<SoundClip>("Sounds/" + name);
  }

  std::vector<glm::vec2> Hear(double seconds) {
    // Cuts the time down to whole parts of the limiter, so the stretch may be a little shorter
    // than asked for.
    std::vector<glm::vec2> sound(static_cast<size_t>(seconds * OggStream::rate / Limiter::part) * Limiter::part);
    mixer.Mix(sound);
    return sound;
  }
  static float Peak(std::span<const glm::vec2> sound) {
    float peak = 0;
    for (auto& sample : sound) peak = std::max({peak, std::abs(sample.x), std::abs(sample.y)});
    return peak;
  }
  /// How far it jumps from one sample to the next.
  static float Jolt(const std::vector<glm::vec2>& sound) {
    float jolt = 0;
    // Listens to the left side only. A click shows as a jump much larger than the music's own.
    for (size_t i = 1; i < sound.size(); ++i) jolt = std::max(jolt, std::abs(sound[i].x - sound[i - 1].x));
    return jolt;
  }

  LogWatch log;
  Mixer mixer;
};

}  // namespace

TEST_F(MixerTest, SeveralAtOnceSoundLikeOne) {
  const auto coin = Clip("sound_effect/coin_drop");
  mixer.Play(coin, false, 1);
  const float one = Peak(Hear(0.5));
  ASSERT_GT(one, 0.05f);
  // Lets the first coin fade away, so that it doesn't add to the next ones.
  Hear(2);
  for (int i = 0; i < 3; ++i) mixer.Play(coin, false, 1);
  const float first = Peak(Hear(0.04));
  mixer.Play(coin, false, 1);
  // The loudest moment may lie in either stretch. Four coins, the last one 0.04 seconds late, must
  // be as loud as one.
  EXPECT_FLOAT_EQ(std::max(first, Peak(Hear(0.5))), one);
  // A moment later it is another coin.
  mixer.Play(coin, false, 1);
  EXPECT_GT(Peak(Hear(0.5)), one * 0.9f);
}

TEST_F(MixerTest, OneTuneFollowsAnotherWithoutAGap) {
  const auto first = mixer.Play(Clip("bgm/lumo_diy_map_music"), true, 1);
  const float usual = Jolt(Hear(5));
  const auto second = mixer.Play(Clip("bgm/lumo_diy_diy_music"), true, 1);
  first->Stop();
  const auto change = Hear(1);
  EXPECT_LT(Jolt(change), usual * 1.5f);
  // Looks at the second piece by piece, since one peak for all of it would hide a gap.
  for (size_t at = 0; at + 4410 < change.size(); at += 4410)
    EXPECT_GT(Peak(std::span(change).subspan(at, 4410)), 0.01f) << at;
  // Off, on a break and back: nothing clicks.
  const auto isSilentAfter = [&](auto&& change) {
    change();
    // The change may take these 0.2 seconds to fade in or out; what follows must be wholly silent
    // or not.
    EXPECT_LT(Jolt(Hear(0.2)), usual * 1.5f);
    return Peak(Hear(0.5)) == 0;
  };
  EXPECT_TRUE(isSilentAfter([&] { second->SetVolume(0); }));
  EXPECT_FALSE(isSilentAfter([&] { second->SetVolume(1); }));
  EXPECT_TRUE(isSilentAfter([&] { second->SetPaused(true); }));
  EXPECT_FALSE(isSilentAfter([&] { second->SetPaused(false); }));
}

TEST_F(MixerTest, ALoopBeginsAnewAtItsEnd) {
  mixer.Play(Clip("sfx/brush_paintting_sound"), true, 1);
  // The clip has to be over within these ten seconds, or the next one wouldn't tell whether it
  // began anew.
  Hear(10);
  EXPECT_GT(Peak(Hear(1)), 0.01f);
}

TEST_F(MixerTest, TooMuchAtOnceIsTurnedDown) {
  for (const char* name : {"contest_cheering", "contest_fireworks", "box_open", "contest_vs_in", "contest_cards_in"})
    mixer.Play(Clip(std::string("sound_effect/") + name), false, 1);
  const float peak = Peak(Hear(3));
  EXPECT_LE(peak, Limiter::loudest * 1.0001f);
  // Turned down, but not so far that little is left.
  EXPECT_GT(peak, 0.5f);
}

TEST_F(MixerTest, ASpoiltClipIsSilence) {
  // The head of one is whole and its sound is not; the other reads well up to its first sound.
  auto scratched = Clip("sound_effect/coin_drop")->Bytes();
  // Spoils all from byte 100 up to the last Ogg page. That page stays, as its position tells how
  // long the sound is.
  std::fill(scratched.begin() + 100, scratched.begin() + static_cast<std::ptrdiff_t>(scratched.rfind("OggS")), 'x');
  for (const auto& bytes : {scratched, Files::Read(TESTS_FOLDER "/engine/sound/spoilt.ogg").value()}) {
    const auto clip = SoundClip::Read("spoilt", bytes);
    ASSERT_TRUE(clip);
    // Reading such a clip succeeds; it is Play that finds the damage, returns nothing and logs it
    // once.
    EXPECT_EQ(mixer.Play(clip, true, 1), nullptr);
    EXPECT_EQ(log.Take(), std::vector<std::string>{"Sound \"spoilt\" can't be unpacked"});
  }
}

}  // namespace Engine
