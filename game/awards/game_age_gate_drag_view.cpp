/*
 * Keeps the tape's position as a row number that may grow without limit in both directions, and
 * wraps it into an age only when a row is shown or asked for. Dragging sets the position directly;
 * a release, click, wheel step or Turn only sets a goal through Run, which OnUpdate then
 * approaches. Show lays out the rows around the position and raises Changed when another row
 * reaches the middle.
 */
#include "game/awards/game_age_gate_drag_view.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(GameAgeGateDragView);

void GameAgeGateDragView::OnStart() { Show(); }

int GameAgeGateDragView::AgeAt(int row) const {
  // "--" stands before the first.
  const int count = maxAge - minAge + 2;
  // The second remainder brings negative rows into range. With ages 1 to 99 the count is 100: row
  // 0 and row 100 are "--", and row -1 becomes 99, which is age 99.
  const int at = (row % count + count) % count;
  return at == 0 ? -1 : minAge + at - 1;
}

int GameAgeGateDragView::TargetAge() const { return AgeAt(middle); }

double GameAgeGateDragView::RowAt(const Engine::PointerEvent& event) const {
  const auto* canvas = Engine::Canvas::Of(GetObject());
  return GetObject().ToLocal(canvas->ScreenToWorld(event.position)).y / itemSizeY;
}

void GameAgeGateDragView::OnBeginDrag(Engine::PointerEvent& event) {
  isDragged = true;
  // Remembers the offset between tape and finger, so the tape does not jump when the drag starts.
  grip = place - RowAt(event);
  lastStep = 0;
}

void GameAgeGateDragView::OnDrag(Engine::PointerEvent& event) {
  const double to = grip + RowAt(event);
  if (to == place) return;
  lastStep = to - place;
  movedAt = GetWorld().clock.RealNowSeconds();
  place = goal = to;
  Show();
}

void GameAgeGateDragView::OnEndDrag(Engine::PointerEvent&) {
  isDragged = false;
  // A finger that has lain still flings nothing.
  const bool isFlung = GetWorld().clock.RealNowSeconds() - movedAt < 0.1;
  // A last step of 0.5 rows with a factor of 10 runs 5 rows further, then Run rounds to a whole
  // row.
  Run(isFlung ? place + lastStep * dragFactor : place, dragScrollSpeed);
}

void GameAgeGateDragView::OnPointerClick(Engine::PointerEvent& event) {
  // The number under the finger, also while the tape still runs.
  if (!event.isDragged) Run(place - RowAt(event), clickScrollSpeed);
}

void GameAgeGateDragView::Turn(int rows) { Run(goal + rows, clickScrollSpeed); }

void GameAgeGateDragView::Run(double to, double fraction) {
  goal = std::round(to);
  speed = fraction;
}

void GameAgeGateDragView::OnUpdate() {
  if (isDragged || place == goal) return;
  // The cap at 1 keeps a long frame from overshooting the goal.
  place += (goal - place) * std::min(1.0, speed * GetWorld().clock.RealDelta());
  // The steps shrink as the goal nears, so this snap is what ends the run.
  if (std::abs(goal - place) < 0.001) place = goal;
  Show();
}

void GameAgeGateDragView::Show() {
  const int now = static_cast<int>(std::round(place));
  const int first = now - static_cast<int>(rows.size()) / 2;
  for (size_t i = 0; i < rows.size(); ++i) {
    const int row = first + static_cast<int>(i);
    const float below = static_cast<float>(row - place);
    rows[i]->SetAnchoredPosition({0, -below * itemSizeY});
    auto* number = rows[i]->GetInChildren<Engine::Text>();
    const int age = AgeAt(row);
    number->words = age < 0 ? "--" : std::to_string(age) + (age == maxAge ? "+" : "");
    const float away = std::min(std::abs(below), 1.0f);
    number->GetObject().SetLocalScale(glm::vec3(1.1f - 0.2f * away));
    number->SetAlpha(1 - 0.5f * away);
  }
  // Sound and signal come once per new middle row, not on each frame. The first Show, at row 0,
  // stays silent.
  if (std::exchange(middle, now) == now) return;
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::agegate_scroll);
  Changed.Raise();
}

}  // namespace Game
