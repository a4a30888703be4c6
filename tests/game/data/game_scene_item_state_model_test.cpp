/*
 * Checks that unlocks and purchases belong to the scene that is current when they are made, and
 * that the signal for a wholly opened scene comes once.
 */
#include "game/data/game_scene_item_state_model.h"

#include <gtest/gtest.h>

#include "engine/inject/context.h"

namespace Game {
namespace {

TEST(GameSceneItemStateModelTest, TwoItemsOpenAllOfAScene) {
  Engine::Context context;
  context.Bind<RezeZedi::UpdateRvStatusSignal>().ToSingleton();
  context.Bind<GameSceneItemStateModel>().ToSingleton();
  auto& model = *context.Get<GameSceneItemStateModel>();
  int told = 0;
  context.Get<RezeZedi::UpdateRvStatusSignal>()->AddListener(nullptr, [&] { ++told; });

  model.TempUnlockItem("hat");
  model.CurrSceneId = LumoSceneID::Contest;
  EXPECT_FALSE(model.IsTempUnlocked("hat")) << "no scene was open";
  for (const char* item : {"hat", "hat", "scarf", "boots"}) {
    // The gown is never bought, so it must be open exactly from the signal on. The repeated hat
    // and the third item must not raise the signal again.
    EXPECT_EQ(model.IsTempUnlocked("gown"), told > 0);
    model.PurchaseItem(item);
    EXPECT_TRUE(model.IsTempUnlocked(item));
  }
  EXPECT_EQ(told, 1);

  model.CurrSceneId = LumoSceneID::MakeupFace;
  EXPECT_FALSE(model.IsItemPurchased("hat"));
  // Clears just the current scene, so the hat bought in Contest survives this call and goes with
  // the next.
  model.ClearTempUnlockFlags();
  model.CurrSceneId = LumoSceneID::Contest;
  EXPECT_TRUE(model.IsItemPurchased("hat"));
  model.ClearTempUnlockFlags();
  EXPECT_FALSE(model.IsItemPurchased("hat"));
}

}  // namespace
}  // namespace Game
