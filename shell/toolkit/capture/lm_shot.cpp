/*
 * Chooses camera, size and area for a photo, leaves the drawing to LumoShot::Capture, and writes
 * pictures as PNG. Photos by width or by area go through Shoot, which falls back on the main
 * camera and gives null if there is none either. Both ways of saving share Write.
 */
#include "shell/toolkit/capture/lm_shot.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "shell/toolkit/main_camera.h"

using Engine::Camera;
using Engine::Files;
using Engine::Folders;
using Engine::PictureFile;
using Engine::PixelFormat;
using Engine::Screen;
using Engine::Texture;
using RezeZedi::LumoShot;

namespace {

// `size` is the whole picture in pixels, `area` the part of it that is kept.
std::shared_ptr<Texture> Shoot(Camera* camera, const glm::ivec2& size, const RezeZedi::PixelArea& area,
                               PixelFormat format) {
  if (!camera) camera = RezeZedi::MainCamera();
  // Drawn once and looked at for long: its edges have to be smooth.
  constexpr int samples = 4;
  // Capture only asks whether `samples` is above 1: it then draws at twice the size and shrinks
  // the result.
  if (camera) return LumoShot::Capture({camera}, size, area, format, samples);
  Engine::Log::Error("LMShot: there is no camera to take a picture with");
  return nullptr;
}

/// False also when there was nothing to write.
bool Write(const std::string& path, const Texture& picture) {
  const auto bytes = PictureFile::WritePng(picture);
  // The check for emptiness comes first, so a failed encoding never touches the file.
  return !bytes.empty() && Files::Write(path, bytes);
}

}  // namespace

RezeZedi::PixelArea LMShot::MiddleOfScreen(float width) {
  const glm::vec2 shape(width, 768), room(Screen::Size());
  // On a screen of 1920 x 1080 a width of 1024 gives min(1.875, 1.40625), so 1440 x 1080, starting
  // at x = 240. The 0.01 keeps a product such as 1439.9999 from being floored to one pixel less.
  const glm::vec2 size = glm::floor(shape * std::min(room.x / shape.x, room.y / shape.y) + 0.01f);
  return {(room - size) / 2.0f, size};
}

std::shared_ptr<Texture> LMShot::GetScreenShotWithWidth(float width, Camera* camera, PixelFormat format) {
  return Shoot(camera, Screen::Size(), MiddleOfScreen(width), format);
}

std::shared_ptr<Texture> LMShot::GetScreenShotWithRect(const RezeZedi::PixelArea& area, Camera* camera,
                                                       PixelFormat format) {
  return Shoot(camera, glm::ivec2(area.size), area, format);
}

std::shared_ptr<Texture> LMShot::CaptureCameras(const RezeZedi::PixelArea& area, const std::vector<Camera*>& cameras) {
  // No main camera steps in here, and with `samples` left at 1 the edges are not smoothed.
  return LumoShot::Capture(cameras, Screen::Size(), area, PixelFormat::Rgb24);
}

std::string LMShot::SaveTexture(const std::string& fileName, const Texture* picture) {
  const auto path = Folders::Temporary() + "/" + fileName;
  // Null is tested first, as Write needs a picture. The file name must bring its own ending,
  // unlike the name in GetTexturePersistentDataPath, which gets ".png" added.
  return picture && Write(path, *picture) ? path : "";
}

std::string LMShot::GetTexturePersistentDataPath(const std::string& name) {
  return Folders::Persistent() + "/" + name + ".png";
}

bool LMShot::SaveTextureToPersistentDataPath(const Texture& picture, const std::string& name) {
  return Write(GetTexturePersistentDataPath(name), picture);
}
