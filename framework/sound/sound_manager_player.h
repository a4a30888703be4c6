#pragma once

#include <boost/describe/enum.hpp>

#include <array>
#include <string>
#include <vector>

#include "engine/world/object.h"

namespace Engine {
class SoundSource;
}

namespace Quarvel {

enum class SoundLayer { Music, Main };
BOOST_DESCRIBE_ENUM(SoundLayer, Music, Main)
inline constexpr SoundLayer soundLayers[]{SoundLayer::Music, SoundLayer::Main};

/// Keeps the sound sources of both layers, on an object that outlives all scenes. Sources are used again and again.
class SoundManagerPlayer : public Engine::Component {
 public:
  /// The one there is, or a new one.
  static SoundManagerPlayer& FindOrCreate(Engine::World& world);

  /// With an end, in seconds of game time, it loops until then. One that does so already, on whatever layer, goes on.
  void Play(const std::string& path, SoundLayer layer, bool isLooping, float until = 0);
  bool IsPlaying(SoundLayer layer, const std::string& path) const;
  void Stop(SoundLayer layer, const std::string& path);
  void Stop(SoundLayer layer);
  void Start(SoundLayer layer);
  void Pause(SoundLayer layer);
  void Resume(SoundLayer layer);

  void OnUpdate() override;

 private:
  struct SoundManagerClip {
    std::string path{};
    Ref<Engine::SoundSource> source{};
    /// By a pause of the layer, which will let it go on.
    bool isPaused = false;
    /// 0 for all but timed loops.
    float playUntil = 0;
    /// By the last stop of the whole layer, whose start begins it anew.
    bool isCut = false;
  };
  struct Layer {
    std::vector<SoundManagerClip> clips;
    bool isPaused = false;
  };

  SoundManagerClip& FindFreeAudioSource(SoundLayer layer, const std::string& path);
  Layer& Of(SoundLayer layer) { return layers[static_cast<std::size_t>(layer)]; }
  static void Begin(const Layer& layer, SoundManagerClip& clip);
  static void End(SoundManagerClip& clip);

  std::array<Layer, std::size(soundLayers)> layers;

  BOOST_DESCRIBE_CLASS(SoundManagerPlayer, (Engine::Component), (), (), ())
};

}  // namespace Quarvel
