/*
 * Feeds LoadBindingsCommand a saved wexo_config with three bindings and looks at what the context
 * then holds. The table must be saved before StartSignal is dispatched, since the command runs on
 * that signal. A class that doesn't exist and an option that doesn't exist must neither stop the
 * command nor leave their services without a provider.
 */
#include "app/bindings/load_bindings_command.h"

#include "framework/data/models/wexo_config_model.h"
#include "framework/events/application_signals.h"
#include "framework/publishing/core/app_services.h"
#include "framework/publishing/core/core_services.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

/// A service that the configuration may choose.
class TestAppInfo : public IAppInfo {
 public:
  std::string ApplicationId() const override { return "lumo"; }
  std::string BundleIdentifier() const override { return "lumo"; }
  // The test knows by this value that the configured class was chosen.
  std::string BundleVersion() const override { return "7"; }

  BOOST_DESCRIBE_CLASS(TestAppInfo, (IAppInfo), (), (), ())
};
LUMO_CLASS(TestAppInfo);

class LoadBindingsTest : public ModelFixture {};

TEST_F(LoadBindingsTest, TheConfigurationChoosesAndTheRestDoesNothing) {
  SaveConfig("wexo_config", "Bindings", R"({"id": "Bindings", "bindings": [
      {"Bind": "Quarvel.IShareService", "To": "Quarvel.NoSuchClass", "Options": ["ToSingleton"]},
      {"Bind": "Quarvel.ICrashTools", "To": "Quarvel.NullOrvoCrashTools", "Options": ["Forever"]},
      {"Bind": "Quarvel.IAppInfo", "To": "Quarvel.TestAppInfo", "Options": ["ToSingleton", "CrossContext"]}]})");
  context.Bind<Engine::Context>().ToValue(&context);
  context.BindShared<WexoConfigModel>();
  context.On<StartSignal>().Run<LoadBindingsCommand>();
  context.Get<StartSignal>()->Dispatch();

  // ElementsAre wants exactly one line: the unknown option is reported, the unknown class passes
  // without a word.
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::HasSubstr("Forever")));
  EXPECT_EQ(context.Get<IAppInfo>()->BundleVersion(), "7");
  EXPECT_TRUE(context.Get<IShareService>());
  EXPECT_TRUE(context.Get<ICrashTools>());
}

}  // namespace Quarvel
