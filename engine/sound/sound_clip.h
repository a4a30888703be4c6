#pragma once

#include <memory>
#include <string>

#include "engine/base/clock.h"
#include "engine/content/asset.h"

namespace Engine {

/// A recorded sound (Ogg Vorbis), packed as it came: `Resources::Load<SoundClip>("Sounds/bgm/map")`.
class SoundClip : public Asset {
 public:
  /// None, and a log line, when it is damaged.
  static std::shared_ptr<SoundClip> Read(std::string name, std::string bytes);

  Nanoseconds Length() const { return length; }
  const std::string& Bytes() const { return bytes; }

 private:
  std::string bytes;
  Nanoseconds length{0};
};

}  // namespace Engine
