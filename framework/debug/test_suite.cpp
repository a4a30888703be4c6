/*
 * Builds the cases of a suite and runs them behind their conditions. AddTest gets each case from
 * the injector, so the injector must be filled before the first call.
 */
#include "framework/debug/test_suite.h"

#include "engine/inject/context.h"

namespace Quarvel {

// The first unmet condition ends the run and gives its details to the report, so the order of the
// list decides which message is seen. Test may then rely on all of them.
void TestCase::Run(const Report& report) const {
  for (const auto& precondition : preconditions)
    if (!precondition.preCondition()) return report({TestCaseResult::CannotArrange, precondition.notMetDetails});
  Test(report);
}

void TestSuite::AddTest(std::function<void(TestCase::Report)> test, std::string description, std::string details,
                        std::vector<TestPrecondition> preconditions) {
  const auto added = injector->Get<TestCase>().Share();
  added->Test = std::move(test);
  added->Description = std::move(description);
  added->Details = std::move(details);
  added->preconditions = std::move(preconditions);
  tests.push_back(added);
}

}  // namespace Quarvel
