/*
 * Checks which log calls get past the thresholds, how odd severities and module names are treated,
 * and what text comes out. The fixture is itself the provider: a call that passes ends in Write,
 * which keeps it as one line until Taken empties the list. Provider, thresholds and the Enabled
 * switch are static, so TearDown puts them back for the next test. The last test uses the provider
 * found in place and listens on the engine's log instead.
 */
#include "framework/log/core_logger.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "framework/config/data_element.h"
#include "framework/data/models/wexo_settings_data.h"

namespace Quarvel {

using testing::ElementsAre;

class CoreLoggerTest : public testing::Test, public CoreLogger::ILoggerProvider {
 protected:
  // The pointer is built on an empty owner, so it points to the fixture without owning it and
  // never deletes it.
  void SetUp() override { CoreLogger::SetProvider({std::shared_ptr<void>(), this}); }
  void TearDown() override {
    CoreLogger::SetProvider(before);
    CoreLogger::SetThresholds(Data::DataObject());
    CoreLogger::Enabled = false;
  }
  void Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) override {
    lines.push_back(fmt::format("{} {} {}", static_cast<int>(severity), module, message));
  }
  std::vector<std::string> Taken() { return std::exchange(lines, {}); }

  // Read while the fixture is constructed, which is before SetUp puts the fixture in its place.
  std::shared_ptr<ILoggerProvider> before = CoreLogger::Provider();
  std::vector<std::string> lines;
};

void LogAll(const char* module) {
  CoreLogger::LogTrace(module, "a");
  CoreLogger::LogInfo(module, "b");
  CoreLogger::LogDebug(module, "c");
  CoreLogger::LogNotice(module, "d");
  CoreLogger::LogWarning(module, "e");
  CoreLogger::LogError(module, "f");
  CoreLogger::LogCritical(module, "g");
}

TEST_F(CoreLoggerTest, LetsPassWhatReachesTheModulesThreshold) {
  LogAll("Somebody");
  EXPECT_THAT(Taken(),
              ElementsAre("100 Somebody a", "400 Somebody d", "500 Somebody e", "600 Somebody f", "700 Somebody g"));

  // "Somebody" isn't in the table and follows Default: notice and warning now fall away, while
  // trace still passes although Error is higher.
  CoreLogger::SetThresholds(Data::DataObject{{"Default", "Error"}, {"Tasks", "Trace"}, {"Pool", "warning"}});
  LogAll("Somebody");
  EXPECT_THAT(Taken(), ElementsAre("100 Somebody a", "600 Somebody f", "700 Somebody g"));
  EXPECT_EQ(CoreLogger::GetThreshold(LoggerModules::GameApplication), CoreLogger::Error);
  EXPECT_EQ(CoreLogger::GetThreshold("Pool"), CoreLogger::Trace) << "a word that is none of the seven";
  CoreLogger::Enabled = true;
  LogAll("Tasks");
  EXPECT_EQ(Taken().size(), 7u);
}

TEST_F(CoreLoggerTest, ContentSwitchesItOn) {
  WexoSettingsData settings;
  EXPECT_TRUE(Engine::FromJson(R"({"IsCoreLoggerEnabled": true})", settings));
  CoreLogger::LogInfo("Somebody", "b");
  EXPECT_THAT(Taken(), ElementsAre("200 Somebody b"));
}

TEST_F(CoreLoggerTest, SortsNumbersIntoThreeKinds) {
  CoreLogger::Enabled = true;
  // The number itself is not kept: 200 and 499 become 300, 550 becomes 500 and 700 becomes 600.
  for (const int severity : {200, 499, 550, 700}) CoreLogger::Log(severity, LoggerModules::Tasks, "x");
  EXPECT_THAT(Taken(), ElementsAre("300 Tasks x", "300 Tasks x", "500 Tasks x", "600 Tasks x"));
}

TEST_F(CoreLoggerTest, KeepsTheDefaultModulesThresholdWhenItIsFull) {
  // Modules stay for good, so this happens in a process of its own.
  const auto fill = [this] {
    // The name is made from the count, so each round registers a new one and the loop comes to an
    // end.
    while (CoreLogger::Modules().size() < 100)
      CoreLogger::RegisterModule(fmt::format("M{}", CoreLogger::Modules().size()));
    CoreLogger::SetThreshold("One too many", CoreLogger::Critical);
    const bool isTold = lines == std::vector<std::string>{
                                     "500 Logger unable to register module One too many - too many modules already!"};
    // The exit code carries the verdict out of the child process; module 0 must still have its
    // threshold of 0.
    std::exit(isTold && CoreLogger::GetThreshold(0) == 0 ? 0 : 1);
  };
  EXPECT_EXIT(fill(), testing::ExitedWithCode(0), "");
}

TEST(EngineLoggerProvider, WritesEachSeverityToItsChannel) {
  std::vector<std::pair<Engine::LogLevel, std::string>> lines;
  const auto before = Engine::Log::SetHandler(
      [&](Engine::LogLevel level, std::string_view, std::string_view text) { lines.emplace_back(level, text); });
  CoreLogger::LogNotice("low memory");
  CoreLogger::LogWarning("Tasks", "late");
  CoreLogger::LogCritical("Tasks", "lost");
  // The handler refers to a local list, so it has to go before the test returns.
  Engine::Log::SetHandler(before);
  EXPECT_THAT(lines, ElementsAre(std::pair(Engine::LogLevel::Info, "0:Notice:                  Default:low memory"),
                                 std::pair(Engine::LogLevel::Warning, "0:Warning:                  Tasks:late"),
                                 std::pair(Engine::LogLevel::Error, "0:Critical:                  Tasks:lost")));
}

}  // namespace Quarvel
