#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/render_target.h"
#include "engine/files/content_files.h"
#include "tests/engine/world_fixture.h"

/// A world with a camera that looks at the middle of a small picture, two units high.
class DrawingTest : public WorldFixture {
 protected:
  DrawingTest() {
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content") &&
                                Engine::ContentFiles::Mount(TESTS_FOLDER "/engine/draw/content");
    EXPECT_TRUE(mounted);
    auto& object = world.Create("Camera");
    object.SetPosition({0, 0, -10});
    camera = &object.Add<Engine::Camera>();
    camera->orthographic = true;
    camera->halfHeight = 1;
    camera->target = std::make_shared<Engine::RenderTarget>(64, 64);
  }

  /// What stands at a place of the picture, in bytes.
  glm::ivec4 At(int x, int y) const { return glm::ivec4(camera->target->Pixel(x, y) * 255.0f + 0.5f); }
  template <class T>
  T& Add(const glm::vec3& position = {}) {
    auto& object = world.Create("Thing");
    object.SetPosition(position);
    return object.Add<T>();
  }

  Engine::Camera* camera;
};

MATCHER_P(IsNear, wanted, "") {
  const glm::ivec4 colour = arg, other = wanted;
  for (int i = 0; i < 4; ++i)
    if (std::abs(colour[i] - other[i]) > 2) {
      *result_listener << "is " << colour.r << " " << colour.g << " " << colour.b << " " << colour.a;
      return false;
    }
  return true;
}
