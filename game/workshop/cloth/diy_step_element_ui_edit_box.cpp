/*
 * Shows an element at a pose in screen pixels, as a loose preview or in a frame with buttons, and
 * lets one finger change that pose. OnPointerDown chooses the mode and notes where finger and pose
 * were, OnUpdate follows the finger, and OnPointerUp follows it once more and raises Ended. The
 * element itself is changed by whoever listens, who may correct the box through UpdatePose. Show
 * comes first, since it sets the size, range and pose that the rest reckons with.
 */
#include "game/workshop/cloth/diy_step_element_ui_edit_box.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/touch/input.h"
#include "engine/tween/tweens.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepElementUIEditBox);

namespace {
/// How far the card goes beyond the cloth that it holds.
constexpr float cardEdge = 12;
/// From the frame's corner to the middle of its button: small things stay in sight, and free to be moved.
constexpr float buttonDistance = 16;
/// The least one from there to the edge of its room.
constexpr float edgeDistance = 42;
}  // namespace

void DIYStepElementUIEditBox::Show(const DIYStepElement& element, const DIYElementPose& value) {
  mode = EditMode::None;
  const bool isCloth = element.tiles > 1;
  // A 64 pixel picture with 3 tiles covers 192 along each side.
  size = element.picture ? element.picture->size * static_cast<float>(element.tiles) : glm::vec2(0);
  picture->sprite = element.picture;
  picture->kind = isCloth ? Engine::ImageKind::Tiled : Engine::ImageKind::Plain;
  picture->GetRect().SetSize(size);
  card->GetObject().SetActive(isCloth);
  // In reference pixels, like usualScale: a scaleRange of 0.5 to 2 and a usual scale of 0.4 allow
  // 0.2 to 0.8.
  range = element.scaleRange.value_or(scaleRange * element.usualScale);
  pose = value;
  GetObject().SetActive(true);
  HideBoth();
  Swell(mode);
  Place();
}

void DIYStepElementUIEditBox::Hide() {
  // A finger that is still down is forgotten, so its release raises no Ended.
  mode = EditMode::None;
  GetObject().SetActive(false);
}

void DIYStepElementUIEditBox::UpdatePose(const DIYElementPose& value) {
  pose = value;
  Place();
}

void DIYStepElementUIEditBox::HideBoth() {
  // DropPreview may still be running, and its end would hide the box after another element has
  // moved in.
  Tweens::CancelAll(*preview);
  preview->SetActive(false);
  frame->GetObject().SetActive(false);
}

void DIYStepElementUIEditBox::ShowFrame() {
  // Asked for on each move over the garment; without this the frame would spring up anew every
  // time.
  if (frame->GetObject().IsActive()) return;
  HideBoth();
  auto& object = frame->GetObject();
  object.SetActive(true);
  Tweens::Scale(object, 1, 0.2).From(0.85f).Ease(Ease::OutBack);
  // Buttons above it can still be pressed.
  GetObject().SetSiblingIndex(0);
}

void DIYStepElementUIEditBox::ShowPreview() {
  if (preview->IsActive()) return;
  HideBoth();
  preview->SetActive(true);
  // An earlier DropPreview has shrunk it.
  preview->SetLocalScale(glm::vec3(1));
  // In the hand it lies above all else.
  GetObject().SetSiblingIndex(GetObject().Parent()->ChildCount());
}

void DIYStepElementUIEditBox::DropPreview() {
  Tweens::Scale(*preview, 0, 0.15).Ease(Ease::InBack).OnEnd([this] { Hide(); });
}

float DIYStepElementUIEditBox::PixelsPerUnit() const {
  // Measured on the parent because this object turns with the pose: at 60 degrees its own upright
  // unit would count for half.
  const auto& sheet = GetObject().Parent()->WorldMatrix();
  auto* canvas = Engine::Canvas::Of(GetObject());
  return canvas->WorldToScreen(sheet * glm::vec4(0, 1, 0, 1)).y -
         canvas->WorldToScreen(sheet * glm::vec4(0, 0, 0, 1)).y;
}

void DIYStepElementUIEditBox::Place() {
  // From screen to reference pixels. With pose.scale 1 and 2 pixels per unit this is 0.5, so a 200
  // pixel picture is 100 wide and its card 124. Card and frame are resized, not scaled, which
  // keeps their edges equally wide.
  const float scale = pose.scale / PixelsPerUnit();
  GetObject().SetPosition(Engine::Canvas::Of(GetObject())->ScreenToWorld(pose.place));
  GetObject().SetLocalAngles({0, 0, pose.angle});
  picture->GetObject().SetLocalScale(glm::vec3(scale, scale, 1));
  card->GetRect().SetSize(size * scale + cardEdge * 2);
  frame->GetRect().SetSize(glm::max(size * scale + margin * 2, smallest));
  // The buttons sit at the frame's corners, so the frame has to have its size and angle by now.
  PlaceButton(*closeButton, {-1, 1});
  PlaceButton(*scaleButton, {1, -1});
}

void DIYStepElementUIEditBox::PlaceButton(Engine::Object& button, const glm::vec2& corner) {
  // What stands on it is always upright.
  button.SetLocalAngles({0, 0, -pose.angle});
  Engine::Rect::Of(button)->SetAnchoredPosition(corner * buttonDistance);
  // Wherever the thing lies, a finger finds it.
  const glm::vec3 place = button.Position();
  std::optional<glm::vec3> nearest;
  for (auto& room : rooms) {
    const glm::vec3 here = room->GetObject().ToLocal(place);
    // Each room offers its own nearest point, and the closest one wins. With a low edge at 0, a
    // button at -10 moves in to 42; one well inside a room stays put. Without rooms nothing is
    // shifted.
    const glm::vec2 inside = glm::clamp(glm::vec2(here), room->Low() + edgeDistance, room->High() - edgeDistance);
    const glm::vec3 seen = room->GetObject().ToWorld(glm::vec3(inside, here.z));
    if (!nearest || glm::distance(seen, place) < glm::distance(*nearest, place)) nearest = seen;
  }
  if (nearest) button.SetPosition(*nearest);
}

void DIYStepElementUIEditBox::Swell(EditMode pressed) {
  const auto scaleOf = [&](EditMode button) { return glm::vec3(pressed == button ? buttonPressScale : 1); };
  closeButton->SetLocalScale(scaleOf(EditMode::Delete));
  scaleButton->SetLocalScale(scaleOf(EditMode::Scale));
  frame->sprite = pressed == EditMode::Move ? selectSprite : normalSprite;
}

void DIYStepElementUIEditBox::OnPointerDown(Engine::PointerEvent& event) {
  // A second finger changes nothing while the first one holds.
  if (mode != EditMode::None) return;
  const auto isOn = [&](const Engine::Object& button) {
    return event.pressed && (event.pressed == &button || event.pressed->IsBelow(button));
  };
  mode = isOn(*closeButton) ? EditMode::Delete : isOn(*scaleButton) ? EditMode::Scale : EditMode::Move;
  finger = event.id;
  heldFinger = lastFinger = event.position;
  held = pose;
  Swell(mode);
}

void DIYStepElementUIEditBox::OnUpdate() {
  const auto* touch = mode == EditMode::None ? nullptr : Engine::Input::Find(finger);
  if (touch) Follow(touch->position);
}

void DIYStepElementUIEditBox::Follow(const glm::vec2& at) {
  // A finger that rests raises nothing, which is how a mere tap on the frame ends without an edit.
  if (std::exchange(lastFinger, at) == at) return;
  if (mode == EditMode::Move) {
    // Reckoned from where the finger went down, not from the last step, so a pose that the
    // listener corrected in between doesn't pile up.
    UpdatePosition(held.place + at - heldFinger);
    Moved.Raise(pose);
  } else if (mode == EditMode::Scale) {
    // The finger's distance from the middle gives the size and its direction the angle: from 50
    // pixels out to 100 doubles the scale, and swinging it by 30 degrees turns the thing by 30.
    // The lower limit of 1 avoids dividing by zero, and the range is converted to screen pixels
    // like the scale.
    const glm::vec2 from = heldFinger - held.place, to = at - held.place;
    const float unit = PixelsPerUnit();
    pose.scale =
        std::clamp(held.scale * glm::length(to) / std::max(glm::length(from), 1.0f), range.x * unit, range.y * unit);
    // In its middle a finger points nowhere.
    if (glm::length(to) >= 1)
      pose.angle = held.angle + glm::degrees(std::atan2(to.y, to.x) - std::atan2(from.y, from.x));
    Place();
    ScaledAndRotated.Raise(pose);
  }
}

void DIYStepElementUIEditBox::OnPointerUp(Engine::PointerEvent& event) {
  if (mode == EditMode::None || event.id != finger) return;
  // Takes in the last stretch while the mode still stands.
  Follow(event.position);
  // Cleared before Ended is raised, so a listener finds the box free.
  const auto last = std::exchange(mode, EditMode::None);
  Swell(mode);
  // Whoever draws the finger away from the button, or presses Back, has thought better of it.
  const auto* touch = Engine::Input::Find(finger);
  const bool isLifted = touch && touch->phase == Engine::TouchPhase::Ended;
  // After a move or a scaling this is false, and so it is for a delete that was called off.
  Ended.Raise(last == EditMode::Delete && isLifted && !event.isDragged);
}

}  // namespace Game::DIY
