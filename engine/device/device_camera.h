#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/clock.h"
#include "engine/draw/texture.h"

namespace Engine {

/// The live picture of one of the phone's cameras. The simulated phone sees a picture of the content through each,
/// and sways a little, as a hand does.
class DeviceCamera : public Texture {
 public:
  struct Lens {
    std::string name;
    bool isFront = false;
    std::string view;
  };
  /// All that the phone has, in its own order. Tests and tools may set them.
  static std::vector<Lens>& All();

  /// The phone chooses a size of its own near the wanted one. None when it has no such lens.
  static std::shared_ptr<DeviceCamera> Open(const std::string& lens, int width, int height, int picturesPerSecond);

  void Play() { isPlaying = true; }
  /// The last picture stays. `Release` ends it.
  void Pause() { isPlaying = false; }
  bool IsPlaying() const { return isPlaying && !IsGone(); }

  /// Takes the next picture first when it is time for one.
  void Upload() const override;

 private:
  DeviceCamera(int width, int height, int picturesPerSecond);
  void Take(double seconds);

  std::shared_ptr<Texture> view;
  Nanoseconds pause, next{0};
  bool isPlaying = false;
};

}  // namespace Engine
