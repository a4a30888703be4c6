#pragma once

#include "engine/device/device.h"
#include "engine/draw/screen.h"

namespace RezeZedi::Platform {

/// What the game takes for granted of a device, and what its screen's height tells of it.
struct LumoPlatform {
  static constexpr const char* UUID = "Android_UniqueId";
  static constexpr bool IsVideoSupported = false, CameraDeviceIsAvailable = true;

  static bool IsIOS5() { return Engine::Device::Facts().system.starts_with("iPhone OS 5"); }
  static bool IsLowEndDevice() { return Engine::Screen::Size().y < 600; }
  static bool IsHighEndDevice() { return Engine::Screen::Size().y > 1024; }
  static bool IsLowResolutionDevice() { return IsLowEndDevice(); }
  static bool IsHighResolutionDevice() { return IsHighEndDevice(); }
  static float ScreenshotScaleRatio() { return IsHighResolutionDevice() ? 0.5f : 1; }
};

}  // namespace RezeZedi::Platform
