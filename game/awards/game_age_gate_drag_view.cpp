#include "game/awards/game_age_gate_drag_view.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(GameAgeGateDragView);

/// What part of the way it goes in a second when nothing flings it.
constexpr double settling = 15;
/// For so many seconds back the finger's way tells how fast it is. A flick may be over in a few frames.
constexpr double lately = 0.09;

void GameAgeGateDragView::OnStart() { Show(); }

int GameAgeGateDragView::AgeAt(int row) const {
  if (row == 0 && !isChosen) return -1;
  const int count = maxAge - minAge + 1;
  const int at = (firstAge - minAge + row) % count;
  return minAge + (at + count) % count;
}

int GameAgeGateDragView::TargetAge() const { return AgeAt(middle); }

double GameAgeGateDragView::RowAt(const Engine::PointerEvent& event) const {
  const auto* canvas = Engine::Canvas::Of(GetObject());
  return -GetObject().ToLocal(canvas->ScreenToWorld(event.position)).y / itemSizeY;
}

void GameAgeGateDragView::OnDragPossible(Engine::PointerEvent&) { Run(place); }

void GameAgeGateDragView::OnBeginDrag(Engine::PointerEvent& event) {
  isDragged = true;
  grip = place - RowAt(event);
  // The way that it has gone already took it this frame.
  const auto& clock = GetWorld().clock;
  trail = {{clock.RealNowSeconds() - clock.RealDelta(), place}};
}

void GameAgeGateDragView::OnDrag(Engine::PointerEvent& event) {
  place = grip + RowAt(event);
  if (const Moment last = trail.back(); place != last.place) {
    const auto& clock = GetWorld().clock;
    const double now = clock.RealNowSeconds(), before = now - clock.RealDelta();
    // Where it has lain still its way begins anew.
    if (before - last.seconds > lately) trail = {{before, last.place}};
    trail.push_back({now, place});
  }
  Show();
}

double GameAgeGateDragView::Pace() const {
  const Moment& last = trail.back();
  const auto& clock = GetWorld().clock;
  // The finger often lies still for a frame before it lifts.
  const double still = clock.RealNowSeconds() - clock.RealDelta() - last.seconds;
  if (trail.size() < 2 || still > lately) return 0;
  auto first = trail.end() - 2;
  while (first != trail.begin() && last.seconds - first->seconds < lately) --first;
  return (last.place - first->place) / (last.seconds - first->seconds);
}

void GameAgeGateDragView::OnEndDrag(Engine::PointerEvent&) {
  // It coasts on as fast as the finger was; a nudge only brings it to rest.
  constexpr double coasting = 0.9;
  isDragged = false;
  Run(place + Pace() * coasting);
  if (std::abs(goal - place) > 1) speed = 1 / coasting;
}

void GameAgeGateDragView::OnPointerClick(Engine::PointerEvent& event) {
  if (event.isDragged) return;
  // The number under the finger, also while the tape still runs.
  Run(place - RowAt(event));
  if (goal != middle || std::exchange(isChosen, true)) return;
  // She is as old as what "--" has covered.
  Show();
  Changed.Raise();
}

void GameAgeGateDragView::Turn(int rows) { Run(goal + rows); }

void GameAgeGateDragView::Roll(double wanted) {
  const double before = std::exchange(rolling, wanted);
  if (before != 0 && wanted == 0) Run(before > 0 ? std::ceil(place) : std::floor(place));
}

void GameAgeGateDragView::Run(double to) {
  goal = std::round(to);
  speed = settling;
}

void GameAgeGateDragView::OnUpdate() {
  if (isDragged) return;
  const double seconds = GetWorld().clock.RealDelta();
  if (rolling != 0) {
    place += rolling * seconds;
    Show();
    return;
  }
  if (place == goal) return;
  // The last number doesn't creep in.
  const double left = std::abs(goal - place), way = std::max(left * speed, std::min(left * settling, 2.5)) * seconds;
  place = left - way < 0.001 ? goal : place + std::copysign(way, goal - place);
  Show();
}

void GameAgeGateDragView::Show() {
  const int now = static_cast<int>(std::round(place));
  isChosen = isChosen || now != 0;
  const int first = now - static_cast<int>(rows.size()) / 2;
  for (size_t i = 0; i < rows.size(); ++i) {
    const int row = first + static_cast<int>(i);
    const float above = static_cast<float>(row - place);
    rows[i]->SetAnchoredPosition({0, above * itemSizeY});
    auto* number = rows[i]->GetInChildren<Engine::Text>();
    const int age = AgeAt(row);
    number->words = age < 0 ? "--" : std::to_string(age) + (age == maxAge ? "+" : "");
    const float away = std::min(std::abs(above), 1.0f);
    number->GetObject().SetLocalScale(glm::vec3(1.1f - 0.2f * away));
    number->SetAlpha(1 - 0.5f * away);
  }
  if (std::exchange(middle, now) == now) return;
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::agegate_scroll);
  Changed.Raise();
}

}  // namespace Game
