/*
 * Checks the lookups that config models offer over their tables: parameters by type, achievements
 * by store, texts by language and bindings as a list. Rows are saved before the model is made, or
 * saved later and announced with SyncConfigsSignal, so that the model reads them.
 */
#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/text_config_model.h"
#include "framework/data/models/wexo_config_model.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::HasSubstr;

class ConfigModelsTest : public ModelFixture {};

TEST_F(ConfigModelsTest, ParametersAreReadByTheirType) {
  // Each id names its case. Numbers and bools may have blanks around them, while a string keeps
  // its own.
  const struct {
    const char *id, *type, *value;
  } rows[] = {{"int", "int", " 12 "},     {"letters", "int", "12x"},         {"INT", "Int", "12"},
              {"float", "float", "1.5"},  {"comma", "float", "1,5"},         {"thousands", "float", "1,250.5"},
              {"bool", "bool", " TRUE "}, {"string", "string", " as it is "}};
  for (const auto& row : rows)
    SaveConfig("general_parameter_config", row.id,
               fmt::format(R"({{"id":"{}","type":"{}","value":"{}"}})", row.id, row.type, row.value));
  const auto& parameters = Make<GeneralParameterConfigModel>();
  EXPECT_EQ(parameters.GetInt("int", 0), 12);
  // "12x" is refused as a whole and not read as 12, so the caller's default comes back.
  EXPECT_EQ(parameters.GetInt("letters", -1), -1);
  EXPECT_FLOAT_EQ(parameters.GetFloat("float", 0), 1.5f);
  // A comma groups thousands and is no decimal mark: "1,250.5" gives 1250.5, but "1,5" gives the
  // default.
  EXPECT_FLOAT_EQ(parameters.GetFloat("comma", -1), -1);
  EXPECT_FLOAT_EQ(parameters.GetFloat("thousands", -1), 1250.5f);
  EXPECT_TRUE(parameters.GetBool("bool", false));
  EXPECT_EQ(parameters.GetString("string", ""), " as it is ");
  EXPECT_EQ(parameters.GetInt("EnergySystemMaxCharge", 0), 5) << "shipped";
  // Values that couldn't be parsed fell back to the default without a log line. An unknown type or
  // a missing id, as below, is logged.
  EXPECT_EQ(TakeLog().size(), 0u);

  // The type is compared with its case, so "Int" is not "int", although the value 12 would parse.
  EXPECT_EQ(parameters.GetInt("INT", -1), -1);
  EXPECT_EQ(parameters.GetString("none", "x"), "x");
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr("GetInt: called for id=\"INT\" that stored as type=Int. Returning default value."),
                          HasSubstr("GetString: id=\"none\" not found. Returning default value.")));
}

TEST_F(ConfigModelsTest, AchievementsAreThoseOfTheStore) {
  SaveConfig("achievement_config", "1", R"({"id":"1","name":"first","achievementId":"apple","store":"ios"})");
  SaveConfig("achievement_config", "2", R"({"id":"2","name":"first","achievementId":"plum","store":"google"})");
  const auto& achievements = Make<AchievementsConfigModel>();
  EXPECT_EQ(achievements.GetAchievementId("first"), "plum");
  // Both rows share the name "first", and the platform decides between them at the time of the
  // call: the same model answers plum, then apple.
  Engine::Device::Facts().platform = "iPhone";
  EXPECT_EQ(achievements.GetAchievementId("first"), "apple");
  Engine::Device::Facts().platform = "Android";
  EXPECT_EQ(achievements.GetAchievementId("none"), "");
}

TEST_F(ConfigModelsTest, TextsAndBindingsAreLookedUp) {
  context.BindShared<SettingsStateModel>();
  const auto& texts = Make<TextConfigModel>();
  EXPECT_EQ(texts.GetText("rank_01"), "You are a Thread Picker now.");
  // The text follows the language set at the moment, without a reload. A language that has no text
  // gives an empty string.
  context.Get<SettingsStateModel>()->SetLanguage("xx");
  EXPECT_EQ(texts.GetText("rank_01"), "");

  auto& wexo = Make<WexoConfigModel>();
  EXPECT_FALSE(wexo.GetBindings().empty());
  SaveConfig("wexo_config", "Bindings",
             R"({"id":"Bindings","bindings":[{"Bind":"A","To":"B","Options":["ToSingleton"]}]})");
  // The model was made before the row was saved, so it has to be told to read the table again.
  context.Get<SyncConfigsSignal>()->Dispatch({"wexo_config"});
  EXPECT_EQ(wexo.GetBindings().at(0)->ToString(), "{ Bind:A, To:B, Options:ToSingleton }");
}

}  // namespace Quarvel
