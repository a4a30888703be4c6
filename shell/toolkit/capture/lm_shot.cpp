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

std::shared_ptr<Texture> Shoot(Camera* camera, const glm::ivec2& size, const RezeZedi::PixelArea& area,
                               PixelFormat format) {
  if (!camera) camera = RezeZedi::MainCamera();
  // Drawn once and looked at for long: its edges have to be smooth.
  constexpr int samples = 4;
  if (camera) return LumoShot::Capture({camera}, size, area, format, samples);
  Engine::Log::Error("LMShot: there is no camera to take a picture with");
  return nullptr;
}

RezeZedi::PixelArea Band(const glm::ivec2& screen, float width) {
  const int band = std::min(screen.x, static_cast<int>(static_cast<float>(screen.y) / 768 * width));
  return {{static_cast<float>(screen.x - band) / 2, 0}, {band, screen.y}};
}

/// False also when there was nothing to write.
bool Write(const std::string& path, const Texture& picture) {
  const auto bytes = PictureFile::WritePng(picture);
  return !bytes.empty() && Files::Write(path, bytes);
}

}  // namespace

std::shared_ptr<Texture> LMShot::GetScreenShotWithWidth(float width, Camera* camera, PixelFormat format) {
  return Shoot(camera, Screen::Size(), Band(Screen::Size(), width), format);
}

std::shared_ptr<Texture> LMShot::GetSmallShotWithWidth(float width, Camera& camera) {
  const glm::ivec2 half = (Screen::Size() + 1) / 2;
  constexpr int samples = 4;
  return LumoShot::Capture({&camera}, half, Band(half, width), PixelFormat::Rgb24, samples, true);
}

std::shared_ptr<Texture> LMShot::GetScreenShotWithRect(const RezeZedi::PixelArea& area, Camera* camera,
                                                       PixelFormat format) {
  return Shoot(camera, glm::ivec2(area.size), area, format);
}

std::shared_ptr<Texture> LMShot::CaptureCameras(const RezeZedi::PixelArea& area, const std::vector<Camera*>& cameras) {
  return LumoShot::Capture(cameras, Screen::Size(), area, PixelFormat::Rgb24);
}

std::string LMShot::SaveTexture(const std::string& fileName, const Texture* picture) {
  const auto path = Folders::Temporary() + "/" + fileName;
  return picture && Write(path, *picture) ? path : "";
}

std::string LMShot::GetTexturePersistentDataPath(const std::string& name) {
  return Folders::Persistent() + "/" + name + ".png";
}

bool LMShot::SaveTextureToPersistentDataPath(const Texture& picture, const std::string& name) {
  return Write(GetTexturePersistentDataPath(name), picture);
}
