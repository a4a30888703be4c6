/*
 * Checks the shell's layout and motion components by letting time pass and measuring poses, sizes
 * and anchors. Most tests look up objects by path in one prefab and compare them at chosen
 * moments, so the waits add up and their order matters. The later ones change the screen size and
 * the unsafe edges, which are shared by the whole process and have to be put back. The last test
 * walks through real scenes and measures every button against the notch.
 */
#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "engine/ui/image.h"
#include "game/data/game_record_state_model.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/ids/scene_id.h"
#include "shell/layout/lumo_pose_tweens.h"
#include "shell/layout/lumo_tween_show_or_hide.h"
#include "shell/layout/lumo_ui_anchor.h"
#include "shell/layout/safe_area_binding.h"
#include "shell/layout/tween_alpha.h"
#include "shell/layout/tween_position.h"
#include "shell/layout/tween_scale.h"
#include "shell/layout/ui_auto_active.h"
#include "shell/toolkit/lumo_debug_settings_data.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

// The sheet is instantiated by its initializer, which runs after the base fixture is built.
class ShellLayoutTest : public StartFixture {
 protected:
  Engine::Object& At(const std::string& path) { return *sheet->Find(path); }

  Engine::Object* sheet = LumoLoad::Instantiate("Tweens");
};

TEST_F(ShellLayoutTest, TweensEndAsTheyAreTold) {
  const auto scales = [&] {
    return std::vector{At("Twice").LocalScale().x, At("AndBack").LocalScale().x, At("Again").LocalScale().x};
  };
  using testing::ElementsAre, testing::FloatNear, testing::Gt, testing::Lt;
  // The three are alike on the way up and differ in what follows. At 0.38 s Twice is still high,
  // AndBack is already back at 1 and Again has started over from below; at 0.88 s only Again is
  // still moving.
  Wait(0.28);
  EXPECT_THAT(scales(), ElementsAre(Gt(1.09f), Gt(1.09f), Gt(1.09f)));
  Wait(0.1);
  EXPECT_THAT(scales(), ElementsAre(Gt(1.05f), 1, Lt(1.04f)));
  Wait(0.5);
  EXPECT_THAT(scales(), ElementsAre(1, 1, Gt(1.05f)));
  // Its runs are over: one more takes it home, where it is.
  At("Twice").SetActive(false);
  At("Twice").SetActive(true);
  Wait(0.6);
  EXPECT_EQ(At("Twice").LocalScale().x, 1);
}

TEST_F(ShellLayoutTest, HiddenPanelsShowAndTurnRoundOnTheWay) {
  auto& object = At("Panel");
  auto& panel = *object.Get<LumoTweenShowOrHide>();
  const auto& rect = *Engine::Rect::Of(object);
  // A reference, so it follows the image from here on; half below is a copy taken at one moment.
  const auto& alpha = object.Get<Engine::Image>()->colour.a;
  std::string told;
  EXPECT_TRUE(panel.IsHided());
  EXPECT_EQ(rect.AnchoredPosition().y, -300);
  EXPECT_EQ(alpha, 0);

  // This callback must never run, because Hide comes before the panel has arrived. Only the motion
  // that reaches its end reports it.
  panel.Show([&] { told += "dropped "; });
  Wait(0.15);
  const float half = alpha;
  EXPECT_NEAR(half, 0.5, 0.1);
  panel.Hide([&] { told += "hidden "; });
  loop.Step();
  // One frame after turning round, alpha is still close to where it was: the way back starts from
  // there, without a jump to the shown state.
  EXPECT_NEAR(alpha, half, 0.05);
  Wait(0.4);
  EXPECT_TRUE(panel.IsHided());
  EXPECT_EQ(alpha, 0);

  panel.Show([&] { told += "shown "; });
  Wait(0.4);
  EXPECT_TRUE(panel.IsShowed());
  EXPECT_EQ(rect.AnchoredPosition().y, 0);
  EXPECT_EQ(object.LocalScale().x, 2);
  // On a panel that is already shown the callback comes within the call, with no frame in between.
  panel.Show([&] { told += "still"; });
  EXPECT_EQ(told, "hidden shown still");
}

TEST_F(ShellLayoutTest, WithNothingToMoveAPanelIsThereAtOnce) {
  auto& panel = *At("Bare").Get<LumoTweenShowOrHide>();
  int shown = 0;
  panel.Show([&] { ++shown; });
  // No time has passed since Show, so both the state and the callback must be there when the call
  // returns.
  EXPECT_TRUE(panel.IsShowed());
  EXPECT_EQ(shown, 1);
}

TEST_F(ShellLayoutTest, ATweenThatWaitsStandsAtItsStart) {
  auto& object = At("Waiting");
  auto& tween = *object.Get<LumoTweenScale>();
  loop.Step();
  EXPECT_EQ(object.LocalScale().x, 3);
  int ends = 0;
  tween.TweenOnce(false, true, [&] { ++ends; });
  Wait(0.35);
  EXPECT_EQ(object.LocalScale().x, 3);
  tween.TweenLoop(false, 2, false, [&] { ++ends; });
  Wait(0.35);
  // Both callbacks count into ends. It is 1 after the first 0.35 s of the loop and 2 by 0.65 s,
  // when the scale stands at 1.1 instead of the 3 it started from.
  EXPECT_EQ(ends, 1);
  Wait(0.3);
  EXPECT_EQ(ends, 2);
  EXPECT_FLOAT_EQ(object.LocalScale().x, 1.1f);
}

TEST_F(ShellLayoutTest, SmallThingsMoveByThemselves) {
  struct Moment {
    double wait;
    float alpha, scale, turn, way, angle, size;
    bool lamp;
  };
  // The waits add up to 0.2, 0.7, 1.2, 2.2 and 2.7 s. The turn runs on at 60 degrees a second (0.7
  // * 60 = 42), the way stops at 10 after one second, and the size goes from 1 to 3 and back, so
  // 1.2 s gives 3 - 0.4 = 2.6.
  for (auto& wanted : {Moment{0.2, 0.6f, 1.4f, 12, 2, 36, 1.4f, true}, Moment{0.5, 0, 2, 42, 7, 26, 2.4f, true},
                       Moment{0.5, 0.6f, 1.4f, 72, 10, 20, 2.6f, true}, Moment{1, 0.6f, 1.4f, 132, 10, 20, 1.4f, false},
                       Moment{0.5, 0, 2, 162, 10, 20, 2.4f, true}}) {
    Wait(wanted.wait);
    const auto& entrance = At("Entrance");
    EXPECT_NEAR(At("Wink").Get<Engine::Image>()->colour.a, wanted.alpha, 0.1);
    EXPECT_NEAR(At("Breath").LocalScale().x, wanted.scale, 0.1);
    EXPECT_NEAR(At("Breath").LocalAngles().y, wanted.turn, 2);
    EXPECT_NEAR(entrance.LocalPosition().x, wanted.way, 0.5);
    EXPECT_NEAR(entrance.LocalAngles().z, wanted.angle, 1);
    EXPECT_NEAR(entrance.LocalScale().x, wanted.size, 0.1);
    EXPECT_EQ(At("Lamp").IsActive(), wanted.lamp);
  }
}

TEST_F(ShellLayoutTest, WhatIsSwitchedOffRestsAndThenMovesAsBefore) {
  const std::initializer_list<Engine::Component*> movers{At("Wink").Get<TweenAlpha>(), At("Breath").Get<TweenScale>(),
                                                         At("Arrow").Get<TweenPosition>(),
                                                         At("Wink").Get<UIAutoActive>()};
  const auto pose = [&] {
    return std::tuple(At("Wink").Get<Engine::Image>()->colour.a, At("Breath").LocalScale().x,
                      At("Arrow").LocalPosition().x, At("Lamp").IsActive());
  };
  const auto watch = [&] {
    std::vector<decltype(pose())> seen;
    for (int frame = 0; frame < 200; ++frame) {
      loop.Step();
      seen.push_back(pose());
    }
    return seen;
  };
  const auto turn = [&](bool on) {
    for (auto* mover : movers) mover->SetEnabled(on);
  };
  // Switching off and on first makes the recording start from a fresh beginning, just as the
  // second one does further down.
  turn(false);
  turn(true);
  const auto usual = watch();
  turn(false);
  // With the movers off, all 200 frames must show the one pose they stopped in.
  EXPECT_THAT(watch(), testing::Each(pose()));
  // The movers may have left the lamp dark, and they don't set it back when they are switched off.
  At("Lamp").SetActive(true);
  turn(true);
  // Lets a run get under way before it is cut off. Were it still alive after the restart, two
  // would move the same objects and the frames would differ from the usual ones.
  Wait(0.2);
  turn(false);
  turn(true);
  EXPECT_EQ(watch(), usual) << "once, not twice at a time";
}

TEST_F(ShellLayoutTest, AnAnchorHangsInItsCorner) {
  auto& anchor = *At("Anchor_BottomRight").Get<LumoUIAnchor>();
  // Half of a canvas of 1366 by 768, measured from its middle.
  EXPECT_EQ(anchor.GetObject().LocalPosition(), glm::vec3(683, -384, 0));
  anchor.anchorPos = AnchorPos::TopLeft;
  loop.Step();
  EXPECT_EQ(At("Anchor_TopLeft").LocalPosition(), glm::vec3(-683, 384, 0));
}

TEST_F(ShellLayoutTest, HintArrowGoesToAndFro) {
  for (const float at : {5, 5, 5, 5}) {
    // The arrow is looked at after 0.25, 0.75, 1.25 and 1.75 s, and each time it is passing near
    // 5.
    Wait(0.25);
    EXPECT_NEAR(At("Arrow").LocalPosition().x, at, 1);
    Wait(0.25);
  }
}

TEST_F(ShellLayoutTest, GroundGrowsWithWhatLiesOnIt) {
  auto& words = *Engine::Rect::Of(At("Words"));
  const auto& ground = *Engine::Rect::Of(At("Ground"));
  loop.Step();
  EXPECT_EQ(ground.Size(), glm::vec2(120, 60));
  // The old size differs by the margin, the wrong way round.
  words.SetSize({140, 70});
  loop.Step();
  // The margin is 20 by 10, so words of 140 by 70 need a ground of 160 by 80.
  EXPECT_EQ(ground.Size(), glm::vec2(160, 80));
  // Words of almost no height count as none: the ground shrinks to 0 instead of leaving its bare
  // margin visible.
  words.SetHeight(0.5f);
  loop.Step();
  EXPECT_EQ(ground.Size(), glm::vec2(0));
}

TEST_F(ShellLayoutTest, KeepsClearOfTheNotchAndGroundsReachUnderIt) {
  const auto size = Engine::Screen::Size();
  Engine::Screen::Resize(2436, 1125);
  // The edges are left, top, right and bottom. What remains is 2436 - 2 * 88 = 2260 wide and 1125
  // - 30 - 60 = 1035 high, starting at (88, 60).
  Engine::Device::Facts().unsafeEdges = {88, 30, 88, 60};
  loop.Step();
  const auto& safe = *Engine::Rect::Of(At("Safe"));
  const auto& ground = *Engine::Rect::Of(At("Safe/Ground"));
  EXPECT_EQ(SafeAreaBinding::SafeArea(), glm::vec4(88, 60, 2260, 1035));
  EXPECT_TRUE(SafeAreaBinding::IsSafeAreaInserts());
  EXPECT_NEAR(safe.AnchorMin().x, 0.0361, 0.0001);
  EXPECT_NEAR(safe.AnchorMax().x, 0.9639, 0.0001);
  EXPECT_NEAR(safe.AnchorMax().y, 1 - 30 / 1125.0, 0.0001);
  // The lower edge is not kept clear here, although the safe area itself begins at 60.
  EXPECT_EQ(safe.AnchorMin().y, 0);
  // The ground spans the full canvas width of 1366, although its parent is narrower; in height it
  // keeps to the parent.
  EXPECT_NEAR(ground.Width(), 1366, 0.1);
  EXPECT_NEAR(ground.Height(), safe.Height(), 0.1);

  // The phone is turned, and whoever develops is told.
  auto& tells = LumoDebugSettingsData::Stored().isDebugLogEnabled;
  // Both switches are on for this one step, since the line about the change is expected with debug
  // build and debug log enabled.
  Engine::Device::Facts().isDebugBuild = tells = true;
  Engine::Device::Facts().unsafeEdges = glm::vec4(0);
  loop.Step();
  Engine::Device::Facts().isDebugBuild = tells = false;
  EXPECT_THAT(log.Take(), testing::Contains("ScreenSafeAreaFitter->RefreshSafeArea: obj: [Safe] "
                                            "(88, 60, 2260, 1035) -> (0, 0, 2436, 1125)"));
  EXPECT_EQ(safe.AnchorMin().x, 0);
  EXPECT_EQ(safe.AnchorMax().x, 1);
  EXPECT_FALSE(SafeAreaBinding::IsSafeAreaInserts());
  // This one keeps the anchors of its first fit, although the notch is gone by now.
  EXPECT_NEAR(Engine::Rect::Of(At("SafeOnce"))->AnchorMin().x, 0.0361, 0.0001);
  Engine::Screen::Resize(size.x, size.y);
}

// The constructor of the base has already started the game when the notch appears, so the layout
// has to follow a change while running. The destructor restores edges and size for the tests that
// come after.
class NotchTest : public CoverFixture {
 protected:
  NotchTest() : CoverFixture("Tool") {
    Engine::Screen::Resize(2340, 1080);
    Engine::Device::Facts().unsafeEdges = {notch, 0, notch, 40};
  }
  ~NotchTest() override {
    Engine::Device::Facts().unsafeEdges = glm::vec4(0);
    Engine::Screen::Resize(1366, 768);
  }
  static constexpr float notch = 132;
};

TEST_F(NotchTest, EveryCornerButtonCanBeReached) {
  // The map's are hidden while a new player sees the story.
  LumoRoot::GetInstance<Game::GameRecordStateModel>()->SetIsIntroFinished(true);
  for (const char* scene : {"CoverPage", "Map"}) {
    // The game is expected to stand on the cover already, so only the second round changes the
    // scene.
    if (loop.GetWorld().scenes.Active().name != scene) LumoMainController::EnterScene(Game::LumoSceneID::Map);
    Wait(8);
    log.Take();
    ASSERT_EQ(loop.GetWorld().scenes.Active().name, scene);
    auto& canvas = *LumoMainController::Canvas_UI()->Get<Engine::Canvas>();
    // Brings the canvas up to date before anything on it is measured.
    canvas.Update();
    for (auto* button : canvas.GetObject().GetAllInChildren<LumoUINormalButton>()) {
      // Stays outside for who has no adverts.
      if (button->GetObject().name == "MoreApps") continue;
      const auto& rect = *Engine::Rect::Of(button->GetObject());
      // The rectangle's corners are local and go through world space into screen pixels. There a
      // button must lie between 132 and 2340 - 132 = 2208 across and between 40 and 1080 in
      // height.
      const auto low = canvas.WorldToScreen(button->GetObject().ToWorld(glm::vec3(rect.Low(), 0)));
      const auto high = canvas.WorldToScreen(button->GetObject().ToWorld(glm::vec3(rect.High(), 0)));
      EXPECT_GE(low.x, notch) << button->GetObject().Path();
      EXPECT_LE(high.x, 2340 - notch) << button->GetObject().Path();
      EXPECT_GE(low.y, 40) << button->GetObject().Path();
      EXPECT_LE(high.y, 1080) << button->GetObject().Path();
    }
  }
}

}  // namespace
}  // namespace RezeZedi
