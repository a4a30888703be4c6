/*
 * Drags bows from the list onto garments in the workshop and checks where they are sewn, how they
 * move and turn, and who is told. A test calls `Open` first, which enters the workshop at the
 * decoration step and begins to listen. From then on gestures written as text do the work, and the
 * results are read from the gems on the garment, from `story` for orders and from `ticks` for
 * films. Two tests move a bow by its pose instead, where a finger would be too coarse or too slow.
 */
#include "game/workshop/gems/diy_step_decoration.h"

#include <gmock/gmock.h>

#include "engine/content/object_tree.h"
#include "engine/paint/mesh_painter.h"
#include "engine/rays/mesh_collider.h"
#include "engine/rays/ray_hits.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "game/workshop/diy_scene_manager.h"
#include "tests/engine/field.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY {
namespace {

using RezeZedi::LumoRoot;

/// A garment in the workshop that has been cut, and gems to sew onto it.
class DecorationStepTest : public GameFixture {
 protected:
  DecorationStepTest() : GameFixture(LumoSceneID::CoverPage) {}

  // Has to run before anything else in a test, as `manager` is empty until then. The source of
  // scenes is replaced before entering, so that the sequence already has its extra step when the
  // workshop starts with it.
  void Open(DIYSceneType type = DIYSceneType::Top) {
    world.scenes.source = [](const std::string& name) {
      auto scene = Engine::LoadSceneTree(name);
      // By itself not every garment gets gems.
      if (auto* manager = scene->GetInChildren<DIYSceneManager>()) StepsOf(*manager).push_back(DIYStepType::Decoration);
      return scene;
    };
    LumoRoot::GetInstance<DIYConfigData>()->CurrSceneType = type;
    Enter(LumoSceneID::DIY);
    manager = world.FindFirst<DIYSceneManager>();
    const auto& steps = StepsOf(*manager);
    // Steps are switched by index. The search can't fail, as the step was added above; where a
    // garment has it anyway, the first of the two is taken. With three steps before it the index
    // is 3.
    manager->SwitchStep(static_cast<int>(std::ranges::find(steps, DIYStepType::Decoration) - steps.begin()));
    Wait(4);
    LumoRoot::GetInstance<Request::DIYRequestUseContentStepSignal>()->AddListener(
        manager.Get(), [this](DIYStepType, const std::string& id) { story.push_back("uses " + id); });
    LumoRoot::GetInstance<Request::DIYRequestUnUseContentStepSignal>()->AddListener(
        manager.Get(), [this](DIYStepType, const std::string& id) { story.push_back("misses " + id); });
    // Ticks are heard from here on, so what happened while the workshop opened isn't counted.
    LumoRoot::GetInstance<Video::DIYVideoRecordDecorationTickSignal>()->AddListener(
        manager.Get(), [this](const Video::DIYVideoDecorationTickData& tick) { ticks.push_back(tick); });
  }

  // Static, because the source of scenes calls it from a lambda that holds no fixture.
  static std::vector<DIYStepType>& StepsOf(DIYSceneManager& manager) {
    return FieldOf<std::vector<DIYStepType>>(manager, "stepSequence");
  }
  std::vector<DIYSewnDecoration*> Gems() const {
    return manager->GetTargetItemParent()->GetAllInChildren<DIYSewnDecoration>();
  }

  Ref<DIYSceneManager> manager;
  std::vector<std::string> story;
  std::vector<Video::DIYVideoDecorationTickData> ticks;
};

TEST_F(DecorationStepTest, TheySitOnTheClothUnderTheFinger) {
  Open();
  struct {
    const char *place, *what;
    bool sits;
  } const places[] = {{"550,400", "the front", true},
                      {"686,480", "the side", true},
                      {"550,232", "the neckline", true},
                      {"694,480", "just beside it", false},
                      {"470,610", "just below the hem", false},
                      {"550,120", "the form's neck", false},
                      {"200,300", "the wall", false}};
  // A bow is let go at each place in turn. Where it can't sit, none may be left, and there is
  // nothing to clean up before the next.
  for (auto& [place, what, sits] : places) {
    Play("drag decoration_bow 900,300 700,300 " + std::string(place));
    const auto gems = Gems();
    ASSERT_EQ(gems.size(), sits ? 1 : 0) << what;
    if (!sits) continue;
    // Compared on the screen, where the finger was: the bow may lie up to 8 pixels beside it.
    const auto seen = manager->MainCamera().WorldToScreen(gems.front()->GetObject().Position());
    EXPECT_LT(glm::distance(glm::vec2(seen), Engine::DriveTarget::Place(place)), 8) << what;
    Play("wait 0.3\ntap DIY_StepCleanContent\nwait 0.2");
    // The next round counts from zero again, so a bow left over would spoil it.
    EXPECT_TRUE(Gems().empty()) << what;
  }
}

TEST_F(DecorationStepTest, TheyStayOnAWaistband) {
  Open(DIYSceneType::Bottom);
  const auto& eye = manager->MainCamera();
  const auto* band = Engine::DriveTarget::Find("diy_bottom_001_trim");
  ASSERT_TRUE(band);
  // The highest point of the band. The bows are aimed 0.012 below it, at the middle and 0.07 to
  // either side.
  const float top = band->Get<Engine::MeshRenderer>()->Bounds().high.y;
  for (float beside : {-0.07f, 0.0f, 0.07f}) {
    const auto at = eye.WorldToScreen({beside, top - 0.012f, 0.1f});
    // Gestures count y from the top, the camera from the bottom. On a screen 768 high, a point at
    // 468 is written as 300.
    Play(fmt::format("drag decoration_bow 900,300 700,300 {},{}", int(at.x), int(768 - at.y)));
    EXPECT_EQ(Gems().size(), 1u) << beside;
    Play("wait 0.3\ntap DIY_StepCleanContent\nwait 0.2");
  }
}

TEST_F(DecorationStepTest, ALargeOneOnABeltHangsFromTheClothBeneath) {
  Open(DIYSceneType::Dress);
  Play("drag decoration_bow 900,300 700,300 550,344");
  auto& bow = *manager->CurrStep()->Get<DIYElementPutter>()->Elements().front();
  // A copy, which changes nothing on the bow until `MoveTo` takes it.
  auto pose = bow.Look();
  pose.scale *= 2;
  ASSERT_TRUE(bow.MoveTo(pose));
  const auto& sewn = *Gems().front();
  // The index counts the triangles of the painted cloth, not those of the belt lying over it. A
  // point within that triangle has to be near the bow, or it would hang from the wrong spot.
  const auto cloth = world.FindFirst<Engine::MeshPainter>()->Get<Engine::MeshCollider>();
  EXPECT_LT(glm::distance(cloth->PlaceOf(sewn.AttachedTriangeIndex, {0.3f, 0.3f}), sewn.GetObject().Position()), 0.06f);
}

TEST_F(DecorationStepTest, TheyStayWhereverTheyTouchACollar) {
  Open(DIYSceneType::Dress);
  Play("drag decoration_bow 900,300 700,300 550,400");
  auto& bow = *manager->CurrStep()->Get<DIYElementPutter>()->Elements().front();
  auto pose = bow.Look();
  int tried = 0, lost = 0;
  // Every second pixel of the upper part of the screen is tried, 150 by 134 of them, but only
  // those where a trim is the nearest thing count. Here y counts from the bottom.
  for (pose.place.x = 400; pose.place.x < 700; pose.place.x += 2)
    for (pose.place.y = 500; pose.place.y < 768; pose.place.y += 2) {
      const auto hit = Engine::NearestHit(manager->MainCamera().RayThrough(pose.place));
      if (!hit || !hit->object->name.ends_with("_trim")) continue;
      ++tried;
      lost += !bow.MoveTo(pose);
    }
  // Without this the test would also pass if no trim had been met at all.
  EXPECT_GT(tried, 100);
  EXPECT_EQ(lost, 0);
}

TEST_F(DecorationStepTest, TheFormStaysWhileOneIsTakenUp) {
  Open();
  // Half of it hangs over the edge.
  Play(
      "drag decoration_bow 900,300 700,300 550,232\nwait 0.2\ntap 200,450\nwait 0.2\ntap 550,232\nwait 0.2\ndrag "
      "550,232 480,260\nwait 0.2");
  // The last drag began on the bow, so it must move the bow and leave the form unturned.
  EXPECT_EQ(manager->GetTargetItemParent()->LocalAngles(), glm::vec3(0));
  // One for putting it on and one for moving it; the taps between leave none.
  EXPECT_EQ(ticks.size(), 2u);
}

TEST_F(DecorationStepTest, TheyTurnWithTheHandleOnEverySide) {
  Open();
  // The second round turns the form first, so the bow is sewn onto another side of it.
  for (const char* turnForm : {"", "drag 200,500 640,500\nwait 0.2\n"}) {
    Play(std::string(turnForm) +
         "drag decoration_bow 900,300 700,300 550,400\nwait 0.2\ndrag EditBox/Frame/Turn 626,400\nwait 0.2");
    const auto& bow = Gems().front()->GetObject();
    const auto& eye = manager->MainCamera();
    // Measured on the screen, since on a turned form the axes of the world say little about what
    // she sees. It is the way from the bow's middle to a point slightly above it.
    const glm::vec2 up(eye.WorldToScreen(bow.Position() + bow.Up() * 0.01f) - eye.WorldToScreen(bow.Position()));
    EXPECT_LT(up.x, 0) << "an eighth, against the clock";
    // At an eighth of a turn both parts are equally long, so their ratio is 1. The tolerance lets
    // angles between about 33 and 53 degrees pass.
    EXPECT_NEAR(-up.x / up.y, 1, 0.35) << turnForm;
    Play("tap EditBox/Frame/Close\nwait 0.2");
  }
}

TEST_F(DecorationStepTest, OrdersAndFilmsHearOfThem) {
  Open();
  Play("drag decoration_bow 900,300 700,300 550,400\nwait 0.2\ndrag 550,400 500,450\nwait 0.2");
  // Moving a bow that is already sewn on is no second use.
  EXPECT_THAT(story, testing::ElementsAre("uses decoration_bow"));
  Play("drag 500,450 200,300\nwait 0.2");
  EXPECT_THAT(story, testing::ElementsAre("uses decoration_bow", "misses decoration_bow"));
  // Putting on, moving and taking away leave one tick each, in this order.
  ASSERT_EQ(ticks.size(), 3u);
  EXPECT_GT(ticks[0].Duration, 0);
  EXPECT_GE(ticks[0].TriangeIndex, 0);
  EXPECT_NE(ticks[1].TransformInfo.Position, ticks[0].TransformInfo.Position);
  EXPECT_EQ(ticks[2].TickType, Video::DIYVideoTickType::Delete);
}

}  // namespace
}  // namespace Game::DIY
