/*
 * Counts frames and real seconds, and shows their mean once the interval is full.
 */
#include "game/debug/fps_counter_txt.h"

#include "engine/world/world.h"

LUMO_CLASS(FpsCounterTxt);

void FpsCounterTxt::OnUpdate() {
  _accum += GetWorld().clock.RealDelta();
  ++_frames;
  if (_accum < fpsUpdateInterval) return;
  // 20 frames in 0.5 seconds give 40.00, green; exactly 30 is still green, exactly 15 is red.
  const float mean = static_cast<float>(_frames) / _accum;
  auto& label = *Get<Engine::Text>();
  label.words = fmt::format("{:.2f} FPS", mean);
  label.colour = mean >= 30  ? glm::vec4(0, 1, 0, 1)
                 : mean > 15 ? glm::vec4(1, 0.92f, 0.016f, 1)
                             : glm::vec4(1, 0, 0, 1);
  _accum = 0;
  _frames = 0;
}
