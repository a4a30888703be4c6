#include "shell/localization/lumo_localization.h"

#include <gmock/gmock.h>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/ui/image.h"
#include "tests/shell/loop_fixture.h"

namespace {

using RezeZedi::Localization::LumoLocalization;
using LocalizationTest = LoopFixture;

TEST_F(LocalizationTest, KnowsWhatItHasWordsFor) {
  EXPECT_TRUE(LumoLocalization::Exists("txt_title_settings"));
  EXPECT_FALSE(LumoLocalization::Exists("txt_of_tomorrow"));
}

TEST_F(LocalizationTest, TheLogoGoesByTheDeviceAlone) {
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
