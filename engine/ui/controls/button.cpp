/*
 * Answers a finger by moving and scaling its object: Press shrinks it and sinks its children,
 * Release undoes all but the scale, and SpringBack brings that home over some frames. A click
 * raises the signal first and then runs the calls from content. The scale and picture to go back
 * to are kept from before the press.
 */
#include "engine/ui/controls/button.h"

#include <cmath>

#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

constexpr float pressedScale = 0.97f, overshoot = 1.06f;
constexpr float springSeconds = 0.18f;

/// From the pressed scale over the overshoot to 1.
float SpringAt(float time) {
  // The sine reaches 1 at 0.55, so both parts meet at 1.06.
  constexpr float turn = 0.55f;
  if (time < turn) return glm::mix(pressedScale, overshoot, std::sin(glm::half_pi<float>() * time / turn));
  return glm::mix(overshoot, 1.0f, glm::smoothstep(turn, 1.0f, time));
}

}  // namespace

LUMO_CLASS(Button);

void Button::OnEnable() {
  // Puts up the disabled picture when it starts switched off.
  if (!interactable) SetInteractable(false);
}

void Button::OnDisable() {
  if (!isPressed && !spring) return;
  Release();
  spring.Stop();
  GetObject().SetLocalScale(restScale);
}

void Button::OnPointerDown(PointerEvent&) {
  if (IsInteractable()) Press();
}

void Button::OnPointerUp(PointerEvent&) {
  if (!isPressed) return;
  Release();
  spring = StartRoutine(SpringBack());
}

void Button::OnPointerClick(PointerEvent&) { Click(); }

void Button::Click() {
  if (!IsInteractable()) return;
  // A copy, so that the loop needs nothing of the button while the calls run.
  const auto calls = clicked;
  // Who listens hears of it also when a call takes the button away.
  click.Raise();
  for (auto& call : calls) call.Run();
}

bool Button::IsInteractable() const { return interactable && CanvasGroup::IsInteractable(GetObject()); }

void Button::SetInteractable(bool value) {
  interactable = value;
  if (!value && isPressed) {
    Release();
    GetObject().SetLocalScale(restScale);
  }
  if (disabledPicture) ShowPicture(value ? nullptr : disabledPicture);
}

void Button::Press() {
  if (isPressed) return;
  // During a spring the scale is somewhere in between, so the rest scale from before stays.
  if (spring) spring.Stop();
  else restScale = GetObject().LocalScale();
  isPressed = true;
  GetObject().SetLocalScale(restScale * pressedScale);
  if (pressedPicture) ShowPicture(pressedPicture);
  // Release must lift the same children that sank, even if others have joined since.
  for (auto& child : GetObject().Children()) sunk.emplace_back(child);
  MoveFace(-sinks);
}

void Button::Release() {
  if (!isPressed) return;
  isPressed = false;
  if (pressedPicture) ShowPicture(nullptr);
  MoveFace(sinks);
  sunk.clear();
}

Routine Button::SpringBack() {
  // Time runs in parts of the whole spring: a frame of 0.018 seconds adds 0.1.
  for (float time = 0; time < 1; time += GetWorld().clock.RealDelta() / springSeconds) {
    GetObject().SetLocalScale(restScale * SpringAt(time));
    co_yield NextFrame{};
  }
  GetObject().SetLocalScale(restScale);
}

void Button::MoveFace(float by) {
  for (auto& part : sunk)
    if (part) part->SetLocalPosition(part->LocalPosition() + glm::vec3(0, by, 0));
}

void Button::ShowPicture(const std::shared_ptr<Sprite>& picture) {
  auto* image = Get<Image>();
  if (!image) return;
  // Its own two pictures are never taken for the one at rest, or it could not go back.
  if (image->sprite != pressedPicture && image->sprite != disabledPicture) restPicture = image->sprite;
  image->sprite = picture ? picture : restPicture;
}

}  // namespace Engine
