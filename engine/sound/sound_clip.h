#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/clock.h"
#include "engine/content/asset.h"

namespace Engine {

/// A recorded sound (Ogg Vorbis), packed as it came.
class SoundClip : public Asset {
 public:
  /// By its path in the content, with or without ".ogg"; none, and a log line, when it is missing or damaged.
  static std::shared_ptr<SoundClip> Load(std::string_view path);
  /// What came over the network or lay elsewhere.
  static std::shared_ptr<SoundClip> Read(std::string name, std::string bytes);

  Nanoseconds Length() const { return length; }
  const std::string& Bytes() const { return bytes; }

 private:
  std::string bytes;
  Nanoseconds length{0};
};

}  // namespace Engine
