/*
 * Each tween here tells the base how one property takes a value: at once in Set, or over some
 * seconds in Glide. The base chooses the end value and keeps the handle that Glide returns, so no
 * running tween is held here. Where there is an isLocal, both methods must read it alike, or a run
 * would be placed in one space and glide in the other.
 */
#include "shell/layout/lumo_pose_tweens.h"

#include "engine/tween/tweens.h"
#include "engine/ui/rect.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenPosition);
LUMO_CLASS(LumoTweenAnchoredPosition);
LUMO_CLASS(LumoTweenRotate);
LUMO_CLASS(LumoTweenScale);

using Engine::Rect;
using Engine::TweenHandle;

void LumoTweenPosition::Set(const glm::vec3& place) {
  if (isLocal) GetObject().SetLocalPosition(place);
  else GetObject().SetPosition(place);
}

TweenHandle LumoTweenPosition::Glide(const glm::vec3& place, double seconds) {
  return isLocal ? Tweens::MoveLocal(GetObject(), place, seconds) : Tweens::Move(GetObject(), place, seconds);
}

void LumoTweenAnchoredPosition::Set(const glm::vec2& place) {
  if (auto* rect = Rect::Of(GetObject())) rect->SetAnchoredPosition(place);
}

TweenHandle LumoTweenAnchoredPosition::Glide(const glm::vec2& place, double seconds) {
  auto* rect = Rect::Of(GetObject());
  // An empty handle makes Run call the end action at once and return false.
  if (!rect) return {};
  return Tweens::Property(*rect, &Rect::AnchoredPosition, &Rect::SetAnchoredPosition, place, seconds);
}

void LumoTweenRotate::Set(const glm::vec3& angles) {
  if (isLocal) GetObject().SetLocalAngles(angles);
  else GetObject().SetAngles(angles);
}

TweenHandle LumoTweenRotate::Glide(const glm::vec3& angles, double seconds) {
  return isLocal ? Tweens::RotateLocal(GetObject(), angles, seconds) : Tweens::Rotate(GetObject(), angles, seconds);
}

void LumoTweenScale::Set(const glm::vec3& size) { GetObject().SetLocalScale(size); }

TweenHandle LumoTweenScale::Glide(const glm::vec3& size, double seconds) {
  return Tweens::Scale(GetObject(), size, seconds);
}

}  // namespace RezeZedi
