/*
 * Drives the character animation player with short made-up clips and notes what it tells its
 * listeners. The fixture writes a name with a space when a step starts and with a full stop when
 * it finishes, so one string shows the order of both. Time passes just through Wait, and Take
 * empties the string between checks.
 */
#include "shell/toolkit/lm_character_animation.h"

#include "engine/files/content_files.h"
#include "tests/engine/world_fixture.h"

namespace {

// Has an answer whenever it is asked, so the player always finds something to go on with after its
// list.
struct Standby : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override { return LMAnimationData{"standby"}; }
};

class CharacterAnimationTest : public WorldFixture {
 protected:
  CharacterAnimationTest() {
    auto controller = std::make_shared<Engine::AnimatorController>();
    for (auto [name, length] : {std::pair("wave", 1.0f), {"bow", 2.0f}, {"standby", 5.0f}}) {
      auto clip = std::make_shared<Engine::Clip>();
      clip->name = name;
      clip->length = length;
      controller->clips.push_back(clip);
      controller->states.emplace_back().name = name;
    }
    // The animator sits on a child, not on the character itself, so the player has to look for it
    // below its own object.
    world.Create("Model", &character).Add<Engine::Animator>().controller = controller;
    player.m_OnPlayAnimation.AddListener(nullptr, [this](const LMAnimationData& step) { told += step.AnimName + " "; });
    player.m_OnFinishAnimation.AddListener(nullptr,
                                           [this](const LMAnimationData& step) { told += step.AnimName + ". "; });
  }
  // The half rounds to the nearest step before the cast cuts: 0.9 seconds are 9 steps, even if the
  // product comes out slightly below 9.
  void Wait(double seconds) { Step(static_cast<int>(seconds * 10 + 0.5), 0.1); }
  std::string Take() { return std::exchange(told, {}); }

  std::string told;
  Engine::Object& character = world.Create("Character");
  // Members are built in the order they are declared, so the character must stand above the player
  // that is added to it.
  LMCharacterAnimation& player = character.Add<LMCharacterAnimation>();
};

TEST_F(CharacterAnimationTest, PlaysAListThenWhatTheSceneHas) {
  player.m_AniData = std::make_shared<Standby>();
  // The bow clip lasts 2 seconds, but with 0.5 given it is over before 2.2 seconds have passed in
  // all, instead of after 3.
  player.PlayList({{"wave"}, {"bow", "", Engine::WrapMode::Once, 0.5f}});
  Wait(0.9);
  EXPECT_EQ(Take(), "wave ");
  Wait(0.2);
  // The next step is told before the end of the one it follows.
  EXPECT_EQ(Take(), "bow wave. ");
  Wait(1.1);
  EXPECT_EQ(Take(), "standby bow. ");
  EXPECT_EQ(player.Animator()->StateName(), "standby");
}

TEST_F(CharacterAnimationTest, PlaysClipsFromElsewhereInPlaceOfItsOwn) {
  static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/shell/toolkit/content");
  ASSERT_TRUE(mounted);
  const LMAnimationData nod{"nod", "", Engine::WrapMode::Once, 0, "guests"};
  player.Play(nod);
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"AddOverrideClip null : guests"});

  // The controller now has a slot for "bow" and none for "wave", so a clip can be put in place of
  // the first and is refused for the second.
  player.Animator()->controller->overrides = {{"bow", nullptr}};
  EXPECT_FALSE(player.AddOverrideClip(nod, "wave"));
  ASSERT_TRUE(player.AddOverrideClip(nod, "bow"));
  player.Play(nod);
  Wait(0.2);
  // The state keeps the name of the slot while listeners hear the name that was asked for. The end
  // comes within 0.6 seconds, so it does not wait for the 2 seconds of the bow clip.
  EXPECT_EQ(player.Animator()->StateName(), "bow");
  EXPECT_EQ(Take(), "nod ");
  Wait(0.4);
  EXPECT_EQ(Take(), "nod. ");
}

TEST_F(CharacterAnimationTest, WithoutAModelThereIsNothingToMove) {
  static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/shell/toolkit/content");
  ASSERT_TRUE(mounted);
  auto& empty = world.Create("Nobody").Add<LMCharacterAnimation>();
  EXPECT_FALSE(empty.SetAnimatorController("guest"));
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"Nobody has no model for the animator guest"});
  EXPECT_TRUE(player.SetAnimatorController("guest"));
}

TEST_F(CharacterAnimationTest, OnlyTheLastThingAskedForGoesOn) {
  // Starts another animation from inside the report of the first. Wave is thus replaced while it
  // is still being started, and neither it nor standby reports a finish.
  player.m_OnPlayAnimation.AddListener(nullptr, [this](const LMAnimationData& step) {
    if (step.AnimName == "wave") player.Play("bow");
  });
  bool hasEnded = false;
  // The routine gets what it needs as parameters, which are kept in its frame. Captures would be
  // reached through the lambda object, which must then outlive the routine.
  auto ask = [](LMCharacterAnimation& player, bool& hasEnded) -> Routine {
    co_yield player.StartPlay("standby");
    hasEnded = true;
  };
  player.StartRoutine(ask(player, hasEnded));
  player.Play("wave");
  Wait(0.2);
  EXPECT_TRUE(hasEnded);
  Wait(5);
  EXPECT_EQ(Take(), "standby wave bow bow. ");

  player.Play({"wave", "", Engine::WrapMode::Loop});
  player.Play("jump");
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"Animation lost : jump"});
}

}  // namespace
