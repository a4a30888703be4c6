#include "framework/scenes/scene_transition.h"

#include "engine/draw/camera.h"
#include "engine/draw/flat/overlay.h"
#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneTransition);
LUMO_CLASS(SceneFadeOutIn);
LUMO_CLASS(SceneCrossfade);

Routine SceneTransition::TransitionOut() {
  const auto cover = [this](float value) { progress = value; };
  co_yield Tweens::Value(this, 0, 1, transitionOutMinimalDuration, cover).Ease(Engine::Ease::Linear).Unscaled();
}

Routine SceneTransition::TransitionIn() {
  const auto cover = [this](float value) { progress = value; };
  co_yield Tweens::Value(this, 1, 0, transitionInMinimalDuration, cover).Ease(Engine::Ease::Linear).Unscaled();
  GetWorld().Destroy(GetObject());
}

void SceneFadeOutIn::OnOverlay(Engine::Overlay& overlay) {
  const auto size = overlay.Size();
  overlay.Picture({0, 0, size.x, size.y}, nullptr, {glm::vec3(fadeColor), fadeColor.a * progress});
}

Routine SceneCrossfade::TransitionOut() {
  co_yield SceneTransition::TransitionOut();
  // Played without a window, nobody has drawn it yet.
  Engine::DrawCameras();
  lastPicture = Engine::Screen::Get().Read();
}

void SceneCrossfade::OnOverlay(Engine::Overlay& overlay) {
  const auto size = overlay.Size();
  if (lastPicture) overlay.Picture({0, 0, size.x, size.y}, lastPicture, glm::vec4(1, 1, 1, progress));
}

}  // namespace Quarvel::SceneManager
