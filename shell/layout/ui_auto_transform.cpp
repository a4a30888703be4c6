/*
 * Starts up to three independent tweens on one target, for position, angles and scale. Each
 * AutoWay is handed to Start with a setter and a tween function that fit its space.
 */
#include "shell/layout/ui_auto_transform.h"

#include "engine/tween/tweens.h"

namespace RezeZedi {

LUMO_CLASS(UIAutoTransform);

namespace {

using Engine::Object;

template <class Set, class Go>
void Start(const AutoWay& way, Object& target, Set set, Go go) {
  if (!way.change) return;
  // Comes before the tween is made, so that the glide sets out from the forced start.
  if (way.forceStart) (target.*set)(way.start);
  auto tween = go(target, way.end, way.time);
  tween.Ease(way.tweenType);
  if (way.loopType == AutoLoop::Loop) tween.Loop();
  if (way.loopType == AutoLoop::PingPong) tween.PingPong();
}

}  // namespace

// The casts to Go give both branches of a choice one function type, as the conditional operator
// needs.
void UIAutoTransform::OnStart() {
  using Go = Engine::TweenHandle (*)(Object&, const glm::vec3&, double);
  Object& target = tweenTarget ? *tweenTarget : GetObject();
  Start(pos, target, pos.isLocal ? &Object::SetLocalPosition : &Object::SetPosition,
        pos.isLocal ? Go(Tweens::MoveLocal) : Go(Tweens::Move));
  Start(eulr, target, eulr.isLocal ? &Object::SetLocalAngles : &Object::SetAngles,
        eulr.isLocal ? Go(Tweens::RotateLocal) : Go(Tweens::Rotate));
  Start(scale, target, &Object::SetLocalScale, Go(Tweens::Scale));
}

}  // namespace RezeZedi
