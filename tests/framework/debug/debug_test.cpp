/*
 * Checks the debug tools: the logger that listens beside the usual log, the runner of test cases,
 * and the loading view that shows the log in pages. One test walks the content folder to make sure
 * that no other scene or template names something under Debug. The view's tests log lines, step
 * the loop so that the view takes them in, and then read the words on the panel.
 */
#include <filesystem>

#include "engine/content/resources.h"
#include "engine/files/files.h"
#include "framework/debug/debug_loading_view.h"
#include "framework/debug/test_suite.h"
#include "tests/engine/loop_fixture.h"

namespace Quarvel {
namespace {

using Engine::Log;

TEST(DebugPanelLoggerTest, WhoComesAndGoesLeavesTheUsualLogAlone) {
  int usual = 0;
  const auto before = Log::SetHandler([&](auto...) { ++usual; });
  // Kept in optionals so that their lifetimes can end at a chosen line. The one made first goes
  // first, and the other must go on hearing.
  std::optional<DebugPanelLogger> one(std::in_place), other(std::in_place);
  Log::Info("first");
  one.reset();
  Log::Write(Engine::LogLevel::Warning, "Net", "second");
  const auto heard = other->Take();
  ASSERT_EQ(heard.size(), 2u);
  EXPECT_EQ(heard[1].text, "[Net] second");
  // Take empties the logger, so the two lines come out once.
  EXPECT_TRUE(other->Take().empty());
  other.reset();
  Log::Info("third");
  EXPECT_EQ(usual, 3);
  Log::SetHandler(before);
}

TEST(TestCaseTest, TheFirstConditionThatIsNotMetIsTold) {
  bool hasRun = false;
  TestCase test;
  // Must not run, as a condition before it fails.
  test.Test = [&](const TestCase::Report&) { hasRun = true; };
  // Conditions are named by their place, "0", "1" and "2", since the size is read before the push.
  // The second is the first to fail, so "1" is told, and the third isn't.
  for (const bool isMet : {true, false, false})
    test.preconditions.push_back({[isMet] { return isMet; }, std::to_string(test.preconditions.size())});
  TestCaseResult told;
  test.Run([&](const TestCaseResult& result) { told = result; });
  EXPECT_EQ(told.Result, TestCaseResult::CannotArrange);
  EXPECT_EQ(told.Details, "1");
  EXPECT_FALSE(hasRun);
}

/// Whoever isn't led there by the start, which looks for a development build, never comes there. The upload's scene opens
/// only by its name, on the command line.
TEST(DebugToolsTest, NothingElseInTheContentLeadsToThem) {
  const std::filesystem::path content = TESTS_FOLDER "/../content";
  int files = 0;
  for (const char* folder : {"scenes", "templates"})
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content / folder)) {
      if (!entry.is_regular_file() || entry.path().string().find("/Debug/") != std::string::npos ||
          entry.path().filename() == "UploadConfig.json")
        continue;
      ++files;
      const auto text = Engine::Files::Read(entry.path().string()).value_or("");
      EXPECT_EQ(text.find("\"Debug/"), std::string::npos) << entry.path();
    }
  // Guards against a walk that finds next to nothing and would pass without checking much.
  EXPECT_GT(files, 100);
}

/// The log since the start, alone on the screen.
class DebugLoadingViewTest : public LoopFixture {
 protected:
  DebugLoadingViewTest() {
    auto& canvas = world.Instantiate(*Engine::Resources::Load<Engine::Object>("Debug/DebugCanvas"));
    view = canvas.Get<DebugLoadingView>();
    panel = canvas.Find("DebugPanel/Started");
    // Taken out of its parent and switched on, so that the panel shows without the rest of the
    // debug panel.
    panel->SetParent(&canvas);
    panel->SetActive(true);
    Step();
    // Comes last, to drop what was logged while setting up; the page counts below need an empty
    // start.
    view->ResetDebug();
  }
  void LogLines(int count) {
    for (int i = 0; i < count; ++i) Log::Info("line {}", i);
    Step();
  }
  std::string Words(const char* part) const { return panel->Find(part)->Get<Engine::Text>()->words; }
  std::string Shown() const { return Words("List/Words"); }

  Ref<DebugLoadingView> view;
  Ref<Engine::Object> panel;
};

TEST_F(DebugLoadingViewTest, APageHoldsAHundredAndOneLines) {
  LogLines(101);
  EXPECT_FALSE(panel->Find("Page")->IsActive());
  LogLines(1);
  EXPECT_EQ(Words("Page"), "2/2");
  view->PageRight();
  view->PageLeft();
  view->PageLeft();
  Step();
  EXPECT_EQ(Words("Page"), "1/2");
  EXPECT_NE(Shown().find("line 100"), std::string::npos);
  // Whoever reads goes on reading while others are logged.
  LogLines(101);
  EXPECT_EQ(Words("Page"), "1/3");
  // By now 102 + 101 + 808 = 1011 lines were logged, enough for 11 pages, but the view holds on to
  // no more than 8.
  LogLines(101 * 8);
  EXPECT_EQ(Words("Page"), "1/8");
}

TEST_F(DebugLoadingViewTest, LinesAreColouredAndFiltered) {
  Log::Info("a needle");
  Log::Warning("no thread");
  Log::Error("Needle broken");
  log.Take();
  Step();
  EXPECT_EQ(Shown(),
            "0.02:a needle\n0.02:<color=#FFEB04>no thread</color>\n0.02:<color=#FF0000>Needle broken</color>\n");
  auto& filter = *panel->Find("Filter")->Get<Engine::InputField>();
  filter.SetWords("needle");
  LogLines(1);
  EXPECT_EQ(Shown(), "0.02:a needle\n0.02:<color=#FF0000>Needle broken</color>\n");
  panel->Find("Colour")->Get<Engine::Toggle>()->SetOn(true);
  Step();
  // With the toggle on, the colour takes in the time as well and is given to plain lines too.
  EXPECT_TRUE(Shown().starts_with("<color=#FFEB04>0.02:a needle</color>\n0.02:<color")) << Shown();
  filter.SetWords("");
  Step();
  EXPECT_TRUE(Shown().ends_with("line 0\n"));
}

}  // namespace
}  // namespace Quarvel
