/*
 * Draws in the colour of the reel that is on, following the finger that began the stroke; with no
 * reel on, a press starts nothing.
 */
#include "tests/trial/sketch.h"

#include "engine/touch/input.h"
#include "tests/trial/painted_cloth.h"

namespace Trial {

LUMO_CLASS(Sketch);

void Sketch::OnPointerDown(PointerEvent& event) {
  auto* reel = reels->FirstOn();
  if (!reel) return;
  stroke.emplace(*Get<SheetPainter>(), reel->Get<Reel>()->colour, 0.02f);
  stroke->Start(event.position);
  finger = event.id;
}

void Sketch::OnUpdate() {
  if (const auto* touch = stroke ? Input::Find(finger) : nullptr) stroke->Move(touch->position);
}

}  // namespace Trial
