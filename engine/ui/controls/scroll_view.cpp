/*
 * Moves content larger than its window by finger, wheel or code, and lets it run on after a flick.
 * Callers measure the content with `ContentPlace`, ask `WayBack` how far it has left its bounds
 * and pass the step to `Move`. A drag leaves its speed in `velocity`, which `OnLateUpdate` hands
 * to `Glide` once the finger is gone; there too `moved` is raised and the bars follow. Y grows
 * upwards, so content begins at its high edge.
 */
#include "engine/ui/controls/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

/// How far the edges give.
constexpr float give = 40;
/// How quickly the speed fades: after a second 12 % are left.
constexpr float fading = 2.12f;
/// How stiffly content is pulled back.
constexpr float stiffness = 16;
constexpr float wheelStep = 90;

/// Follows the finger ever less.
float Give(float beyond) { return beyond / (1 + std::abs(beyond) / give); }

}  // namespace

LUMO_CLASS(ScrollView);

void ScrollView::OnDisable() {
  // The first frame after enabling must neither glide on nor raise `moved` for what changed
  // meanwhile.
  isDragged = hasLast = false;
  Stop();
}

glm::vec2 ScrollView::PointOf(const PointerEvent& event) const {
  const auto* canvas = Canvas::Of(GetObject());
  return canvas ? glm::vec2(GetObject().ToLocal(canvas->ScreenToWorld(event.position))) : event.position;
}

ScrollView::Place ScrollView::ContentPlace() const {
  const auto& object = content->GetObject();
  const glm::vec2 a = glm::vec2(GetObject().ToLocal(object.ToWorld(glm::vec3(content->Low(), 0))));
  const glm::vec2 b = glm::vec2(GetObject().ToLocal(object.ToWorld(glm::vec3(content->High(), 0))));
  return {glm::min(a, b), glm::max(a, b)};
}

glm::vec2 ScrollView::WayBack(const Place& place) const {
  const auto& window = Rect::Ensure(GetObject());
  // With a window from 0 to 100, content from -50 to 80 has to go 20 to the right. Content from
  // -50 to 10 goes 50, where the left edges meet, and not the 90 that its right edge lacks. Y does
  // the same from the top.
  const glm::vec2 atLow = window.Low() - place.low, atHigh = window.High() - place.high;
  // What is smaller than its window lies at the left and at the top.
  return {std::min(atLow.x, 0.0f) + (atLow.x >= 0 ? std::clamp(atHigh.x, 0.0f, atLow.x) : 0),
          std::max(atHigh.y, 0.0f) + (atHigh.y <= 0 ? std::clamp(atLow.y, atHigh.y, 0.0f) : 0)};
}

void ScrollView::Move(const glm::vec2& by) {
  const glm::vec2 way(horizontal ? by.x : 0, vertical ? by.y : 0);
  if (way == glm::vec2(0)) return;
  content->SetAnchoredPosition(content->AnchoredPosition() + way);
}

void ScrollView::OnDragPossible(PointerEvent& event) {
  constexpr float readable = 300;
  // The speed is read before `Stop` clears it: a touch that halts quick content must not count as
  // a tap.
  if (glm::length(velocity) > readable) event.taps = false;
  Stop();
}

void ScrollView::OnBeginDrag(PointerEvent& event) {
  if (!TakesDrags()) return;
  Stop();
  // Set before `OnDrag` is called below, or the two would call each other without end.
  isDragged = true;
  finger = event.id;
  grip = PointOf(event);
  grippedAt = ContentPlace().low;
  // What lay beyond an end gives way at once; that is none of the finger's speed.
  OnDrag(event);
  pull.Begin(event, content->AnchoredPosition());
}

void ScrollView::OnDrag(PointerEvent& event) {
  if (!isDragged) OnBeginDrag(event);
  if (!isDragged || event.id != finger || !content) return;
  Place place = ContentPlace();
  const glm::vec2 size = place.high - place.low;
  // Reckoned from the grip and not from the last event, so that the damping does not pile up. 30
  // units past an end become 30 / 1.75, about 17, and however far the finger goes, it stays under
  // 40.
  glm::vec2 low = grippedAt + PointOf(event) - grip;
  const glm::vec2 beyond = -WayBack({low, low + size}), window = Rect::Ensure(GetObject()).Size();
  // What is all in sight stays where it is.
  for (int i = 0; i < 2; ++i) low[i] += (size[i] > window[i] ? Give(beyond[i]) : 0) - beyond[i];
  Move(low - place.low);
}

void ScrollView::OnEndDrag(PointerEvent& event) {
  if (event.id != finger) return;
  // Where frames are long, one may bring a whole flick.
  if (isDragged && content) velocity = pull.Follow(content->AnchoredPosition());
  isDragged = false;
  if (!inertia) Stop();
}

void ScrollView::OnWheel(float steps) {
  if (!TakesDrags()) return;
  Stop();
  Place place = ContentPlace();
  const glm::vec2 by = vertical ? glm::vec2(0, -steps * wheelStep) : glm::vec2(steps * wheelStep, 0);
  place.low += by;
  place.high += by;
  // `place` is where the whole step would lead; `WayBack` takes off what goes past an end, so the
  // wheel never stretches the edges.
  Move(by + WayBack(place));
}

void ScrollView::OnLateUpdate() {
  if (!content) return;
  const float seconds = GetWorld().clock.RealDelta();
  if (seconds > 0 && !isDragged) Glide(seconds);

  const glm::vec2 position = content->AnchoredPosition();
  if (isDragged && hasLast && seconds > 0) velocity = pull.Follow(position);
  // Positions are compared, so moves made by other code are told as well.
  if (hasLast && position != lastPosition) moved.Raise();
  lastPosition = position;
  hasLast = true;
  ShowBars();
}

void ScrollView::Glide(float seconds) {
  const auto place = ContentPlace();
  const float left = std::exp(-fading * seconds);
  // The exact path of a speed that fades exponentially, so that long and short frames lead equally
  // far: 1000 units a second would run out after about 472 units.
  const glm::vec2 back = WayBack(place), ahead = velocity * (1 - left) / fading;
  const glm::vec2 beyond = -WayBack({place.low + ahead, place.high + ahead});
  glm::vec2 way(0);
  for (int i = 0; i < 2; ++i) {
    float& speed = velocity[i];
    if (!(i == 0 ? horizontal : vertical)) {
      speed = 0;
    } else if (std::abs(back[i]) > 0.01f) {
      // A spring that comes to rest without swinging.
      const float from = -back[i], push = speed + stiffness * from, fade = std::exp(-stiffness * seconds);
      float to = (from + push * seconds) * fade;
      speed = (push - stiffness * (from + push * seconds)) * fade;
      // Content within the give is held at its limit. What code has put farther out is not cut
      // short but travels all the way back.
      if (std::abs(from) <= give && std::abs(to) > give) {
        to = std::copysign(give, to);
        speed = 0;
      }
      if (std::abs(to) < 0.3f && std::abs(speed) < 10) to = speed = 0;
      way[i] = to - from;
    } else if (speed != 0) {
      way[i] = ahead[i];
      speed *= left;
      if (std::abs(speed) < 8) speed = 0;
      // Gliding gets at most 40 past an edge; from there the spring above takes over in the next
      // frame.
      if (std::abs(beyond[i]) > give) {
        way[i] -= beyond[i] - std::copysign(give, beyond[i]);
        speed = 0;
      }
    }
  }
  Move(way);
}

glm::vec2 ScrollView::Position() const {
  if (!content) return {0, 1};
  const auto& window = Rect::Ensure(GetObject());
  const auto place = ContentPlace();
  const glm::vec2 hidden = place.high - place.low - window.Size();
  // Content 300 high in a window of 100 hides 200; with 50 of them below the window the result is
  // 0.25. With nothing hidden it is the left and the top.
  return {hidden.x > 0 ? std::clamp((window.Low().x - place.low.x) / hidden.x, 0.0f, 1.0f) : 0,
          hidden.y > 0 ? std::clamp((window.Low().y - place.low.y) / hidden.y, 0.0f, 1.0f) : 1};
}

void ScrollView::SetPosition(const glm::vec2& value) {
  if (!content) return;
  Stop();
  // A finger that scrolls goes on from there.
  isDragged = false;
  // Sizes may still wait for their layout, and the hidden part has to be measured from the settled
  // ones.
  Layout::SettleAll();
  const auto& window = Rect::Ensure(GetObject());
  Place place = ContentPlace();
  const glm::vec2 hidden = glm::max(place.high - place.low - window.Size(), 0.0f);
  const glm::vec2 by = window.Low() - hidden * glm::clamp(value, 0.0f, 1.0f) - place.low;
  place.low += by;
  place.high += by;
  Move(by + WayBack(place));
}

void ScrollView::ShowBars() {
  if (!horizontalBar && !verticalBar) return;
  const auto place = ContentPlace();
  const glm::vec2 window = Rect::Ensure(GetObject()).Size(), whole = glm::max(place.high - place.low, 0.001f);
  // With a window of 100 and content of 400 the handle takes 0.25 of its track; at position 0.5 it
  // reaches from 0.375 to 0.625.
  const glm::vec2 share = glm::min(window / whole, 1.0f), from = Position() * (1.0f - share);
  if (horizontalBar) {
    horizontalBar->GetObject().SetActive(share.x < 1);
    horizontalBar->SetAnchors({from.x, 0}, {from.x + share.x, 1});
  }
  if (verticalBar) {
    verticalBar->GetObject().SetActive(share.y < 1);
    verticalBar->SetAnchors({0, from.y}, {1, from.y + share.y});
  }
}

}  // namespace Engine
