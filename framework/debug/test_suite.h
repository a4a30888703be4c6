#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/inject/inject.h"
#include "engine/world/thing.h"

namespace Engine {
class Context;
}

namespace Quarvel {

/// How a check of a living service went.
struct TestCaseResult {
  enum Code { Success, Failure, CannotArrange, Inconclusive };
  Code Result = Success;
  std::string Details;
};

/// A condition, and what is said when it isn't met.
struct TestPrecondition {
  std::function<bool()> preCondition;
  std::string notMetDetails;
};

/// A check that a tester runs with a button in the game.
struct TestCase {
  using Report = std::function<void(const TestCaseResult&)>;

  /// Reports at once, later or never.
  std::function<void(Report)> Test;
  std::string Description, Details;
  std::vector<TestPrecondition> preconditions;

  /// Reports `CannotArrange` in place of a test whose condition isn't met.
  void Run(const Report& report) const;
};

/// Checks that belong together.
class TestSuite : public Engine::Thing {
 public:
  const std::vector<std::shared_ptr<TestCase>>& Tests() const { return tests; }
  void AddTest(std::function<void(TestCase::Report)> test, std::string description, std::string details = "",
               std::vector<TestPrecondition> preconditions = {});

 private:
  std::vector<std::shared_ptr<TestCase>> tests;
  Inject<Engine::Context> injector;
};

}  // namespace Quarvel
