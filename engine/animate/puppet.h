#pragma once

#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "engine/models/clip.h"

namespace Engine {

class Component;
struct FieldInfo;
class Mesh;
class Object;
class SkinnedRenderer;

/// Finds by name what clips move below one object, and moves it.
class Puppet {
 public:
  /// Writes a clip's pose. With a share below 1 everything goes only that part of the way from where it is: that
  /// is how one movement fades into another.
  void Pose(Object& root, const std::shared_ptr<const Clip>& clip, float time, float share = 1);
  /// Whether there is what a track moves.
  static bool Has(Object& root, const ClipTrack& track);

 private:
  /// The blend shapes that a track moves on one renderer; looked up again when that gets another mesh.
  struct Face {
    SkinnedRenderer* renderer;
    std::shared_ptr<const Mesh> mesh{};
    /// With their places among the track's values.
    std::vector<std::pair<int, int>> shapes{};
  };
  /// What one track moves; nothing when the names lead nowhere.
  struct String {
    Object* object = nullptr;
    Component* component = nullptr;
    const FieldInfo* field = nullptr;
    std::vector<Face> faces;
  };
  struct Strings {
    std::shared_ptr<const Clip> clip;
    std::vector<String> tracks;
  };

  bool IsSameTree(const Object& object, size_t& at) const;
  void Learn(const Object& object);
  Strings& StringsOf(Object& root, const std::shared_ptr<const Clip>& clip);
  static String Tie(Object& root, const ClipTrack& track);
  void Move(String& string, const ClipTrack& track, std::span<const float> values, float share) const;

  /// The objects and components below the root when the strings were tied.
  std::vector<std::weak_ptr<const Thing>> known;
  std::vector<Strings> tied;
  std::vector<float> values;
};

}  // namespace Engine
