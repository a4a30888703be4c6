/*
 * Plays small scripts against a running loop, as a driver of the game would, and checks both what
 * they do and the sentence they leave when a line can't be done. The fixture builds a canvas with
 * buttons that can be reached, are covered or lie off the screen. Play runs a script on that world
 * and returns its problem, or nothing when it went through. What one script changes stays for the
 * next one within a test.
 */
#include "engine/run/drive.h"

#include <gmock/gmock.h>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/touch/event_system.h"
#include "engine/ui/canvas.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "tests/engine/loop_fixture.h"

using namespace Engine;

namespace {

/// A button with a word on it, another below a sheet, and a third outside of the screen.
class DriveTest : public LoopFixture {
 protected:
  DriveTest() {
    auto& eye = world.Create("Camera").Add<Camera>();
    eye.GetObject().SetPosition({0, 0, -10});
    eye.orthographic = true;
    eye.halfHeight = 10;
    world.Create("EventSystem").Add<EventSystem>();
    world.Create("Canvas").Add<Canvas>();
    Add("Open", {0, 0}).click.AddListener(nullptr, [this] { world.Create("Opened"); });
    // Hidden and Sheet have the same place and size. Sheet is made later and so lies on top, which
    // the row about the covered button needs.
    Add("Hidden", {300, 0});
    Add("Sheet", {300, 0});
    Add("Far", {2000, 0});
    auto& label = world.Create("Label", world.Find("Open"));
    Rect::Ensure(label);
    label.Add<Text>().words = "Go on";
    // The word lies over its button, so touches have to go through it for Open to be reached.
    label.Get<Text>()->catchesTouches = false;
  }

  // Needs the Canvas to be there already. Scripts find the button by its key, so Open is btnOpen,
  // while problems name it by its path, Canvas/Open.
  Button& Add(const std::string& name, const glm::vec2& at) {
    auto& object = world.Create(name, world.Find("Canvas"));
    auto& rect = Rect::Ensure(object);
    rect.SetSize({100, 100});
    rect.SetAnchoredPosition(at);
    object.Add<Image>();
    auto& button = object.Add<Button>();
    button.key = "btn" + name;
    return button;
  }

  std::string Play(const std::string& script) {
    Drive drive(loop, script);
    const bool isPlayed = drive.Run();
    // Run and Problem must agree: a script that was played leaves no problem, and one that wasn't
    // names it.
    EXPECT_EQ(isPlayed, drive.Problem().empty());
    return drive.Problem();
  }
};

TEST_F(DriveTest, SaysInOneSentenceWhatKeepsALineFromBeingDone) {
  // An empty problem means that the line has to succeed.
  const struct {
    const char *line, *problem;
  } rows[] = {
      {"tap", "it reads: tap T"},
      {"tap btnNone", "there is no [btnNone]"},
      {"tap btnFar", "[btnFar] lies outside of the screen"},
      {"tap btnHidden", "[btnHidden] is covered by [Canvas/Sheet]"},
      {"tap Label", ""},
      {"double btnNone", "there is no [btnNone]"},
      {"hold btnOpen long", "[long] is no number"},
      {"drag btnOpen btnNone", "there is no [btnNone]"},
      {"drag2 btnNone 1,1", "there is no [btnNone]"},
      {"pinch btnOpen wide", "[wide] is no number"},
      {"twist btnOpen", "it reads: twist T DEGREES"},
      {"type", "it reads: type \"words\""},
      {"wait scene Map", "it did not come; the scene is []"},
      {"wait", "it reads: wait 2.5 | scene NAME | [no] object T"},
      {"wait everything 3", "it waits for a scene or an object"},
      {"clock tomorrow", "a time reads 2026-01-02T08:00, +24h, +30m or +5s"},
      {"clock 2026-13-40T08:00", "there is no such day"},
      {"show btnNone", "there is no [btnNone]"},
      {"expect object btnNone", "there is no [btnNone]"},
      {"expect no object btnOpen", "it is there: [Canvas/Open]"},
      {"expect text btnOpen \"Go back\"", "it says \"Go on\""},
      {"expect text btnFar \"Go back\"", "it shows no text"},
      {"expect field btnOpen Button.key btnFar", "it is btnOpen"},
      {"expect field btnOpen Button.size 1", "Button has no field [size]"},
      {"expect field btnOpen Slider.value 1", "[Canvas/Open] has no Slider"},
      {"expect that btnOpen", "it expects: [no] object T, text T \"words\", or field T Component.field value"},
  };
  for (auto& row : rows) {
    const std::string wanted = *row.problem ? fmt::format("line 2, {}: {}", row.line, row.problem) : "";
    EXPECT_EQ(Play(fmt::format("# first\n{}", row.line)), wanted);
  }
  // A thing that was moved says where it lies now.
  world.Find("Open")->SetLocalPosition({30, 0, 0});
  EXPECT_EQ(Play("expect field btnOpen Rect.at {\"x\":30.0,\"y\":0.0}"), "");
  // Only the beginning is compared, so new acts can join the list without a change here.
  EXPECT_THAT(Play("jump"), testing::StartsWith("line 1, jump: there is no such act, only new, wait, "));
}

TEST_F(DriveTest, TapsAreWhatTheGameSees) {
  // The first line makes sure that it is the tap that brings the object.
  EXPECT_EQ(Play("expect no object Opened\ntap btnOpen\nexpect object Opened"), "");
  EventSystem::Block(*world.Find("Canvas"));
  EXPECT_EQ(Play("tap btnOpen"), "line 1, tap btnOpen: [btnOpen] can't be touched: touches are blocked by [Canvas]");
}

TEST_F(DriveTest, ShowsWhatStandsThereUntilItQuits) {
  const std::string file = Folders::Temporary() + "/room.png";
  testing::internal::CaptureStdout();
  // Jump is no act and would leave a problem, so an empty answer also shows that nothing after
  // quit is played.
  EXPECT_EQ(Play("tree\nshow btnOpen\npicture " + file + "\nquit\njump"), "");
  const std::string said = testing::internal::GetCapturedStdout();
  // A child stands two spaces further in than its parent, with its components behind its name.
  EXPECT_NE(said.find("  Open Rect Image Button\n    Label Rect Text\n"), said.npos) << said;
  EXPECT_NE(said.find("    key = btnOpen\n"), said.npos) << said;
  // A PNG file has these three letters after its first byte.
  EXPECT_EQ(Files::Read(file).value_or("").substr(1, 3), "PNG");
}

}  // namespace
