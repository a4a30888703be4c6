/*
 * Moves a ring's fill up and down between 0 and 1, frame by frame, and swaps its direction at
 * either end.
 */
#include "shell/toolkit/effects/circular_progress_bar.h"

#include <algorithm>

#include "engine/world/world.h"

LUMO_CLASS(CircularProgressBar);

void CircularProgressBar::OnUpdate() {
  auto& ring = *progressBarFront;
  const float step = speed * GetWorld().clock.Delta();
  ring.fill = std::clamp(ring.fill + (isFilling ? step : -step), 0.0f, 1.0f);
  // The exact comparison is reliable because the clamp returns precisely 0 or 1 at the ends.
  if (ring.fill != (isFilling ? 1 : 0)) return;
  isFilling = !isFilling;
  ring.fillsBackwards = !ring.fillsBackwards;
}
