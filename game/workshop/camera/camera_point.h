/*
 * Names the viewpoints between which the camera moves, and the pair that a flight is asked for
 * with.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include "shell/toolkit/values/lumo_range.h"

namespace CameraCutscene {

/// Where the workshop is looked at from.
enum class CameraPoint {
  None = 0,
  Show = 1,
  Cut = 2,
  Paint = 3,
  Style = 4,
  Pattern = 5,
  Decoration = 6,
  Sticker = 7,
  Custom = 8
};
// A new point must be listed here too, or reflection won't know it.
BOOST_DESCRIBE_ENUM(CameraPoint, None, Show, Cut, Paint, Style, Pattern, Decoration, Sticker, Custom)

using CutsceneFromToPoint = RezeZedi::LumoRange<CameraPoint>;

}  // namespace CameraCutscene
