#pragma once

#include <string>

#include "engine/draw/texture.h"
#include "shell/toolkit/capture/lumo_shot.h"

/// Photos of the scene, and photos as files. Without a camera it is the main one.
struct LMShot {
  /// The largest part of the screen's middle that would be so wide at a height of 768.
  static RezeZedi::PixelArea MiddleOfScreen(float width);
  static std::shared_ptr<Engine::Texture> GetScreenShotWithWidth(
      float width, Engine::Camera* camera = nullptr, Engine::PixelFormat format = Engine::PixelFormat::Rgb24);
  /// All that the camera sees, in a picture as large as the area.
  static std::shared_ptr<Engine::Texture> GetScreenShotWithRect(
      const RezeZedi::PixelArea& area, Engine::Camera* camera = nullptr,
      Engine::PixelFormat format = Engine::PixelFormat::Rgb24);
  /// What several cameras show on the screen together.
  static std::shared_ptr<Engine::Texture> CaptureCameras(const RezeZedi::PixelArea& area,
                                                         const std::vector<Engine::Camera*>& cameras);

  /// As PNG among the temporary files; the path, or "" when it could not be written.
  static std::string SaveTexture(const std::string& fileName, const Engine::Texture* picture);
  /// As PNG in the player's folder. False leaves the old file.
  static bool SaveTextureToPersistentDataPath(const Engine::Texture& picture, const std::string& name);
  static std::string GetTexturePersistentDataPath(const std::string& name);
};
