#include "shell/toolkit/capture/lumo_shot.h"

#include "engine/base/log.h"
#include "shell/toolkit/main_camera.h"

namespace RezeZedi {

using Engine::Camera;
using Engine::PixelFormat;
using Engine::RenderTarget;
using Engine::Texture;

std::shared_ptr<Texture> LumoShot::Capture(const std::vector<Camera*>& cameras, const glm::ivec2& size,
                                           const PixelArea& area, PixelFormat format, int samples, bool showsScreen) {
  // Not one from the pool: a camera that clears nothing must not show an older picture.
  const auto picture = std::make_shared<RenderTarget>(size.x, size.y, format, samples);
  picture->showsScreen = showsScreen;
  for (auto* camera : cameras) {
    if (!camera) continue;
    const auto before = camera->target;
    camera->target = picture;
    camera->Draw();
    camera->target = before;
  }
  const glm::ivec2 from(glm::roundEven(area.position)), part(glm::roundEven(area.size));
  return picture->Read(from.x, from.y, part.x, part.y);
}

std::shared_ptr<Texture> LumoShot::CaptureScreen(const PixelArea& area, Camera* camera, float scale,
                                                 PixelFormat format, int samples, bool fixAlpha) {
  if (!camera) camera = MainCamera();
  if (!camera) {
    Engine::Log::Error("LumoShot->CaptureScreenshot: NO available camera!");
    return nullptr;
  }
  const auto clear = camera->clear;
  const auto background = camera->background;
  if (fixAlpha) {
    camera->clear = Engine::Clear::Colour;
    camera->background = glm::vec4(0);
  }
  auto taken = Capture({camera}, glm::ivec2(glm::roundEven(camera->PixelSize() * scale)),
                       {area.position * scale, area.size * scale}, format, samples, !camera->target);
  camera->clear = clear;
  camera->background = background;
  return taken;
}

}  // namespace RezeZedi
