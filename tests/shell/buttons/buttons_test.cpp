/*
 * Presses the shell's buttons with a simulated finger and reads the outcome from their scale,
 * sprites, marks and click listeners. Clicks come by two ways, a tap or a dispatched
 * LumoUIButtonTriggerClickSignal, and the tests keep apart what blocks each of them. Scales are
 * read after waiting, since the buttons swell and shrink over several frames. The last test needs
 * no finger and hands back button presses to a panel through its helper.
 */
#include <gmock/gmock.h>

#include "engine/ui/controls/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "framework/views/dialogs/vibration_toggle_button_view.h"
#include "shell/audio/lumo_audio.h"
#include "shell/buttons/back_button_listen_helper.h"
#include "shell/buttons/i_back_button_owner.h"
#include "shell/buttons/lumo_scound_button.h"
#include "shell/buttons/lumo_start_button.h"
#include "shell/buttons/lumo_ui_data_button.h"
#include "shell/buttons/lumo_ui_selectable_button.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "tests/shell/cover_fixture.h"

namespace RezeZedi {
namespace {

// Gives its own type to the base template, which is why OnClickAction receives a RoomButton and
// can read ButtonData without a cast.
struct RoomButton : LumoUIDataButton<RoomButton, int> {
  BOOST_DESCRIBE_CLASS(RoomButton, (LumoUINormalButton), (), (), ())
};
LUMO_CLASS(RoomButton);

// Both answers can be set from the test, and closed counts the calls, so that a press which is
// merely swallowed can be told from one that closes the panel.
struct Panel : Engine::Component, IBackButtonOwner {
  bool IsShowed() const override { return shown; }
  bool IsBackButtonHeld() const override { return held; }
  void TriggerCloseButton() override { ++closed; }
  bool shown = true, held = true;
  int closed = 0;
  BOOST_DESCRIBE_CLASS(Panel, (Engine::Component, IBackButtonOwner), (), (), ())
};
LUMO_CLASS(Panel);

class ButtonsTest : public CoverFixture {
 protected:
  ButtonsTest() : CoverFixture("Buttons") {}
  static float ScaleOf(const Engine::Component& button) { return button.GetObject().LocalScale().x; }
  static void SetTouchEnable(bool enable) {
    LumoMainController::SetTouchEnable(*LumoMainController::Instance(), enable);
  }
};

TEST_F(ButtonsTest, SwellsUnderTheFingerAndComesBack) {
  auto& button = Get<LumoUINormalButton>("Tailor");
  // Each of these presses is cut short after 0.05 s, in the middle of the swelling. If a press
  // took the scale it found as its resting size, the errors would add up and the values 1.1 and 1
  // below would be missed.
  for (int i = 0; i < 3; ++i) {
    Down(button);
    Wait(0.05);
    Up();
  }
  Down(button);
  Wait(0.2);
  EXPECT_FLOAT_EQ(ScaleOf(button), 1.1f);
  // Touch is switched off while the finger is still down; the release must bring the button back
  // all the same.
  SetTouchEnable(false);
  Up();
  Wait(0.2);
  EXPECT_FLOAT_EQ(ScaleOf(button), 1);

  SetTouchEnable(true);
  Down(button);
  // The finger is lifted while the button is inactive, so nothing can shrink it then. It must
  // still stand at 1 once it is active again.
  button.GetObject().SetActive(false);
  Up();
  button.GetObject().SetActive(true);
  Wait(0.2);
  EXPECT_FLOAT_EQ(ScaleOf(button), 1);
}

TEST_F(ButtonsTest, OneThatWasFoldedWhenItCameSwellsLikeTheOthers) {
  auto& folded = *sheet->Find("Tailor");
  // The copy is made at scale 0. A button that took its resting size from that moment would swell
  // to 0 * 1.1 = 0 and vanish under the finger.
  folded.SetLocalScale(glm::vec3(0));
  auto& button = *world.Instantiate(folded, sheet).Get<LumoUINormalButton>();
  button.GetObject().SetLocalScale(glm::vec3(1));
  Down(button);
  Wait(0.2);
  EXPECT_FLOAT_EQ(ScaleOf(button), 1.1f);
}

TEST_F(ButtonsTest, OnlyWhoIsMeantIsClicked) {
  auto& byKey = Get<LumoUINormalButton>("Tailor");
  auto& byId = Get<LumoUINormalButton>("Close");
  std::vector<std::string> clicked;
  for (auto* one : {&byKey, &byId})
    one->OnClickEvent.AddListener(nullptr, [&](auto& who) { clicked.push_back(who.GetObject().name); });
  auto& trigger = *LumoRoot::GetInstance<LumoUIButtonTriggerClickSignal>();

  // Guides click for the player also while she can't.
  SetTouchEnable(false);
  Tap(byKey);
  EXPECT_THAT(clicked, testing::IsEmpty());
  // Three dispatches make two clicks: of the text and the enum form of Popup_Close, only one
  // reaches the Close button.
  trigger.Dispatch("btnVoteNext");
  trigger.Dispatch("Popup_Close");
  trigger.Dispatch(Game::LumoUIButtonID::Popup_Close);
  EXPECT_THAT(clicked, testing::ElementsAre("Tailor", "Close"));

  SetTouchEnable(true);
  // With handleClick off neither the signal nor the tap gets through, so the list grows by the one
  // tap on Close.
  byKey.handleClick = false;
  trigger.Dispatch("btnVoteNext");
  Tap(byKey);
  Tap(byId);
  EXPECT_THAT(clicked, testing::ElementsAre("Tailor", "Close", "Close"));
}

TEST_F(ButtonsTest, TheChosenOneShowsItsMarkAndCanStillBePressed) {
  auto& button = Get<LumoUISelectableButton>("Felt");
  const auto& mark = *button.GetObject().Find("Mark");
  const auto& own = *button.MainImage();
  EXPECT_FALSE(mark.IsActive());
  button.SetSelected(true);
  EXPECT_TRUE(mark.IsActive());
  // The button's own image is made transparent rather than switched off, and the tap below must
  // still find it.
  EXPECT_EQ(own.colour.a, 0);
  int clicks = 0;
  button.OnClickEvent.AddListener(nullptr, [&](auto&) { ++clicks; });
  Tap(button);
  EXPECT_EQ(clicks, 1);
  button.SetSelected(false);
  // Deselecting restores the image's own alpha of about one half, not full opacity.
  EXPECT_NEAR(own.colour.a, 0.5, 0.01);
}

TEST_F(ButtonsTest, BreathesThreeTimesThenRests) {
  auto& button = Get<LumoUITweenScaleButton>("Next");
  int breaths = 0;
  bool wasLarge = false;
  for (int i = 0; i < 60 * 5; ++i) {
    loop.Step();
    const bool large = ScaleOf(button) > 1.09f;
    // Counts only the frame on which the scale rises past 1.09, so a peak that lasts several
    // frames is one breath.
    breaths += large && !wasLarge;
    wasLarge = large;
  }
  EXPECT_EQ(breaths, 3);
  // The rest is a pause and not the end: a little later the button is large again.
  Wait(1.3);
  EXPECT_GT(ScaleOf(button), 1.05f);
}

TEST_F(ButtonsTest, DoesNotBreatheUnderTheFinger) {
  auto& button = Get<LumoUITweenScaleButton>("Next");
  Down(button);
  EXPECT_FALSE(button.isTweenScaleing());
  Up();
  EXPECT_TRUE(button.isTweenScaleing());
  // One that was at rest is not woken by a finger.
  button.StopTweenScale();
  Tap(button);
  Wait(0.5);
  EXPECT_FLOAT_EQ(ScaleOf(button), 1);
}

TEST_F(ButtonsTest, HandsOnItsData) {
  auto& button = sheet->Find("Tailor")->Add<RoomButton>();
  button.ButtonData = 7;
  // The key is given at run time, after the component was added, and the signal must find the
  // button by it.
  button.SetButtonKey("room");
  int entered = 0;
  button.OnClickAction = [&](RoomButton& room) { entered = room.ButtonData; };
  LumoRoot::GetInstance<LumoUIButtonTriggerClickSignal>()->Dispatch("room");
  EXPECT_EQ(entered, 7);
}

TEST_F(ButtonsTest, SoundSwitchShowsWhatItHasDone) {
  auto& button = Get<LumoScoundButton>("Sound");
  // The sprite for sound on is kept for comparison. The second tap must bring it back, which also
  // leaves the sound switched on.
  const auto on = button.MainImage()->sprite;
  Tap(button);
  EXPECT_FALSE(LumoAudio::IsOn());
  EXPECT_NE(button.MainImage()->sprite, on);
  Tap(button);
  EXPECT_TRUE(LumoAudio::IsOn());
  EXPECT_EQ(button.MainImage()->sprite, on);
}

TEST_F(ButtonsTest, VibrationSwitchShowsTheSetting) {
  auto& button = Get<Quarvel::VibrationToggleButtonView>("Vibration");
  const auto& mark = *button.GetObject().Find("On");
  const bool was = mark.IsActive();
  Tap(*button.Get<Engine::Button>());
  EXPECT_EQ(mark.IsActive(), !was);
  Tap(*button.Get<Engine::Button>());
  EXPECT_EQ(mark.IsActive(), was);
}

TEST_F(ButtonsTest, StartSpringsUpOnceAndLeadsToTheMap) {
  auto& button = Get<LumoStartButton>("Start");
  button.Show();
  Wait(0.8);
  // The second call comes when the button has already sprung up and must not begin the entrance
  // anew.
  button.Show();
  Wait(0.5);
  EXPECT_GT(ScaleOf(button), 1);
  Tap(button);
  log.Take();
  Wait(6);
  EXPECT_TRUE(loop.GetWorld().Find("Workshop"));
}

TEST_F(ButtonsTest, OtherGamesAreNotOfferedWhileThereAreNone) {
  EXPECT_LT(loop.GetWorld().Find("MoreApps")->Get<Engine::Rect>()->AnchoredPosition().y, 0);
}

TEST_F(ButtonsTest, BackButtonReachesThePanelThatHoldsIt) {
  auto& panel = sheet->Add<Panel>();
  auto& helper = sheet->Add<BackButtonListenHelper>();
  EXPECT_TRUE(helper.HandleBackButtonPress());
  EXPECT_EQ(panel.closed, 1);
  // A hidden panel that holds the back button swallows the press without being closed. Only when
  // it no longer holds the button does the helper report the press as unhandled; closed stays at 1
  // throughout.
  panel.shown = false;
  EXPECT_TRUE(helper.HandleBackButtonPress());
  panel.held = false;
  EXPECT_FALSE(helper.HandleBackButtonPress());
  EXPECT_EQ(panel.closed, 1);
}

}  // namespace
}  // namespace RezeZedi
