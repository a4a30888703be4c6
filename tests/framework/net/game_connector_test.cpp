/*
 * Runs a GameConnector as a startup module against a scripted HTTP function and checks, row by
 * row, how many version requests it sends and which dialogs the player sees. The sync type, the
 * scene name and the answers come from the row. The fixture writes a recognisable address into the
 * shipped database for the connection check, so the scripted server can tell that check from a
 * version request. A stub dialog service presses a button at once, which lets the routine go on
 * without a person.
 */
#include "framework/net/game_connector.h"

#include "engine/base/format.h"
#include "engine/base/texts.h"
#include "framework/config/configuration.h"
#include "framework/kernel/game_db_initializer.h"
#include "framework/kernel/module_container.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/views/modals/app_modal_handle.h"
#include "tests/framework/data/database/game_db_fixture.h"

namespace Quarvel {

/// Taps the first button, then the second.
struct HastyPlayer : NullGeneralDialogService {
  // Pushing before indexing makes the dialog count choose the button: the first dialog presses
  // button 0, the second button 1, so a test sees one round more and then an end.
  std::shared_ptr<IModalHandle> Show(const GeneralDialogData& data, bool, bool, bool) override {
    dialogs.push_back(data.title + ": " + data.message);
    data.buttons.at(dialogs.size() - 1)->Dispatch();
    return std::make_shared<AppModalHandle<>>("");
  }
  std::vector<std::string> dialogs;
};

class GameConnectorTest : public GameDbFixture {
 protected:
  static constexpr char check[] = "https://check.example/";

  GameConnectorTest() {
    Ship(7).exec(
        fmt::format("UPDATE general_parameter_config SET general_parameter_config_data = json_set("
                    "general_parameter_config_data, '$.value', '{}') "
                    "WHERE general_parameter_config_id = 'NetworkCheckUrl'",
                    check));
  }
  // The scripted server captures locals of the test by reference and must not outlive it.
  ~GameConnectorTest() override {
    connection.Set("syncType", "Off");
    Engine::HttpRequest::SetServer(nullptr);
  }
  Data::DataObject connection{Configuration::Get("connection")};
};

TEST_F(GameConnectorTest, AsksWhetherThisVersionMayPlay) {
  struct Row {
    const char *type, *answer;
    std::string dialog;
    int requests;
    bool hasInternet = true;
    const char* scene = "Startup";
  };
  using Engine::TextOf;
  const std::string maintenance = TextOf("txt_net_maintenance_title") + ": " + TextOf("txt_net_maintenance_message");
  // Silence is asked about again and a refusal is not: both show two dialogs, but the first takes
  // six version requests and the second two.
  const Row rows[] = {
      {"off", "", "", 0},
      {"Continuous", "{}", "", 1},
      {"Continuous", "", "", 0, true, "UploadConfig"},
      {"Continuous", "", TextOf("txt_net_error_title") + ": " + TextOf("txt_net_error_message"), 6, false},
      {"Continuous", "", maintenance, 6},
      {"Continuous", R"({"error":{"code":17,"title":"New dresses","message":"https://lumo.example"}})",
       "New dresses: " + Engine::Format(TextOf("txt_net_update_message"), "https://lumo.example"), 2},
      {"Continuous", R"({"error":{"code":500}})", maintenance, 2},
  };
  auto& application = world.Create("Application").Add<TaskFactory>();
  application.GetObject().Add<GameDbInitializer>();
  for (const auto& row : rows) {
    SCOPED_TRACE(row.answer);
    connection.Set("syncType", row.type);
    world.scenes.Active().name = row.scene;
    int requests = 0;
    Engine::HttpRequest::SetServer([&](const Engine::HttpRequest& request) {
      // Without internet the check falls through to the row's empty answer and times out too,
      // which is what separates the error dialog from the maintenance one.
      if (row.hasInternet && request.address.starts_with(check)) return Engine::HttpAnswer{"", {}, "pong"};
      requests += request.address.ends_with("/version");
      const std::string text = row.answer;
      // A refusal also comes with status 200; only its body tells.
      return text.empty() ? Engine::HttpAnswer{"timed out", {}, ""}
                          : Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, text};
    });
    const auto player = std::make_shared<HastyPlayer>();
    ServiceResolver services(application);
    services.AddDefault<IGeneralDialogService>(player);
    ModuleContainer modules(application, services);
    modules.FindModules();
    auto& connector = application.GetObject().Add<GameConnector>();
    const auto start = connector.StartRoutine(connector.ModuleInitializer(modules));
    Step(240);
    EXPECT_FALSE(start.IsRunning());
    EXPECT_EQ(requests, row.requests);
    // Builds zero or two copies of the text, so both dialogs must read the same.
    EXPECT_EQ(player->dialogs, std::vector<std::string>(row.dialog.empty() ? 0 : 2, row.dialog));
  }
}

}  // namespace Quarvel
