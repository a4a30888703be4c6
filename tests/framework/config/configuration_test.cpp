/*
 * Checks how configuration documents are found and combined from the variants in several folders,
 * and what the configuration service gives before and after Init. The fixture mounts a temporary
 * folder as content, and Write puts JSON documents below its config folder.
 */
#include "framework/config/configuration.h"

#include <gtest/gtest.h>

#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"

namespace Quarvel {

class ConfigurationTest : public testing::Test {
 protected:
  ConfigurationTest() {
    Engine::Files::MakeFolder(folder);
    Engine::ContentFiles::Mount(folder, "", true);
  }
  ~ConfigurationTest() override {
    Engine::ContentFiles::Unmount(folder);
    Engine::Files::Delete(folder);
  }
  void Write(const std::string& place, const std::string& json) {
    Engine::Files::Write(folder + "/config/" + place + ".json", json);
  }

  const std::string folder = Engine::Folders::Temporary() + "/configuration";
};

TEST_F(ConfigurationTest, TheMostSpecificVariantCounts) {
  // A document that is not there gives null, and that answer is not kept: the same name is found
  // once its files are written.
  EXPECT_TRUE(Configuration::Get("colours").IsNull());
  Write("Framework/colours", R"({"a":1,"b":2,"c":3,"o":{"b":1}})");
  Write("Android/Framework/colours", R"({"a":10,"b":20})");
  Write("LocalFramework/colours", R"({"a":100,"o":{"a":1}})");
  const auto colours = Configuration::Get("colours");
  // For "a" the values 1, 10 and 100 compete and LocalFramework wins; "b" comes from Android and
  // "c" from Framework. The object "o" is taken whole from the winner, so its "b" is gone.
  EXPECT_EQ(colours.Count(), 4);
  EXPECT_EQ(colours["a"].ToInt(), 100);
  EXPECT_EQ(colours["b"].ToInt(), 20);
  EXPECT_EQ(colours["c"].ToInt(), 3);
  EXPECT_EQ(colours["o"].ToText(), R"({"a": 1})");
  Write("Android/LocalFramework/colours", "{}");
  EXPECT_EQ(Configuration::Get("colours"), colours) << "it is read once";
}

TEST_F(ConfigurationTest, FilesOfThisMachineAloneMeanDevelopment) {
  Write("Framework/colours", "{}");
  EXPECT_FALSE(Configuration::IsDevelopment());
  // An empty LocalFramework folder is enough, even one below texts instead of config.
  Engine::Files::MakeFolder(folder + "/texts/LocalFramework");
  EXPECT_TRUE(Configuration::IsDevelopment());
}

TEST_F(ConfigurationTest, ABrokenDocumentIsTold) {
  Write("Framework/broken", "{");
  EXPECT_THROW(Configuration::Get("broken"), Data::ParseError);
}

TEST_F(ConfigurationTest, TheGameShipsTwoServersThatDiffer) {
  ConfigurationService service;
  EXPECT_EQ(service.GetServerUrl(), "N/A");
  service.Init();
  EXPECT_NE(service.GetServerUrl(), "N/A");
  EXPECT_NE(service.GetServerUrl(), service.GetConfigParam("serverDev"));
  EXPECT_EQ(service.GetConfigParam("more"), "N/A");
}

}  // namespace Quarvel
