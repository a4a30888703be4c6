/*
 * Shows a suite as a column of rows and runs a test when its button is pressed. TestSuiteView
 * makes one row for each test and hands it over through SetData; the row then runs its test and
 * shows what is reported.
 */
#include "framework/debug/test_suite_view.h"

#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(TestCaseView);
LUMO_CLASS(TestSuiteView);

void TestCaseView::SetData(std::shared_ptr<TestCase> value) {
  test = std::move(value);
  ActButton->GetInChildren<Engine::Text>()->words = test->Description;
  details->words = test->Details;
  // Adds a listener on each call, so a row should get its data once.
  ActButton->click.AddListener(this, &TestCaseView::Run);
}

void TestCaseView::Run() {
  // It may report when the panel is long gone.
  test->Run([row = Ref<TestCaseView>(*this)](const TestCaseResult& result) {
    if (row) row->Show(result);
  });
}

void TestCaseView::Show(const TestCaseResult& result) {
  // Indexed by TestCaseResult::Code, so the order must match the enum: Success green, Failure red,
  // CannotArrange magenta, Inconclusive yellow. A new code needs a colour here.
  constexpr glm::vec4 colours[] = {{0, 1, 0, 1}, {1, 0, 0, 1}, {1, 0, 1, 1}, {1, 0.92f, 0.016f, 1}};
  resultImage->colour = colours[result.Result];
  // A result without details leaves the text as it was.
  if (!result.Details.empty()) details->words = result.Details;
}

void TestSuiteView::SetData(std::shared_ptr<TestSuite> suite) {
  // Keeps the suite alive while the view is open, since its tests may hold a plain pointer to it.
  _testSuite = std::move(suite);
  const auto row = Engine::Resources::Load<Engine::Object>("Debug/TestSuites/DebugTest");
  for (const auto& test : _testSuite->Tests()) {
    auto& shown = GetWorld().Instantiate(*row, layout.Get());
    shown.name = test->Description;
    shown.Get<TestCaseView>()->SetData(test);
  }
}

void TestSuiteView::Close() { GetWorld().Destroy(GetObject()); }

}  // namespace Quarvel
