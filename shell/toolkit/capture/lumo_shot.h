#pragma once

#include <memory>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/texture.h"

namespace RezeZedi {

/// A part of a picture in pixels, lower left corner first.
struct PixelArea {
  glm::vec2 position{0}, size{0};
};

/// Takes a picture of what cameras see, now.
class LumoShot {
 public:
  /// A part of a camera's picture, which is drawn larger or smaller by `scale`. Without a camera it is the main one.
  /// With `fixAlpha` the background is clear, and what is half clear stays so.
  static std::shared_ptr<Engine::Texture> CaptureScreen(const PixelArea& area, Engine::Camera* camera = nullptr,
                                                        float scale = 1,
                                                        Engine::PixelFormat format = Engine::PixelFormat::Rgb24,
                                                        int samples = 1, bool fixAlpha = false);

  /// Lets cameras draw one after another into one picture of that size, and takes a part of it. Missing ones are left
  /// out.
  static std::shared_ptr<Engine::Texture> Capture(const std::vector<Engine::Camera*>& cameras, const glm::ivec2& size,
                                                  const PixelArea& area, Engine::PixelFormat format, int samples = 1,
                                                  bool showsScreen = false);
};

}  // namespace RezeZedi
