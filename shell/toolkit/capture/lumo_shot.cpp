#include "shell/toolkit/capture/lumo_shot.h"

#include "engine/base/log.h"
#include "engine/base/spare_time.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/screen.h"
#include "shell/toolkit/main_camera.h"

namespace RezeZedi {

using Engine::Camera;
using Engine::PixelFormat;
using Engine::RenderTarget;
using Engine::Texture;

std::shared_ptr<Texture> LumoShot::Capture(const std::vector<Camera*>& cameras, const glm::ivec2& size,
                                           const PixelArea& area, PixelFormat format, int samples, bool showsScreen) {
  // Drawn twice as large and shrunk, its edges are as smooth as with samples. And what draws the screen draws it, too:
  // for samples or another format a driver may have to build every shader anew, which takes longer than the picture.
  const float finer = samples > 1 ? 2 : 1;
  // Only what is wanted is drawn: the rest of the cameras' pictures lies beyond its edges.
  const glm::vec2 wanted = glm::max(glm::roundEven(area.size), 1.0f), part = wanted * finer;
  const glm::vec2 whole = glm::vec2(size) * finer, from = glm::roundEven(area.position) * finer;
  auto picture = RenderTarget::Borrow(part.x, part.y);
  // A camera that clears nothing must not show an older picture.
  Engine::Painter::Begin(*picture, {0, 0, 1, 1}, Engine::Clear::Colour, glm::vec4(0));
  picture->showsScreen = showsScreen || size == Engine::Screen::Size();
  // It is taken once: nothing in it can be left for the next frame.
  Engine::SpareTime::Begin(false);
  for (auto* camera : cameras) {
    if (!camera) continue;
    const auto before = std::pair(camera->target, camera->viewport);
    const glm::vec2 corner = glm::vec2(camera->viewport) * whole, room(camera->viewport.z, camera->viewport.w);
    camera->target = picture;
    camera->viewport = {(corner - from) / part, room * whole / part};
    camera->Draw();
    std::tie(camera->target, camera->viewport) = before;
  }
  picture->showsScreen = false;
  if (finer > 1) {
    auto shrunk = RenderTarget::Borrow(wanted.x, wanted.y, format);
    picture->CopyTo(*shrunk);
    RenderTarget::GiveBack(std::exchange(picture, std::move(shrunk)));
    // It stays on the GPU, which may still be at it when the game goes on. Whoever wants its pixels reads them then.
    return picture;
  }
  auto taken = picture->Read();
  RenderTarget::GiveBack(std::move(picture));
  if (format == taken->Format()) return taken;
  auto converted = std::make_shared<Texture>(taken->Width(), taken->Height(), format);
  converted->SetPixels(taken->Pixels());
  return converted;
}

std::shared_ptr<Texture> LumoShot::CaptureScreen(const PixelArea& area, Camera* camera, float scale, PixelFormat format,
                                                 int samples, bool fixAlpha) {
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
