/*
 * Moves a row at the screen's edge by the height of the banner and back again, as the shown and
 * hidden signals tell it to.
 */
#include "engine/ui/rect.h"
#include "framework/publishing/adverts/adjust_to_banners_height_view.h"
#include "framework/publishing/adverts/null_adverts.h"
#include "tests/framework/views/views_fixture.h"

namespace Quarvel {

struct TestBanners : NullBannerAds {
  bool IsShowing() const override { return isShowing; }
  float GetAdHeightInPercentage() const override { return 0.125f; }
  bool isShowing = false;
};

using BannersTest = ViewsFixture;

TEST_F(BannersTest, WhatStandsAtTheEdgeMakesRoom) {
  TestBanners banners;
  context.Bind<Publishing::IBannerAds>().ToValue(&banners);
  context.BindShared<BannerAdsShownSignal, BannerAdsHiddenSignal>();
  auto& row = world.Create("Row", canvas);
  auto& rect = row.Add<Engine::Rect>();
  rect.SetAnchoredPosition({30, 40});
  row.Add<AdjustToBannersHeightView>();
  Step();
  EXPECT_EQ(rect.AnchoredPosition(), glm::vec2(30, 40));
  // Shown comes twice in a row, since a repeated signal must not add the height again.
  for (const bool shows : {true, true, false}) {
    banners.isShowing = shows;
    if (shows) context.Get<BannerAdsShownSignal>()->Dispatch();
    else context.Get<BannerAdsHiddenSignal>()->Dispatch();
    // The banner takes an eighth of 768, which is 96, so y goes from 40 to 136 and returns to 40
    // once it is hidden.
    EXPECT_NEAR(rect.AnchoredPosition().y, shows ? 40 + 768 / 8 : 40, 0.01);
  }
}

}  // namespace Quarvel
