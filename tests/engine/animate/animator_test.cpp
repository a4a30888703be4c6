/*
 * Moves an object by clips, alone through a ClipPlayer or as states of an Animator, and checks
 * places, fields and calls frame by frame. Mover() makes clips of one second along x, so that x
 * tells directly how far a clip has come; other clips and the controller "ways" are loaded from
 * the mounted test content. Teller and Panel write what they are called for into the shared list
 * told, which the fixture empties for each test. Steps have a fixed length, and the first one
 * after a start shows the beginning of the clip, so time counts from the second step on.
 */
#include "engine/animate/animator.h"

#include "engine/animate/clip_player.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/skinned_renderer.h"
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

/// Writes down what states and clips say.
std::vector<std::string> told;

class Teller : public StateBehaviour {
 public:
  void OnStateEnter(Animator&, int hash) override { Tell("enter", hash); }
  // Notes the exit first, then may ask for another state while the animator is still leaving this
  // one. That the key decides lets one class serve states that lead on and states that don't.
  void OnStateExit(Animator& animator, int hash) override {
    Tell("exit", hash);
    if (key == "go on") animator.Play("second");
  }

 private:
  void Tell(const std::string& what, int hash) {
    // A hash can't be turned back into a name, so the known names are hashed and compared, with
    // their layer in front. A state that isn't among them is left out without a word.
    for (auto name : {"first", "second", "round"})
      if (hash == AnimatorController::Hash(std::string("Base Layer.") + name)) told.push_back(what + " " + name);
  }

  BOOST_DESCRIBE_CLASS(Teller, (StateBehaviour), (), (), ())
};
LUMO_CLASS(Teller);

class Panel : public Component {
 public:
  float width = 0;
  bool isOpen = false;
  void OnOpened() { told.push_back("opened"); }
  void OnNamed(const std::string& name) { told.push_back("named " + name); }

  // The clip "open" reaches fields and operations by their names, so those it uses have to be
  // listed here.
  BOOST_DESCRIBE_CLASS(Panel, (Component), (width, isOpen, OnOpened, OnNamed), (), ())
};
LUMO_CLASS(Panel);

class AnimateTest : public WorldFixture {
 protected:
  AnimateTest() {
    // Static, as the content is mounted once for the whole run, while this constructor runs for
    // each test.
    static const bool mounted = ContentFiles::Mount(TESTS_FOLDER "/engine/animate/content");
    EXPECT_TRUE(mounted);
    told.clear();
  }
  Object& object = world.Create("Panel");
};

/// A clip of one second that moves the object along x from 0 to 1.
std::shared_ptr<Clip> Mover(const std::string& name, float from = 0, float to = 1) {
  auto clip = std::make_shared<Clip>();
  clip->name = name;
  ClipTrack track;
  track.clock = clip->ClockOf({0, 1});
  // Two places of three numbers each, one for each moment of the clock: from at 0 s and to at 1 s.
  track.values = {from, 0, 0, to, 0, 0};
  clip->tracks.push_back(track);
  return clip;
}

TEST_F(AnimateTest, AWrittenClipSetsFieldsAndCallsOperations) {
  auto& panel = object.Add<Panel>();
  auto& label = world.Create("Label", &object);
  auto& player = object.Add<ClipPlayer>();
  player.clip = Resources::Load<Clip>("open");
  ASSERT_TRUE(player.clip);

  Step(1, 0.25);
  EXPECT_FLOAT_EQ(object.LocalScale().y, 0.5f) << "the first picture shows the beginning";
  Step(1, 0.25);
  EXPECT_FLOAT_EQ(object.LocalScale().y, 0.75f);
  EXPECT_FLOAT_EQ(panel.width, 100);
  EXPECT_FALSE(panel.isOpen);
  EXPECT_FLOAT_EQ(label.LocalPosition().x, 5);
  EXPECT_TRUE(told.empty());
  // The clip's end is reached at 0.75 s. Both operations have been called once, and the four steps
  // below must not call them again.
  Step(2, 0.25);
  EXPECT_TRUE(panel.isOpen);
  EXPECT_EQ(told, (std::vector<std::string>{"named Lumo", "opened"}));
  EXPECT_FALSE(player.IsPlaying());
  Step(4, 0.25);
  EXPECT_EQ(told.size(), 2u);
}

TEST_F(AnimateTest, AFaceGoesOnMovingWhenItGetsAnotherMesh) {
  auto meshWith = [](std::initializer_list<const char*> shapes) {
    auto mesh = std::make_shared<Mesh>();
    for (auto* name : shapes) mesh->blendShapes.emplace_back().name = name;
    return mesh;
  };
  auto clip = std::make_shared<Clip>();
  clip->name = "smile";
  auto& track = clip->tracks.emplace_back();
  track.what = ClipTrack::What::Shapes;
  track.names = {"Smile"};
  track.clock = clip->ClockOf({0, 1});
  track.width = 1;
  // The same weight at both moments, so the time of the pose doesn't matter.
  track.values = {100, 100};
  auto& face = object.Add<SkinnedRenderer>();
  face.mesh = meshWith({"Blink", "Smile"});
  Puppet puppet;
  puppet.Pose(object, clip, 0.5f);
  EXPECT_EQ(face.Weight(1), 100);
  // "Smile" moves from place 1 to place 0, so a place remembered from the first mesh would now
  // move "Blink".
  face.mesh = meshWith({"Smile", "Blink", "Frown"});
  // Clears the 100 of the first pose; otherwise the last check couldn't tell an old weight from a
  // wrong new one.
  face.SetWeight(1, 0);
  puppet.Pose(object, clip, 0.5f);
  EXPECT_EQ(face.Weight(0), 100);
  EXPECT_EQ(face.Weight(1), 0);
}

TEST_F(AnimateTest, WrapModesSayWhatComesAfterTheEnd) {
  // Each place is x after one more step of 0.4 s. Behind 0.8 comes 1.2: Once stops at 1, Loop
  // begins again at 0.2 and PingPong turns back to 0.8. At speed -1 from 1 the places are 0.6, 0.2
  // and then 0. ClampForever also stays at 1, but still counts as playing.
  const struct {
    WrapMode mode;
    float speed, from;
    std::vector<float> places;
    bool goesOn;
  } rows[] = {
      {WrapMode::Once, 1, 0, {0, 0.4f, 0.8f, 1, 1}, false},
      {WrapMode::Once, -1, 1, {1, 0.6f, 0.2f, 0, 0}, false},
      {WrapMode::Loop, 1, 0, {0, 0.4f, 0.8f, 0.2f, 0.6f}, true},
      {WrapMode::PingPong, 1, 0, {0, 0.4f, 0.8f, 0.8f, 0.4f}, true},
      {WrapMode::ClampForever, 2, 0, {0, 0.8f, 1, 1, 1}, true},
  };
  for (auto& row : rows) {
    auto& player = object.Add<ClipPlayer>();
    player.AddClip(Mover("move"));
    player.playAutomatically = false;
    auto* state = player.State("move");
    state->wrapMode = row.mode;
    state->speed = row.speed;
    // Set before Play, which has to keep it: the row that runs backwards begins at 1.
    state->time = row.from;
    EXPECT_TRUE(player.Play("move"));
    for (float place : row.places) {
      Step(1, 0.4);
      EXPECT_NEAR(object.LocalPosition().x, place, 1e-4f) << static_cast<int>(row.mode) << " " << row.speed;
    }
    EXPECT_EQ(player.IsPlaying("move"), row.goesOn);
    // The next row adds a new player to the same object, so this one has to be gone before.
    world.Destroy(player);
    Step();
  }
}

TEST_F(AnimateTest, StatesTellOfTheirEndsAndLeadOn) {
  auto& animator = object.Add<Animator>();
  // The clips are added to a copy, so that the loaded controller stays as it is for other tests.
  animator.controller = Resources::Load<AnimatorController>("ways")->Copy();
  for (auto name : {"first", "second", "round"}) animator.controller->clips.push_back(Mover(name));
  std::vector<std::string> ended;
  animator.clipEnded.AddListener(&animator, [&](const std::string& state) { ended.push_back(state); });
  EXPECT_EQ(animator.GetBehaviours<Teller>().size(), 3u);

  Step(1, 0.5);
  EXPECT_EQ(animator.StateName(), "first");
  Step(2, 0.5);
  // Its exit asked for the second state, which begins in the same frame.
  EXPECT_EQ(told, (std::vector<std::string>{"enter first", "exit first", "enter second"}));
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 0);

  // A trigger is used up; numbers have to fit.
  animator.SetTrigger("go");
  // The trigger alone doesn't lead on; the way to "round" is taken once style is 2 as well.
  Step(1, 0.1);
  EXPECT_EQ(animator.StateName(), "second");
  animator.SetInteger("style", 2);
  Step(1, 0.1);
  EXPECT_EQ(animator.StateName(), "round");
  // 2.5 s of a clip of one second give two ends. "second" isn't in the list, as it was left long
  // before its own end.
  Step(25, 0.1);
  EXPECT_EQ(ended, (std::vector<std::string>{"first", "round", "round"}));
  animator.SetBool("done", true);
  // Brings the round from about 2.5 s to 3.1 s, just past its third end, where the way out is
  // open.
  Step(6, 0.1);
  EXPECT_EQ(animator.StateName(), "second") << "waits for the end of the round";
  // Three notes from above, then exit second, enter round, exit round and enter second. The
  // repeats of the round add none.
  EXPECT_EQ(told.size(), 7u);

  EXPECT_FALSE(animator.Play("nowhere"));
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(AnimateTest, AClipThatEndsShowsItsEndHoweverLongTheFrameWas) {
  auto& animator = object.Add<Animator>();
  auto controller = std::make_shared<AnimatorController>();
  controller->clips = {Mover("open")};
  for (auto name : {"rest", "open"}) controller->states.emplace_back().name = name;
  auto& way = controller->transitions.emplace_back();
  way.from = "open";
  way.to = "rest";
  way.atEnd = true;
  animator.controller = controller;
  animator.Play("open");
  Step(1, 0.1);
  // The frame goes far beyond the clip's one second. No clip is named "rest", so nothing would
  // correct x later if the end at 1 were skipped.
  Step(1, 3);
  EXPECT_EQ(animator.StateName(), "rest");
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 1);
}

TEST_F(AnimateTest, ItsControllerMayBeTakenAwayAtAnEnd) {
  auto& animator = object.Add<Animator>();
  animator.controller = Resources::Load<AnimatorController>("ways")->Copy();
  animator.controller->clips.push_back(Mover("round"));
  // Takes the controller away in the midst of the animator's own step, so the animator can't count
  // on it after telling its listeners.
  animator.clipEnded.AddListener(&animator, [&](const std::string&) { animator.controller = nullptr; });
  animator.Play("round");
  Step(4, 0.5);
  EXPECT_EQ(animator.StateName(), "");
}

TEST_F(AnimateTest, PosesAppliedNowFadedAndOverridden) {
  auto& animator = object.Add<Animator>();
  animator.controller = std::make_shared<AnimatorController>();
  animator.controller->clips = {Mover("play"), Mover("far", 10, 10)};
  for (auto name : {"play", "far"}) animator.controller->states.emplace_back().name = name;
  animator.Play("play", 0.09f);
  // Applies the pose at once without letting time pass. As the clip lasts one second, x is the
  // very number that was given.
  animator.Advance(0);
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 0.09f);
  animator.PlayAt("play", 0.5f);
  animator.Advance(0);
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 0.5f);

  animator.CrossFade("far", 0.5f);
  // A fifth of the fade from about 0.5 to 10 is done, so x lies between; five more steps go past
  // its 0.5 s and leave 10 alone.
  Step(1, 0.1);
  const float before = object.LocalPosition().x;
  EXPECT_GT(before, 0.5f);
  EXPECT_LT(before, 5);
  Step(5, 0.1);
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 10);

  // A clip can be replaced only under a name that is listed in overrides. An entry without a clip
  // is enough, and the state keeps its name "play" while it shows the other clip.
  EXPECT_FALSE(animator.controller->Override("play", Mover("dance", 3, 3)));
  animator.controller->overrides.emplace_back("play", nullptr);
  EXPECT_TRUE(animator.controller->Override("play", Mover("dance", 3, 3)));
  animator.Play("play");
  Step();
  EXPECT_FLOAT_EQ(object.LocalPosition().x, 3);
}

}  // namespace
