/*
 * Asks whether another app is on the phone, with native objects made up in place of the plugin.
 * The call goes from the registered class through its "instance" method to a helper, whose
 * "isAppInstalled" gets the app's name as first argument.
 */
#include "engine/device/device.h"
#include "shell/toolkit/lumo_common_android.h"
#include "tests/engine/world_fixture.h"

namespace {

using namespace Engine;

using CommonAndroidTest = WorldFixture;

TEST_F(CommonAndroidTest, KnowsWhatElseIsOnThePhone) {
  constexpr const char* name = "com.rezezedi.lumocommonplugin.LumoCommonPlugin";
  EXPECT_FALSE(LumoCommonAndroid::IsAppInstalled("com.studio.letters"));
  EXPECT_EQ(TakeLog().size(), 1u) << "it has no helper";

  const auto isInstalled = [](NativeArguments given) { return NativeValue(given[0].Text() == "com.studio.letters"); };
  const auto helper = std::make_shared<NativeObject>("helper");
  helper->methods["isAppInstalled"] = isInstalled;
  const auto owner = std::make_shared<NativeObject>(name);
  owner->methods["instance"] = [=](NativeArguments) { return NativeValue(helper); };
  Device::SetClass(name, owner);
  EXPECT_TRUE(LumoCommonAndroid::IsAppInstalled("com.studio.letters"));
  EXPECT_FALSE(LumoCommonAndroid::IsAppInstalled("com.studio.numbers"));
  Device::SetClass(name, nullptr);
}

}  // namespace
