/*
 * A sheet of paper whose stroke lasts from press to release.
 */
#pragma once

#include <optional>

#include "engine/paint/brush_stroke.h"
#include "engine/paint/sheet_painter.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/controls/toggle.h"

namespace Trial {

using namespace Engine;

/// Paper for quick ideas.
class Sketch : public Component, public PressHandler {
 public:
  void OnUpdate() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent&) override { stroke.reset(); }

 private:
  Ref<ToggleGroup> reels;
  // Empty between strokes, which is how OnUpdate knows that there is nothing to draw.
  std::optional<BrushStroke> stroke;
  // Id of the finger that began the stroke.
  int finger = 0;

  BOOST_DESCRIBE_CLASS(Sketch, (Component, PressHandler), (), (), (reels))
};

}  // namespace Trial
