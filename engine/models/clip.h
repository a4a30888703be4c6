#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

#include "engine/content/asset.h"
#include "engine/tween/ease.h"

namespace Engine {

/// What one thing does during a clip: values at times.
struct ClipTrack {
  enum class What { Position, Rotation, Angles, Scale, Active, Shapes, Field };
  What what = What::Position;
  /// A name or a path below the object that plays the clip. Empty: that object itself, or, for blend shapes, all
  /// meshes below it that know them.
  std::string object;
  /// Of the blend shapes, or "Component.field".
  std::vector<std::string> names;
  /// Which of the clip's rows of times, and how many numbers stand for each time.
  int clock = 0, width = 3;
  std::vector<float> values;
  /// From each value to the next; a track in steps holds each until the next time.
  Ease ease = Ease::Linear;
  bool steps = false;
};

/// Calls an operation by name on the components of the object that plays the clip.
struct ClipEvent {
  float time = 0;
  std::string call, with;

  BOOST_DESCRIBE_CLASS(ClipEvent, (), (time, call, with), (), ())
};

/// A movement: of bones, faces, or whatever content can set. `Resources::Load<Clip>("popup_open")` is
/// animations/popup_open.json, and "models/player.glb@standby" a clip of a model.
class Clip : public Asset {
 public:
  float length = 0;
  /// Goes round when nobody says otherwise.
  bool loops = false;
  std::vector<std::vector<float>> clocks;
  std::vector<ClipTrack> tracks;
  std::vector<ClipEvent> events;

  /// The row of times that a track shares with others.
  int ClockOf(std::vector<float> times);
};

}  // namespace Engine
