/*
 * Checks where the game's words come from and which language is shown. Texts can arrive as a file,
 * as a finished table or through loadFunction, and each test asks for a key afterwards to see
 * which source won. The two picture tests show that a key can choose a sprite and that a logo
 * follows the device's language. Language and sources are shared by the whole program, so what a
 * test changes has to be put back.
 */
#include "shell/localization/lumo_localization.h"

#include <gmock/gmock.h>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/ui/image.h"
#include "shell/localization/lumo_localize_view.h"
#include "shell/localization/text_table.h"
#include "tests/shell/start_fixture.h"

namespace {

using RezeZedi::Localization::LumoLocalization;
using LocalizationTest = StartFixture;

TEST_F(LocalizationTest, KnowsWhatItHasWordsFor) {
  EXPECT_TRUE(LumoLocalization::Exists("txt_title_settings"));
  EXPECT_FALSE(LumoLocalization::Exists("txt_of_tomorrow"));
}

TEST_F(LocalizationTest, TextsMayComeFromElsewhereWhileTheGameRuns) {
  EXPECT_THAT(LumoLocalization::KnownLanguages(), testing::Contains("language_fr"));
  Engine::TextFile file;
  file.name = "texts/language_fr";
  LumoLocalization::Load(file);
  // The file has no text yet, which brings one line in the log. The second Load of the same file
  // has words and succeeds.
  EXPECT_EQ(log.Take().size(), 1u);
  file.text = "hello = Salut";
  LumoLocalization::Load(file);
  EXPECT_EQ(LumoLocalization::Get("hello"), "Salut");
  // The loaded file takes the place of what was known before instead of being added to it.
  EXPECT_THAT(LumoLocalization::KnownLanguages(), testing::ElementsAre("language_fr"));

  LumoLocalization::SetDictionary(
      RezeZedi::Localization::TextTable::FromCsv("KEY,language_en,language_fr\nhello,Hello,Bonjour\n"));
  EXPECT_EQ(LumoLocalization::Get("hello"), "Bonjour");
  // French is still the language, but this table has no such column, so its German one is used.
  LumoLocalization::SetDictionary(RezeZedi::Localization::TextTable::FromCsv("KEY,language_de\nhello,Hallo\n"));
  EXPECT_EQ(LumoLocalization::Get("hello"), "Hallo");

  LumoLocalization::loadFunction = [](const std::string& name) {
    return name == "GameLocalization" ? "KEY,language_de\nhello,Hallo\n" : "";
  };
  LumoLocalization::SetLanguage("language_de");
  EXPECT_EQ(LumoLocalization::Get("hello"), "Hallo");

  // Without the function the game's own texts are loaded again, which the known title proves. Left
  // in place, it would also answer in later tests.
  LumoLocalization::loadFunction = nullptr;
  LumoLocalization::SetLanguage("language_en");
  EXPECT_TRUE(LumoLocalization::Exists("txt_title_settings"));
}

TEST_F(LocalizationTest, BlankLinesAboveATableCostNoText) {
  // One blank line ends in a line feed alone, the other in carriage return and line feed; neither
  // may be taken for the heading.
  const auto table = RezeZedi::Localization::TextTable::FromCsv("\n\r\nKEY,language_en\nhello,Hello\n");
  ASSERT_TRUE(table.Find("hello", 0));
  EXPECT_EQ(*table.Find("hello", 0), "Hello");
}

TEST_F(LocalizationTest, APictureMayBeItsOwnKey) {
  auto& object = world.Create("picture");
  const auto& image = object.Add<Engine::Image>();
  object.Add<RezeZedi::Localization::LumoLocalizeView>().SetKey("ico-letter");
  EXPECT_EQ(image.sprite, Engine::Resources::Load<Engine::Sprite>("ico-letter"));
}

TEST_F(LocalizationTest, TheLogoGoesByTheDeviceAlone) {
  // A reference to the device's own facts, so writing to it changes what the game sees. The checks
  // below don't end the test when they fail, so the old value is put back either way.
  auto& language = Engine::Device::Facts().language;
  const std::string before = language;
  for (const auto& [device, logo] : {std::pair("zh_TW", "ico-letter"), {"de_DE", "ico-ok"}}) {
    language = device;
    auto& shown = world.Instantiate(*Engine::Resources::Load<Engine::Object>("TwoLogos"));
    Step();
    EXPECT_EQ(shown.Get<Engine::Image>()->sprite, Engine::Resources::Load<Engine::Sprite>(logo)) << device;
  }
  language = before;
}

}  // namespace
