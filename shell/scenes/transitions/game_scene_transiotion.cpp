#include "shell/scenes/transitions/game_scene_transiotion.h"

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "shell/scenes/transitions/game_loading_bar.h"

LUMO_CLASS(GameSceneTransiotion);

using Engine::Seconds;

namespace {
constexpr double whole = 1, fade = 0.25;
/// So long before it shows, a scene is drawn again.
constexpr double ahead = 0.1;
}  // namespace

Routine GameSceneTransiotion::TransitionInAsync() {
  m_LoadingFontValue = Engine::Random::Shared().Real(0.4f, 0.9f);
  Tweens::Alpha(*picture, 1, fade).From(0.0f);
  if (logo) logo->ComeFromScene(fade);
  bar->Fill(0, m_LoadingFontValue, whole);
  co_yield Seconds(fade);
  // Nobody sees what lies below, so nobody has to draw it.
  camera->clear = Engine::Clear::Colour;
  co_yield Seconds(whole - fade);
}

Routine GameSceneTransiotion::TransitionOutAsync() {
  bar->Fill(m_LoadingFontValue, 1, whole);
  if (logo) logo->GoToScene(whole - fade - LoadingLogo::glide);
  co_yield Seconds(whole - fade - ahead);
  camera->clear = Engine::Clear::DepthOnly;
  co_yield Seconds(ahead);
  Tweens::Alpha(*picture, 0, fade);
  co_yield Seconds(fade);
}
