/*
 * Changes colour or alpha on what the object has: its Graphic first, otherwise its Renderer. Set
 * acts at once and Glide over some seconds, and both choose in the same order, so they reach the
 * same target. With neither component, Set does nothing and Glide returns an empty handle.
 */
#include "shell/layout/lumo_colour_tweens.h"

#include "engine/draw/material.h"
#include "engine/draw/renderer.h"
#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenColor);
LUMO_CLASS(LumoTweenAlpha);

using Engine::Graphic;
using Engine::Renderer;
using Engine::TweenHandle;

void LumoTweenColor::Set(const glm::vec4& colour) {
  if (auto* graphic = Get<Graphic>()) graphic->colour = colour;
  else if (auto* renderer = Get<Renderer>()) renderer->OwnMaterial().SetColour(colour);
}

TweenHandle LumoTweenColor::Glide(const glm::vec4& colour, double seconds) {
  if (auto* graphic = Get<Graphic>()) return Tweens::Colour(*graphic, colour, seconds);
  if (auto* renderer = Get<Renderer>()) return Tweens::Colour(*renderer, colour, seconds);
  return {};
}

void LumoTweenAlpha::Set(const float& alpha) {
  if (auto* graphic = Get<Graphic>()) {
    graphic->SetAlpha(alpha);
  } else if (auto* renderer = Get<Renderer>()) {
    auto& material = renderer->OwnMaterial();
    // SetColour takes all four parts, so the old three are carried over: (0.2, 0.4, 0.6, 1) at
    // alpha 0.5 becomes (0.2, 0.4, 0.6, 0.5).
    material.SetColour(glm::vec4(glm::vec3(material.Colour()), alpha));
  }
}

TweenHandle LumoTweenAlpha::Glide(const float& alpha, double seconds) {
  if (auto* graphic = Get<Graphic>()) return Tweens::Alpha(*graphic, alpha, seconds);
  if (auto* renderer = Get<Renderer>()) return Tweens::Alpha(*renderer, alpha, seconds);
  return {};
}

}  // namespace RezeZedi
