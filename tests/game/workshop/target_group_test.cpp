/*
 * Checks how garments are hung in the scene's places, and what happens if there is no place for
 * one. The first test builds a group by hand, gives it two places and loads garments into them;
 * the second enters the real workshop after changing its places, then tries to go on and to leave.
 */
#include <gmock/gmock.h>

#include "engine/content/object_tree.h"
#include "engine/models/mesh_renderer.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/workshop/diy_scene_manager.h"
#include "game/workshop/diy_scene_target_group.h"
#include "tests/engine/field.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY {
namespace {

class TargetGroupTest : public GameFixture {
 protected:
  TargetGroupTest() : GameFixture(LumoSceneID::CoverPage) {}
};

TEST_F(TargetGroupTest, EachKindHangsInItsPlaceAsLargeAsThatSays) {
  auto &rail = world.Create("Rail"), &box = world.Create("Box");
  box.SetPosition({3, 1, 0});
  auto& group = world.Create("Places").Add<DIYSceneTargetGroup>();
  // The box is for dresses alone. The rail stands under `None`, which serves kinds without a place
  // of their own, and asks for no size.
  FieldOf<std::vector<DIYSceneTargetGroup::SceneTarget>>(group, "targets") = {
      {DIYSceneType::Dress, box, glm::vec3(9, 0.5f, 9), {}}, {DIYSceneType::None, rail, {}, {}}};

  const auto workshop = RezeZedi::LumoRoot::GetInstance<DIYConfigData>();
  // The kind and the garment's id have to be set before loading. What hung there before is
  // unloaded, so a pointer from an earlier call is not to be used after the next.
  const auto hang = [&](DIYSceneType kind) {
    group.SetCurrSceneType(kind);
    group.UpdateDressIdByData(&workshop->GetSceneConfigData(kind)->ItemDatas.front().second);
    group.UnloadTargetItemGo(DIYTargetItemType::Final);
    return group.LoadTargetItemGo(DIYTargetItemType::Final);
  };
  const auto* top = hang(DIYSceneType::Top);
  ASSERT_TRUE(top);
  EXPECT_EQ(top->Parent(), &rail);
  EXPECT_EQ(top->LocalScale(), glm::vec3(1));

  const auto* dress = hang(DIYSceneType::Dress);
  ASSERT_TRUE(dress);
  EXPECT_EQ(dress->Parent(), &box);
  // Empty at first, so that the garment's bounds start from its first part and not from the
  // origin.
  std::optional<Engine::Box> room;
  for (auto* part : dress->GetAllInChildren<Engine::MeshRenderer>())
    room = room ? room->With(part->Bounds()) : part->Bounds();
  // Of 9 by 0.5 by 9 the height is the tightest, so it decides the scale.
  EXPECT_NEAR(room->Size().y, 0.5f, 1e-3f);
  EXPECT_LT(glm::distance(room->Middle(), box.Position()), 1e-3f);
}

// A workshop without a place for them stands still, and she gets out.
TEST_F(TargetGroupTest, AKindWithoutAPlaceIsNamedAndNothingMoves) {
  // Every place is made one for dresses, `None` included, so a top finds nothing to fall back on.
  world.scenes.source = [](const std::string& name) {
    auto tree = Engine::LoadSceneTree(name);
    if (auto* group = tree->GetInChildren<DIYSceneTargetGroup>())
      for (auto& target : FieldOf<std::vector<DIYSceneTargetGroup::SceneTarget>>(*group, "targets"))
        target.sceneType = DIYSceneType::Dress;
    return tree;
  };
  Enter(LumoSceneID::DIY);
  EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("scene [Top] target NOT found!"),
                                               testing::HasSubstr("InitDress: scene target NOT exist!"),
                                               testing::HasSubstr("InitCamera: scene target NOT exist!")));
  auto& manager = *world.FindFirst<DIYSceneManager>();
  // Without a step both calls must come to nothing, and the way back must still work.
  manager.SwitchNextStep();
  manager.EnterNextScene();
  Wait(1);
  EXPECT_FALSE(manager.CurrStep());
  Play("back");
  Arrive();
  EXPECT_EQ(Scene(), "Map");
}

}  // namespace
}  // namespace Game::DIY
