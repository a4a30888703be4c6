/*
 * Uploads config models to a pretend server that notes each request and answers at once with an
 * empty object. Rows are saved to the local tables first, then a tool component is asked to upload
 * a model, and stepping the world lets the requests go out. What is checked is the list of sent
 * lines, together with the debug flag and the scene name that decide whether anything is sent at
 * all.
 */
#include "framework/net/upload_config.h"

#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "framework/config/data_element.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/data/models/category_config_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/item_config_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/data/models/text_config_model.h"
#include "framework/net/connection_handler.h"
#include "framework/net/leaderboard_config_model.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using Engine::HttpRequest;

class UploadConfigTest : public ModelFixture {
 protected:
  UploadConfigTest() {
    Engine::Context::FillComponentsOf(world);
    HttpRequest::SetServer([this](const HttpRequest& request) {
      // A request becomes the last part of its address, a space and its body, as in "Rank [...]".
      // The tests below split at that first space.
      sent.push_back(request.address.substr(request.address.rfind('/') + 1) + " " + request.body.value_or(""));
      return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, "{}"};
    });
    context.BindShared<ConnectionHandler, ItemConfigModel, AchievementsConfigModel, LeaderboardConfigModel,
                       GeneralParameterConfigModel, CategoryConfigModel, TextConfigModel, RankConfigModel>();
  }
  ~UploadConfigTest() override {
    // The server function holds this fixture and the debug flag is shared by the whole process, so
    // both are put back before the next test begins.
    HttpRequest::SetServer(nullptr);
    Engine::Device::Facts().isDebugBuild = false;
  }
  std::vector<std::string> sent;
};

// It has the fields of a rank but a table name of its own, which has to win when the model is
// uploaded.
struct PerkConfig : RankConfigData {
  static std::string GetServerTableName() { return "Perks"; }

  BOOST_DESCRIBE_CLASS(PerkConfig, (RankConfigData), (), (), ())
};
struct PerkModel : ConfigModel<PerkConfig> {};

TEST_F(UploadConfigTest, SendsRowByRowFromItsSceneOnly) {
  SaveConfig("rank_config", "first", R"({"id":"first","index":1,"name":"Été"})");
  SaveConfig("rank_config", "second", R"({"id":"second","index":2})");
  auto& tool = world.Create("Tool").Add<UploadConfig>();
  const auto& ranks = *context.Get<RankConfigModel>();
  // The size check at the top of a round covers the round before it. Only the third pair, a debug
  // build in the scene UploadConfig, may send, and it sends one request for each rank.
  for (const auto& [isDevelopment, scene] : {std::pair(false, "Upload"), {true, "Map"}, {true, "UploadConfig"}}) {
    TakeLog();
    EXPECT_EQ(sent.size(), 0u);
    Engine::Device::Facts().isDebugBuild = isDevelopment;
    world.scenes.Active().name = scene;
    tool.UploadConfigModel(ranks);
    Step(10);
  }
  ASSERT_EQ(sent.size(), ranks.GetAllConfigs().size());
  const auto rows = Data::DataElement::Parse(sent.front().substr(sent.front().find(' ')));
  EXPECT_TRUE(sent.front().starts_with("Rank [")) << sent.front();
  EXPECT_EQ(rows[0]["id"].ToText(), ranks.GetAllConfigs().front()->id);
  tool.UploadConfigModel(Make<PerkModel>());
  tool.OnUploadClick();
  Step(100);
  EXPECT_THAT(sent, testing::Contains(testing::StartsWith("Perks [")));
  EXPECT_THAT(sent, testing::Contains(testing::StartsWith("GeneralParameter [")));
}

TEST_F(UploadConfigTest, KnowsTheServersNames) {
  // The ending "_config" falls away and each remaining part gets a capital, so "item_group_config"
  // gives "ItemGroup"; "item" has no ending to lose and gives "Item".
  for (const auto& [table, name] :
       {std::pair("item_group_config", "ItemGroup"), {"fan_bonus_config", "FanBonus"}, {"item", "Item"}})
    EXPECT_EQ(UploadConfig::AdjustTableToServerTableName(table), name);
}

}  // namespace Quarvel
