/*
 * Opens pop-ups in the running test game, closes them by button, back, a direct call or a signal,
 * and checks both what is showing and what was told to Story::lines. The fixture turns the show
 * and closed signals and each pop-up's onClose into lines, so one closing reads "First closed",
 * then "after First". Coming and going take time, so a test settles between an action and its
 * check. Where it does not, the pop-up is meant to be caught still moving.
 */
#include "framework/views/modals/app_modal_view.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/popups/lumo_generic_popup_base.h"
#include "shell/popups/popup_signals.h"
#include "shell/popups/simple_alert_view.h"
#include "tests/shell/shell_fixture.h"

namespace {

using namespace RezeZedi;
using testing::ElementsAre;
using testing::IsEmpty;

class PopupTest : public ShellFixture {
 protected:
  PopupTest() {
    // The key comes without its folder: Open("First") asks for "GamePopups/First", and the line is
    // "First shows".
    Get<LumoPopupShowSignal>()->AddListener(nullptr, [](const std::string& key) { Story::Tell(key + " shows"); });
    Get<LumoPopupClosedSignal>()->AddListener(nullptr, [](const std::string& key) { Story::Tell(key + " closed"); });
  }
  // Needs a name that has a template, as the result is dereferenced unchecked. The name is
  // captured by value because onClose runs long after this call has returned.
  LumoGenericPopupBase& Open(const std::string& name) {
    auto* popup = LumoMainController::ShowPopup<LumoGenericPopupBase>("GamePopups/" + name);
    popup->onClose = [name] { Story::Tell("after " + name); };
    return *popup;
  }
  /// Long enough for any of them to come or go.
  void Settle() { Step(40); }
};

TEST_F(PopupTest, ClosesOnceHoweverOftenItIsAskedTo) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"its button", [&] { Tap("Card/Close"); }},
      {"back", [&] { Back(); }},
      {"a tap beside it",
       [&] {
         if (auto* view = world.FindFirst<Quarvel::AppModalView>()) view->Close();
       }},
      {"the signal", [&] { Get<LumoRemovePopupSignal>()->Dispatch(); }},
  };
  for (auto& [name, close] : ways) {
    SCOPED_TRACE(name);
    Open("First");
    Settle();
    EXPECT_TRUE(LumoMainController::IsPopupShowing());
    // The second request comes before the first has settled and must add no further line.
    close();
    close();
    Settle();
    EXPECT_FALSE(LumoMainController::IsPopupShowing());
    // The exchange empties the list, so that each way of closing is compared with its own three
    // lines.
    EXPECT_THAT(std::exchange(Story::lines, {}), ElementsAre("First shows", "First closed", "after First"));
  }
}

TEST_F(PopupTest, TheOneBelowComesBack) {
  Open("First");
  Settle();
  Open("Second");
  Settle();
  // A covered pop-up cannot be found by name until the one above it has closed.
  EXPECT_FALSE(world.Find("First"));
  Back();
  Settle();
  EXPECT_TRUE(world.Find("First"));
  EXPECT_FALSE(world.Find("Second"));
  Back();
  Settle();
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  // "First shows" stands here once: coming back from below is not told as a new show.
  EXPECT_THAT(Story::lines, ElementsAre("First shows", "Second shows", "Second closed", "after Second", "First closed",
                                        "after First"));
}

TEST_F(PopupTest, TheSignalClosesCoveredOnesToo) {
  Open("First");
  // Second is asked for while First is still on its way in.
  Open("Second");
  Settle();
  Get<LumoRemovePopupSignal>()->Dispatch();
  Settle();
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_EQ(std::ranges::count(Story::lines, "after First"), 1);
  EXPECT_EQ(std::ranges::count(Story::lines, "after Second"), 1);
}

TEST_F(PopupTest, OneThatIsCoveredWhileItShrinksIsGoneForGood) {
  Open("First");
  Settle();
  Back();
  // First is already closing when Second covers it, so closing Second must not bring it back as in
  // the test above.
  Open("Second");
  Settle();
  Back();
  Settle();
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_EQ(std::ranges::count(Story::lines, "First closed"), 1);
}

TEST_F(PopupTest, AnAlertTellsWhichButtonItWas) {
  // A row holds the second button's text, what is pressed (an object's path, "back" or "signal")
  // and the text the callback should get. Back answers "Yes" when there is one button and "No"
  // when there are two; the signal answers nothing.
  struct Row {
    const char *otherButton, *pressed, *clicked;
  };
  for (const auto& row : {Row{"", "Bottom/One", "Yes"},
                          {"", "back", "Yes"},
                          {"No", "Bottom/One", "Yes"},
                          {"No", "Bottom/Two", "No"},
                          {"No", "back", "No"},
                          {"No", "signal", ""}}) {
    // Texts are appended, so a callback that ran twice would show as "NoNo".
    std::string clicked;
    Native::SimpleAlertView::Show("Album", "May we?", "Yes", row.otherButton, [&](auto& text) { clicked += text; });
    Back();
    EXPECT_TRUE(LumoMainController::IsPopupShowing()) << "it is still coming";
    Settle();
    // Back and the signal are sent twice, a button is tapped once.
    for (int i = 0; i < 2; ++i) {
      if (row.pressed == std::string("back")) Back();
      else if (row.pressed == std::string("signal")) Get<LumoRemovePopupSignal>()->Dispatch();
      else if (i == 0) Tap(row.pressed);
    }
    // The answer is told only after the alert has gone, not at the press.
    EXPECT_EQ(clicked, "") << "it is still there";
    Settle();
    EXPECT_EQ(clicked, row.clicked) << row.otherButton << row.pressed;
    EXPECT_FALSE(LumoMainController::IsPopupShowing());
  }
}

TEST_F(PopupTest, MovesWhileTheGameIsPaused) {
  controller->PauseGame();
  for (auto [name, seen] : {std::pair("First", "Card"), {"Swinging", "Card/Words"}}) {
    auto& popup = Open(name);
    Settle();
    // Equal scales mean that the part has grown to its full size; a movement bound to the paused
    // clock would leave it short of that.
    EXPECT_EQ(popup.GetObject().Find(seen)->WorldScale(), popup.GetObject().WorldScale()) << name;
    Back();
    Settle();
    EXPECT_FALSE(LumoMainController::IsPopupShowing());
  }
}

TEST_F(PopupTest, HearsBackAlsoWhenTheSceneHasChangedBelowIt) {
  Open("First");
  Settle();
  LumoMainController::EnterScene(LumoSceneID::DIY);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("DIY"); }));
  Back();
  Settle();
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_EQ(world.scenes.Active().name, "DIY");
  log.Take();
}

TEST_F(PopupTest, ItsButtonsMeanNothingToTheSceneNorToAnother) {
  auto& covered = Open("First");
  Settle();
  LumoMainController::ShowPopup("GamePopups/Second");
  // Being covered had hidden First. Awake again, it could hear Second's button too, and must
  // ignore it.
  covered.GetObject().SetActive(true);
  Settle();
  auto* close = world.Find("Second")->Find("Card/Close");
  const auto tap = [&](Game::LumoUIButtonID id) {
    close->Get<LumoUINormalButton>()->SetButtonID(id);
    Tap("Second/Card/Close");
    Settle();
  };
  tap(Game::LumoUIButtonID::Common_Back);
  // Touches are off during a change of scene, so this shows that none has begun.
  EXPECT_TRUE(controller->TouchEnable()) << "the scene was left";
  tap(Game::LumoUIButtonID::Popup_Close);
  EXPECT_FALSE(world.Find("Second"));
  EXPECT_TRUE(world.Find("First"));
}

TEST_F(PopupTest, KeepsBackFromTheSceneAndStaysWhileTouchesAreOff) {
  Open("First");
  Settle();
  LumoMainController::SetTouchEnable(*controller, false);
  Back();
  Settle();
  EXPECT_TRUE(LumoMainController::IsPopupShowing());
  // Back in the first scene quits the game, so a press that got past the pop-up would show here.
  EXPECT_FALSE(world.HasQuit());
}

TEST_F(PopupTest, OneWithoutATemplateIsNone) {
  EXPECT_FALSE(LumoMainController::ShowPopup<LumoGenericPopupBase>("GamePopups/Nothing"));
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  EXPECT_THAT(log.Take(), testing::Not(IsEmpty()));
}

}  // namespace
