#include "shell/layout/lumo_colour_tweens.h"

#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenColor);
LUMO_CLASS(LumoTweenAlpha);

using Engine::Graphic;
using Engine::TweenHandle;

void LumoTweenColor::Set(const glm::vec4& colour) {
  if (auto* graphic = Get<Graphic>()) graphic->colour = colour;
}

TweenHandle LumoTweenColor::Glide(const glm::vec4& colour, double seconds) {
  auto* graphic = Get<Graphic>();
  return graphic ? Tweens::Colour(*graphic, colour, seconds) : TweenHandle();
}

void LumoTweenAlpha::Set(const float& alpha) {
  if (auto* graphic = Get<Graphic>()) graphic->SetAlpha(alpha);
}

TweenHandle LumoTweenAlpha::Glide(const float& alpha, double seconds) {
  auto* graphic = Get<Graphic>();
  return graphic ? Tweens::Alpha(*graphic, alpha, seconds) : TweenHandle();
}

}  // namespace RezeZedi
