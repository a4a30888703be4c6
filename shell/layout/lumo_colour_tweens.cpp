#include "shell/layout/lumo_colour_tweens.h"

#include "engine/tween/tweens.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenColor);
LUMO_CLASS(LumoTweenAlpha);

using Engine::Graphic;
using Engine::TweenHandle;

void LumoTweenColor::Place(bool atTo) {
  if (auto* graphic = Get<Graphic>()) graphic->colour = atTo ? to : from;
}

TweenHandle LumoTweenColor::MoveTo(bool end, double seconds) {
  auto* graphic = Get<Graphic>();
  return graphic ? Tweens::Colour(*graphic, end ? to : from, seconds) : TweenHandle();
}

void LumoTweenAlpha::Place(bool atTo) {
  if (auto* graphic = Get<Graphic>()) graphic->SetAlpha(atTo ? to : from);
}

TweenHandle LumoTweenAlpha::MoveTo(bool end, double seconds) {
  auto* graphic = Get<Graphic>();
  return graphic ? Tweens::Alpha(*graphic, end ? to : from, seconds) : TweenHandle();
}

}  // namespace RezeZedi
