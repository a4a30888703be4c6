/*
 * Opens the NeedBuyGold sheet and checks that its Go button first shrinks the card and then, some
 * seconds later, leads to the Contest scene.
 */
#include "shell/buttons/lumo_ui_normal_button.h"
#include "tests/shell/cover_fixture.h"

namespace {

class NeedBuyGoldTest : public CoverFixture {
 protected:
  NeedBuyGoldTest() : CoverFixture("NeedBuyGold") { Wait(0.6); }
};

TEST_F(NeedBuyGoldTest, LeadsToTheContest) {
  Tap(Get<RezeZedi::LumoUINormalButton>("Card/Go"));
  Wait(0.3);
  EXPECT_LT(sheet->Find("Card")->LocalScale().x, 0.9);
  Wait(4);
  EXPECT_EQ(world.scenes.Active().name, "Contest");
}

}  // namespace
