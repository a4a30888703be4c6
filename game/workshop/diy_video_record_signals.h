#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>

#include <algorithm>
#include <string>
#include <vector>

#include "engine/classes/nullable.h"
#include "engine/inject/signal.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game::DIY {
class DIYCameraControl;
}

/// What the workshop tells about the player's work, so that a film can show it again stroke by stroke.
namespace Game::DIY::Video {

/// How long each side of a garment's picture is in the measure of these records.
inline constexpr float canvasSize = 256;
/// What the third number of a place there says: parts of the picture belong to two triangles.
inline int TriangleOf(const glm::vec3& place) { return static_cast<int>(std::clamp(place.z, -1.0f, 1e9f)); }

/// One finished act, and the seconds that it took.
struct DIYVideoStepTickData {
  float Duration = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoStepTickData, (), (Duration), (), ())
};

struct DIYVideoCutTickData : DIYVideoStepTickData {
  int LineId = 0, PartId = 0;
  bool IsForward = false;
  float Length = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoCutTickData, (DIYVideoStepTickData), (LineId, PartId, IsForward, Length), (), ())
};

struct DIYVideoPaintTickData : DIYVideoStepTickData {
  int CanvasId = 0;
  glm::vec4 LineColor{1};
  float LineWidth = 0;
  /// On the canvas; in older films the third number is always 0.
  std::vector<glm::vec3> Points;
  /// How the garment was turned, in degrees.
  float TargetAngle = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoPaintTickData, (DIYVideoStepTickData),
                       (CanvasId, LineColor, LineWidth, Points, TargetAngle), (), ())
};

enum class DIYVideoTickType { None = 0, Hide = 1, Delete = 2, Collapse = 3 };
BOOST_DESCRIBE_ENUM(DIYVideoTickType, None, Hide, Delete, Collapse)

struct DIYVideoPatternTickData : DIYVideoStepTickData {
  DIYVideoTickType TickType = DIYVideoTickType::None;
  int ItemId = 0;
  /// -1 when it lies on no cloth.
  int CanvasId = -1;
  /// None when all that lies there has become cloth. `EulerAngles.x` says how many things lie above it; `y` is 0 in
  /// older films, where pulled cloth meets itself at the seams nearest to where it lies now.
  Engine::Nullable<RezeZedi::LumoTransformInfo> TransformInfo;
  std::string PatternId;
  float TargetAngle = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoPatternTickData, (DIYVideoStepTickData),
                       (TickType, ItemId, CanvasId, TransformInfo, PatternId, TargetAngle), (), ())
};

struct DIYVideoDecorationTickData : DIYVideoStepTickData {
  DIYVideoTickType TickType = DIYVideoTickType::None;
  int ItemId = 0;
  /// -1 when it sits on nothing.
  int TriangeIndex = -1;
  RezeZedi::LumoTransformInfo TransformInfo;
  std::string DecorationId;
  float TargetAngle = 0;

  BOOST_DESCRIBE_CLASS(DIYVideoDecorationTickData, (DIYVideoStepTickData),
                       (TickType, ItemId, TriangeIndex, TransformInfo, DecorationId, TargetAngle), (), ())
};

/// Another garment: its kind and id.
struct DIYVideoInitRecordSignal : Signal<DIYSceneType, std::string> {};
struct DIYVideoStartStepRecordSignal : Signal<DIYStepType> {};
struct DIYVideoEndStepRecordSignal : Signal<> {};
/// All that the step has put on the garment is gone, but for what has become cloth.
struct DIYVideoCleanStepRecordSignal : Signal<> {};
/// The garment is finished and hangs there to be photographed.
struct DIYVideoCaptureRecordCoverSignal : Signal<DIYCameraControl&> {};
struct DIYVideoCommitRecordSignal : Signal<> {};

struct DIYVideoRecordCutTickSignal : Signal<DIYVideoCutTickData> {};
struct DIYVideoRecordPaintTickSignal : Signal<DIYVideoPaintTickData> {};
struct DIYVideoRecordPatternTickSignal : Signal<DIYVideoPatternTickData> {};
struct DIYVideoRecordDecorationTickSignal : Signal<DIYVideoDecorationTickData> {};

}  // namespace Game::DIY::Video
