/*
 * Puts a flat garment before a camera and lets Align frame it. Each row gives a half size and the
 * shares of the picture to leave free. The garment's corners, seen in the viewport, must then fill
 * the rest in one direction and lie centred in the other.
 */
#include "game/workshop/diy_camera_control.h"

#include "tests/engine/draw/drawing_test.h"

namespace Game::DIY {
namespace {

TEST_F(DrawingTest, AGarmentFillsWhatTheListLeavesFree) {
  auto& eye = world.Create("Eye");
  camera->GetObject().SetParent(&eye, Engine::Keep::Nothing);
  camera->orthographic = false;
  camera->fieldOfView = 20;
  camera->target = std::make_shared<Engine::RenderTarget>(1366, 768);
  auto& control = eye.Add<DIYCameraControl>();
  control.Camera = camera;

  auto& garment = Add<Engine::MeshRenderer>({3, 1, 2});
  garment.mesh = std::make_shared<Engine::Mesh>();
  control.AlignTargetRenderers = {&garment};

  // The x edges count from left and right, the y edges from top and bottom. In the second row x
  // leaves 0.1 to 0.7, so the middle is 0.4.
  const struct {
    glm::vec2 halfSize, edgeX, edgeY;
    /// Where it lies then: low and high corner, from 0 to 1. One of the two fits exactly.
    glm::vec4 seen;
  } rows[] = {
      {{0.2f, 0.5f}, {0.1f, 0.1f}, {0.1f, 0.1f}, {0.5f, 0.1f, 0.5f, 0.9f}},
      {{0.2f, 0.5f}, {0.1f, 0.3f}, {0.2f, 0.1f}, {0.4f, 0.1f, 0.4f, 0.8f}},
      {{1, 0.1f}, {0.1f, 0.3f}, {0.1f, 0.1f}, {0.1f, 0.5f, 0.7f, 0.5f}},
  };
  for (auto& row : rows) {
    auto& mesh = *garment.mesh;
    mesh.positions = {{-row.halfSize, 0}, {row.halfSize, 0}, {row.halfSize.x, -row.halfSize.y, 0}};
    mesh.subMeshes = {{0, 1, 2}};
    mesh.Changed();
    control.EdgeXRatio = row.edgeX;
    control.EdgeYRatio = row.edgeY;
    control.Align();
    const glm::vec3 middle{3, 1, 2};
    const glm::vec2 one(camera->WorldToViewport(middle + mesh.positions[0]));
    const glm::vec2 other(camera->WorldToViewport(middle + mesh.positions[1]));
    const glm::vec2 low = glm::min(one, other), high = glm::max(one, other);
    EXPECT_NEAR((low.x + high.x) / 2, (row.seen.x + row.seen.z) / 2, 0.01f);
    EXPECT_NEAR((low.y + high.y) / 2, (row.seen.y + row.seen.w) / 2, 0.01f);
    // Equal x corners in a row mark a garment that fits by height.
    const bool isWide = row.seen.x != row.seen.z;
    EXPECT_NEAR(isWide ? low.x : low.y, isWide ? row.seen.x : row.seen.y, 0.01f);
  }
}

}  // namespace
}  // namespace Game::DIY
