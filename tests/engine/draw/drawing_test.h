#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/draw/camera.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/render_target.h"
#include "engine/files/content_files.h"
#include "engine/world/world.h"

/// A world with a camera that looks at the middle of a small picture, two units high, and what was logged meanwhile.
class DrawingTest : public testing::Test {
 protected:
  DrawingTest() {
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content") &&
                                Engine::ContentFiles::Mount(TESTS_FOLDER "/engine/draw/content");
    EXPECT_TRUE(mounted);
    before = Engine::Log::SetHandler([this](Engine::LogLevel level, std::string_view, std::string_view text) {
      if (level != Engine::LogLevel::Info) logged.emplace_back(text);
    });
    auto& object = world.Create("Camera");
    object.SetPosition({0, 0, -10});
    camera = &object.Add<Engine::Camera>();
    camera->orthographic = true;
    camera->halfHeight = 1;
    camera->target = std::make_shared<Engine::RenderTarget>(64, 64);
  }
  ~DrawingTest() override { Engine::Log::SetHandler(before); }

  /// What stands at a place of the picture, in bytes.
  glm::ivec4 At(int x, int y) const { return glm::ivec4(camera->target->Pixel(x, y) * 255.0f + 0.5f); }
  template <class T>
  T& Add(const glm::vec3& position = {}) {
    auto& object = world.Create("Thing");
    object.SetPosition(position);
    return object.Add<T>();
  }

  std::vector<std::string> logged;
  Engine::Log::Handler before;
  Engine::World world;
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
