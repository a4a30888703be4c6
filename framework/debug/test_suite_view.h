#pragma once

#include "engine/ui/controls/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/debug/test_suite.h"

namespace Quarvel {

/// One test: its button runs it, its colour tells how it went.
class TestCaseView : public Engine::Component {
 public:
  void SetData(std::shared_ptr<TestCase> test);

 private:
  void Run();
  void Show(const TestCaseResult& result);

  Ref<Engine::Button> ActButton;
  Ref<Engine::Image> resultImage;
  Ref<Engine::Text> details;
  std::shared_ptr<TestCase> test;

  BOOST_DESCRIBE_CLASS(TestCaseView, (Engine::Component), (), (), (ActButton, resultImage, details))
};

/// All tests of a suite, one below the other.
class TestSuiteView : public Engine::Component {
 public:
  void SetData(std::shared_ptr<TestSuite> suite);
  void Close();

 private:
  Ref<Engine::Object> layout;
  std::shared_ptr<TestSuite> _testSuite;

  BOOST_DESCRIBE_CLASS(TestSuiteView, (Engine::Component), (Close), (), (layout))
};

}  // namespace Quarvel
