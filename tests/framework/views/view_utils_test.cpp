/*
 * Checks the small helpers for views with worked numbers: colours as text and as hue, saturation
 * and value, angles, curves, animation overrides, camera placing, rectangles and touches. The pure
 * calculations need no world. The camera tests run in one, on a screen of 800 by 400 that is put
 * back afterwards, and the touch test uses the interface fixture's camera and fingers.
 */
#include "framework/views/animator_override_extensions.h"
#include "framework/views/camera_utils.h"
#include "framework/views/color_utils.h"
#include "framework/views/curve.h"
#include "framework/views/geom_utils.h"
#include "framework/views/rect_extensions.h"
#include "framework/views/scene_camera.h"
#include "framework/views/touch_utils.h"
#include "tests/engine/ui/ui_fixture.h"

using namespace Quarvel;

namespace {

TEST(ColorUtils, KnowsColoursAsTexts) {
  // Channels are rounded: 0.5 * 255 = 127.5 gives 128, hex 80, and 0.25 * 255 = 63.75 gives 64,
  // hex 40.
  EXPECT_EQ(ColorUtils::ColorToHex({1, 0.5f, 0, 0.25f}, true), "FF800040");
  for (const char* text : {"FF8000", "ff800040"}) EXPECT_EQ(ColorUtils::HexToColor(text)->g, 128 / 255.0f) << text;
  EXPECT_EQ(ColorUtils::HexToColor("FF8000")->a, 1);
  for (const char* text : {"", "FF80", "FF80G0", "#FF8000"}) EXPECT_FALSE(ColorUtils::HexToColor(text)) << text;
}

TEST(ColorUtils, GoesRoundTheColourCircle) {
  const std::pair<glm::vec3, glm::vec3> rows[] = {{{0, 1, 1}, {1, 0, 0}},         {{360, 1, 1}, {1, 0, 0}},
                                                  {{120, 1, 1}, {0, 1, 0}},       {{-120, 1, 1}, {0, 0, 1}},
                                                  {{300, 0.5f, 1}, {1, 0.5f, 1}}, {{0, 0, 0.4f}, glm::vec3(0.4f)}};
  for (auto& [hsv, rgb] : rows) {
    const auto colour = ColorUtils::ColorFromHSV(hsv);
    EXPECT_LT(glm::distance(glm::vec3(colour), rgb), 0.001f) << hsv.x;
    // Hue comes back within one turn, so 360 is expected as 0 and -120 as 240.
    EXPECT_LT(glm::distance(ColorUtils::ColorToHSV(colour), {glm::mod(hsv.x, 360.0f), hsv.y, hsv.z}), 0.01f) << hsv.x;
  }
  EXPECT_EQ(ColorUtils::ColorToHSV({0, 0, 0, 1}), glm::vec3(0));
}

TEST(GeomUtils, TurnsOnceAtMost) {
  // Whole turns are taken off only beyond 360 either way: 725 becomes 5, while 360 itself stays.
  const std::pair<float, float> rows[] = {{725, 5}, {-725, -5}, {360, 360}, {-720, -360}, {-30, -30}};
  for (auto [angle, clamped] : rows) EXPECT_EQ(GeomUtils::ClampDegrees(angle), clamped) << angle;
}

TEST(Animation, TellsItsCurvesAndWhatIsReplaced) {
  const Animation::EngineCurve curve(Engine::Ease::InQuad);
  EXPECT_EQ(curve.Get(0.5f), 0.25f);
  Engine::AnimatorController controller;
  controller.overrides = {{"play", std::make_shared<Engine::Clip>()}, {"wave", nullptr}};
  controller.overrides[0].second->name = "dance";
  EXPECT_EQ(AnimatorOverrideExtensions::GetDump(controller), "play => dance\nwave => null\n");
}

class CameraUtilsTest : public WorldFixture {
 protected:
  CameraUtilsTest() { Engine::Screen::Resize(800, 400); }
  ~CameraUtilsTest() override { Engine::Screen::Resize(screen.x, screen.y); }

  // Set before the constructor's body runs, so it holds the size from before the resize.
  const glm::ivec2 screen = Engine::Screen::Size();
  Engine::Object& eye = world.Create("Eye");
  Engine::Camera& camera = eye.Add<Engine::Camera>();
};

TEST_F(CameraUtilsTest, TheViewStaysWithinTheScene) {
  camera.halfHeight = 5;
  // It sees as much at that distance.
  camera.fieldOfView = glm::degrees(2 * std::atan(0.5f));
  // The screen is twice as wide as high, so the view reaches 10 to each side and its centre must
  // stay within 15 - 10 = 5 of the middle. In height the view's 10 exceeds the scene's 8: the
  // limits cross, 4 - 5 = -1 above and -4 + 5 = 1 below, and the lower edge wins, giving 1.
  const Edges edges{{-15, 0, 0}, {15, 0, 0}, {0, 4, 0}, {0, -4, 0}};
  const std::tuple<glm::vec2, glm::vec2, bool> rows[] = {
      {{1, 1}, {1, 1}, false}, {{9, 0}, {5, 0}, false}, {{-9, 2}, {-5, 2}, false}, {{9, 7}, {5, 1}, true}};
  for (auto& [place, wanted, isVerticalToo] : rows) {
    // Rows take turns between the two projections.
    camera.orthographic = !camera.orthographic;
    eye.SetPosition({place, -10});
    CameraUtils::FixCameraToBoundries(camera, eye, edges, true, isVerticalToo);
    EXPECT_LT(glm::distance(eye.Position(), glm::vec3(wanted, -10)), 0.001f) << place.x << " " << eye.Position().x;
  }
}

TEST_F(CameraUtilsTest, ASceneCameraStandsBeforeItsBackground) {
  auto& background = world.Create("Background");
  background.SetPosition({1, 2, 3});
  background.SetAngles({0, 90, 0});
  camera.fieldOfView = 45;
  auto& view = eye.Add<SceneCamera>();
  view.background = background;
  view.orthographicSize = 10;
  Step(3);
  // Turned by 90 degrees, the background faces along x, so the camera stands 10 before it, at 1 -
  // 10 = -9.
  EXPECT_LT(glm::distance(eye.Position(), glm::vec3(-9, 2, 3)), 0.001f);
}

TEST_F(CameraUtilsTest, RectanglesArePlacedByTheirCorners) {
  auto& rect = Engine::Rect::Ensure(world.Create("Card"));
  rect.SetSize({40, 20});
  rect.SetPivot({0.5f, 1});
  // The pivot is at the middle of the top edge: 100 + 40 / 2 = 120 and 50 + 20 = 70.
  RectExtensions::SetLeftBottomPosition(rect, {100, 50});
  EXPECT_EQ(rect.GetObject().LocalPosition(), glm::vec3(120, 70, 0));
  RectExtensions::SetRightTopPosition(rect, {100, 50});
  EXPECT_EQ(rect.GetObject().LocalPosition(), glm::vec3(80, 50, 0));
}

using TouchUtilsTest = UiFixture;

TEST_F(TouchUtilsTest, AFingerIsOnTheInterfaceOrInTheScene) {
  Box("Button", {100, 0}, {50, 50});
  for (const float x : {0.0f, 100.0f}) {
    Finger(Engine::TouchPhase::Began, {x, 0});
    EXPECT_EQ(TouchUtils::IsTouchingUi(), x == 100) << x;
    const auto place = TouchUtils::TouchPointToWorldPoint(*camera);
    // One unit of the world is 38.4 pixels, so 100 comes to about 2.6.
    EXPECT_LT(glm::distance(place, glm::vec3(x / 38.4f, 0, 0)), 0.01f) << place.x;
    Finger(Engine::TouchPhase::Ended, {x, 0});
    Step();
  }
}

}  // namespace
