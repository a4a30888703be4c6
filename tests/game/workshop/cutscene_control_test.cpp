/*
 * Plays transitions and flights on the workshop's camera and checks where it hangs and what is
 * told about it in which order. The fixture's listeners write the signals into `story`, so a test
 * dispatches a signal, waits, and then compares `Seat()` and the lines. The waits are chosen to
 * fall between the moments at which a flight of known length should speak.
 */
#include "game/workshop/camera/cutscene_module.h"

#include <gmock/gmock.h>

#include "engine/classes/enum_names.h"
#include "engine/run/drive_target.h"
#include "game/workshop/camera/camera_point.h"
#include "game/workshop/camera/cutscene_control.h"
#include "game/workshop/camera/cutscene_signals.h"
#include "game/workshop/camera/tween_cutscene.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/layout/lumo_pose_tweens.h"
#include "tests/engine/field.h"
#include "tests/game/game_fixture.h"

namespace CameraCutscene {
namespace {

using Engine::NameOf;
using RezeZedi::LumoRoot;

/// The workshop's camera, and what is told about its ways.
class CutsceneControlTest : public Game::GameFixture {
 protected:
  CutsceneControlTest() : GameFixture(Game::LumoSceneID::DIY) {
    control = LumoRoot::GetInstance<CutsceneModule>()->Control;
    Hear<TransitionPlayInSignal>("covered ");
    Hear<TransitionPlayEndSignal>("uncovered ");
    LumoRoot::GetInstance<CutscenePlayWillEndSignal>()->AddListener(
        control.Get(),
        [this](const CutsceneFromToPoint& points) { story.push_back("nearly at " + NameOf(points.To)); });
    LumoRoot::GetInstance<CutscenePlayEndSignal>()->AddListener(
        control.Get(), [this](const CutsceneFromToPoint& points, bool finished) {
          story.push_back((finished ? "at " : "not at ") + NameOf(points.To));
        });
  }

  template <class S>
  void Hear(const std::string& what) {
    // `what` is copied into the listener, since the string behind the reference may be gone when
    // the signal comes.
    LumoRoot::GetInstance<S>()->AddListener(
        control.Get(), [=, this](Engine::Object*, const std::string& id) { story.push_back(what + id); });
  }
  void Fly(CameraPoint from, CameraPoint to, bool showTransition = false) {
    LumoRoot::GetInstance<PlayCutsceneSignal>()->Dispatch({from, to}, showTransition);
  }
  /// One that takes a second to rise by 1.
  TweenCutscene Flight(CameraPoint from, CameraPoint to) {
    auto& rig = world.Create("Rig " + NameOf(to));
    auto& rise = rig.Add<RezeZedi::LumoTweenPosition>();
    // Left to itself it would rise before the camera hangs on the rig.
    rise.startAutomatically = false;
    rise.tweenTime = 1;
    FieldOf<glm::vec3>(rise, "to") = {0, 1, 0};
    return {.id = "", .from = from, .to = to, .rig = rig, .target = rig, .exitTime = 0.25f};
  }
  // The camera gets about by changing its parent, so who that is tells where it is.
  const Engine::Object* Seat() const { return control->TargetCamera->GetObject().Parent(); }

  Ref<CutsceneControl> control;
  std::vector<std::string> story;
};

TEST_F(CutsceneControlTest, ATransitionGivesWayToTheNextAndLeavesNothing) {
  auto play = LumoRoot::GetInstance<PlayTransitionSignal>();
  auto &left = world.Create("Left"), &right = world.Create("Right");
  play->Dispatch(&left, "curtain");
  Wait(0.1);
  ASSERT_TRUE(Engine::DriveTarget::Find("Curtain"));
  EXPECT_NE(Seat(), &left) << "it is seen still";
  play->Dispatch(&right, "fade_coral");
  // A new transition ends the old one at once: the camera already hangs on `left`, and the story
  // has the curtain's uncovering without its covering.
  EXPECT_EQ(Seat(), &left);
  Wait(2);
  EXPECT_EQ(Seat(), &right);
  EXPECT_THAT(story, testing::ElementsAre("uncovered curtain", "covered fade_coral", "uncovered fade_coral"));
  EXPECT_FALSE(Engine::DriveTarget::Find("Curtain"));
  EXPECT_FALSE(Engine::DriveTarget::Find("Canvas_UI/Cover"));
  EXPECT_FALSE(control->IsInTransition());
}

TEST_F(CutsceneControlTest, WhereNoFlightLeadsItTakesTwo) {
  auto& flights = FieldOf<std::vector<TweenCutscene>>(*control, "cutscenes");
  // Only Cut to Paint and Show to Cut exist. So Show to Paint goes by way of Cut, while nothing
  // leads from Paint to Show.
  flights = {Flight(CameraPoint::Cut, CameraPoint::Paint), Flight(CameraPoint::Show, CameraPoint::Cut)};
  EXPECT_FALSE(control->HasValidCutscene({CameraPoint::Paint, CameraPoint::Show}));
  ASSERT_TRUE(control->HasValidCutscene({CameraPoint::Show, CameraPoint::Paint}));

  Fly(CameraPoint::Show, CameraPoint::Paint);
  Wait(0.5);
  EXPECT_EQ(Seat(), flights[1].rig);
  EXPECT_GT(Seat()->Position().y, 0.2f);
  // Now 1.85 s have passed. Two rises of 1 s end at 2, and with 0.25 as `exitTime` the end is
  // announced at about 1.75. Cut, halfway, is not announced.
  Wait(1.35);
  EXPECT_EQ(Seat(), flights[0].rig);
  EXPECT_THAT(story, testing::ElementsAre("nearly at Paint"));
  Wait(0.3);
  EXPECT_THAT(std::exchange(story, {}), testing::ElementsAre("nearly at Paint", "at Paint"));

  // Another wish comes in between.
  Fly(CameraPoint::Show, CameraPoint::Cut);
  Wait(0.2);
  // The first flight has had 0.2 s of its second, yet it has to be told as finished before the
  // next one speaks.
  Fly(CameraPoint::Cut, CameraPoint::Paint, true);
  Wait(4);
  // "uncovered" contains "covered", so both lines of the transition go, whatever its id is.
  story.erase(std::remove_if(story.begin(), story.end(), [](auto& line) { return line.find("covered") != line.npos; }),
              story.end());
  EXPECT_THAT(story, testing::ElementsAre("nearly at Cut", "at Cut", "nearly at Paint", "at Paint"));
}

}  // namespace
}  // namespace CameraCutscene
