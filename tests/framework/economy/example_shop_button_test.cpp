/*
 * Checks that a click on the shop button opens the store's modal by way of a signal and its
 * command, and that the close button takes it away again.
 */
#include "framework/economy/store/example_shop_button.h"

#include "tests/framework/views/views_fixture.h"

namespace Quarvel {

class ExampleShopButtonTest : public ViewsFixture {};

TEST_F(ExampleShopButtonTest, OpensTheStore) {
  context.Bind<IModalityManager>().ToValue(*modals);
  context.On<ExampleRequestOpenShopSignal>().Run<ExampleShopButtonCommand>();
  world.Create("Button").Add<ExampleShopButtonView>().OnClick();
  Settle();
  EXPECT_NE(canvas->Find("ExampleShopModal"), nullptr);
  Tap("btnPopupClose");
  Settle();
  EXPECT_FALSE(modals->IsModalPresent());
}

}  // namespace Quarvel
