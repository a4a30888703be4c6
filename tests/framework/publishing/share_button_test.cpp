/*
 * Clicks one share button under two platform names and checks that the store address passed on
 * belongs to the platform of the moment. The addresses come from configuration entries saved
 * beforehand, and a small share service writes down what it is given.
 */
#include "engine/device/device.h"
#include "framework/publishing/buttons/share_button_view.h"
#include "framework/publishing/core/app_services.h"
#include "tests/framework/net/net_fixture.h"

namespace Quarvel {
namespace {

struct Friend : IShareService {
  void ShareWithImage(const std::string& subject, const std::string&, const std::string& storeAddress,
                      const std::string&) override {
    heard = subject + " " + storeAddress;
  }
  std::string heard;
};

TEST_F(NetFixture, EachPhoneSharesThePageOfItsOwnStore) {
  // Each value repeats its own id, so the text that is heard names the entry it was read from.
  for (const char* id : {"ShareSubject", "iOSAppStoreUrl", "GooglePlayAppStoreUrl"})
    gameDB.SaveConfig("general_parameter_config", id,
                      fmt::format(R"({{"id":"{0}","type":"string","value":"my {0}"}})", id));
  Friend whoHears;
  context.Bind<IShareService>().ToValue(&whoHears);
  GoOnline();
  auto& button = world.Create("Share").Add<ShareButtonView>();
  auto& platform = Engine::Device::Facts().platform;
  // The platform is a reference into shared device facts, so the old value is copied here and put
  // back at the end.
  const auto usual = platform;
  for (const auto& [phone, page] :
       {std::pair("iPhone", "my iOSAppStoreUrl"), {"Android", "my GooglePlayAppStoreUrl"}}) {
    platform = phone;
    button.OnClick();
    EXPECT_EQ(whoHears.heard, std::string("my ShareSubject ") + page);
  }
  platform = usual;
}

}  // namespace
}  // namespace Quarvel
