/*
 * Checks that a temporarily unlocked hat and a released filter button both outlast 300 seconds
 * away from the game and are both closed after 301, by moving the world's clock around the focus
 * calls.
 */
#include "game/data/game_global_data.h"

#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "shell/economy/button_state_data.h"
#include "shell/economy/lumo_ads_control.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using RezeZedi::ButtonStateData;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

class GameGlobalDataTest : public GameFixture {
 protected:
  GameGlobalDataTest() : GameFixture(LumoSceneID::CoverPage) {}
};

TEST_F(GameGlobalDataTest, WhatVideosOpenedClosesForWhoStaysAwayForLongerThanFiveMinutes) {
  auto wardrobe = LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
  wardrobe->TempUnlockItem("hat_sun");
  ButtonStateData::AddRelease("filter");
  auto* adverts = LumoMainController::AdsControl();
  adverts->OnFocus(false);
  // Focus is lost once, before the loop, so the steps add up: the second return comes 300 + 1
  // seconds after it.
  for (const int seconds : {300, 1}) {
    world.clock.SetNow(world.clock.Now() + std::chrono::seconds(seconds));
    adverts->OnFocus(true);
    EXPECT_EQ(wardrobe->IsTempUnlocked("hat_sun"), seconds == 300);
    EXPECT_EQ(ButtonStateData::IsReleased("filter"), seconds == 300);
  }
}

}  // namespace
}  // namespace Game
