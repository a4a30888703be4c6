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

void LumoTweenPosition::Place(bool atTo) {
  if (isLocal) GetObject().SetLocalPosition(atTo ? to : from);
  else GetObject().SetPosition(atTo ? to : from);
}

TweenHandle LumoTweenPosition::MoveTo(bool end, double seconds) {
  const auto& place = end ? to : from;
  return isLocal ? Tweens::MoveLocal(GetObject(), place, seconds) : Tweens::Move(GetObject(), place, seconds);
}

void LumoTweenAnchoredPosition::Place(bool atTo) {
  if (auto* rect = Rect::Of(GetObject())) rect->SetAnchoredPosition(atTo ? to : from);
}

TweenHandle LumoTweenAnchoredPosition::MoveTo(bool end, double seconds) {
  auto* rect = Rect::Of(GetObject());
  if (!rect) return {};
  return Tweens::Property(*rect, &Rect::AnchoredPosition, &Rect::SetAnchoredPosition, end ? to : from, seconds);
}

void LumoTweenRotate::Place(bool atTo) {
  if (isLocal) GetObject().SetLocalAngles(atTo ? to : from);
  else GetObject().SetAngles(atTo ? to : from);
}

TweenHandle LumoTweenRotate::MoveTo(bool end, double seconds) {
  const auto& angles = end ? to : from;
  return isLocal ? Tweens::RotateLocal(GetObject(), angles, seconds) : Tweens::Rotate(GetObject(), angles, seconds);
}

void LumoTweenScale::Place(bool atTo) { GetObject().SetLocalScale(atTo ? to : from); }

TweenHandle LumoTweenScale::MoveTo(bool end, double seconds) {
  return Tweens::Scale(GetObject(), end ? to : from, seconds);
}

}  // namespace RezeZedi
