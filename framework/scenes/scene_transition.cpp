/*
 * Hides a scene change, with `progress` as the measure shared by all variants: `TransitionOut`
 * moves it from 0 to 1, `TransitionIn` back from 1 to 0, and the drawing code reads it. Variants
 * draw an overlay themselves or leave the picture to a `ShaderProcessor` on a camera. The object
 * is destroyed once the uncovering is over, so an instance serves for one switch.
 */
#include "framework/scenes/scene_transition.h"

#include "engine/draw/flat/overlay.h"
#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneTransition);
LUMO_CLASS(SceneFadeOutIn);
LUMO_CLASS(SceneCrossfade);
LUMO_CLASS(ShaderProcessor);
LUMO_CLASS(ShaderSceneTransition);

Routine SceneTransition::TransitionOut() {
  const auto cover = [this](float value) { progress = value; };
  co_yield Tweens::Value(this, 0, 1, transitionOutMinimalDuration, cover).Ease(Engine::Ease::Linear).Unscaled();
}

Routine SceneTransition::TransitionIn() {
  isUncovering = true;
  // It may not have covered all yet.
  Tweens::CancelAll(GetObject());
  const auto cover = [this](float value) { progress = value; };
  // Starts from 1 even if the cover was cut short at, say, 0.4. The old tween had to be cancelled
  // first, since both write to `progress`.
  co_yield Tweens::Value(this, 1, 0, transitionInMinimalDuration, cover).Ease(Engine::Ease::Linear).Unscaled();
  GetWorld().Destroy(GetObject());
}

void SceneFadeOutIn::OnOverlay(Engine::Overlay& overlay) {
  const auto size = overlay.Size();
  // An alpha of 0.8 at half progress gives 0.4, or stays at 0.8 when the flag for the current
  // direction is off.
  const float cover = (isUncovering ? fadeIn : fadeOut) ? progress : 1;
  overlay.Picture({0, 0, size.x, size.y}, nullptr, {glm::vec3(fadeColor), fadeColor.a * cover});
}

Routine SceneCrossfade::TransitionOut() {
  co_yield SceneTransition::TransitionOut();
  // Played without a window, nobody has drawn it yet.
  Engine::DrawCameras();
  lastPicture = Engine::Screen::Get().Read();
}

void SceneCrossfade::OnOverlay(Engine::Overlay& overlay) {
  const auto size = overlay.Size();
  // There is no picture until `TransitionOut` has read the screen, so the old scene shows
  // unchanged for that long. By then `progress` is 1, and the picture hides the change completely.
  if (lastPicture) overlay.Picture({0, 0, size.x, size.y}, lastPicture, glm::vec4(1, 1, 1, progress));
}

Routine ShaderSceneTransition::TransitionIn() {
  Engine::Camera* target = nullptr;
  for (auto* camera : GetWorld().FindAll<Engine::Camera>())
    if (!target && camera->GetObject().name.find(targetCameraName) != std::string::npos) target = camera;
  if (auto* main = GetWorld().FindByTag("MainCamera"); !target && main) target = main->Get<Engine::Camera>();
  // Without a camera, too, only the waiting time remains, as this class draws no overlay of its
  // own.
  if (material && target) {
    processor = target->GetObject().Add<ShaderProcessor>();
    processor->material = material->Copy();
    processor->material->Set("_tex1", lastPicture);
    processor->material->Set("_startTime", 0.0f);
    processor->material->Set("_endTime", transitionInMinimalDuration);
  }
  co_yield SceneCrossfade::TransitionIn();
}

void ShaderSceneTransition::OnDestroy() {
  // The processor sits on a camera's object, not on this one, so it would otherwise stay behind
  // after the transition.
  if (processor) GetWorld().Destroy(*processor);
}

void ShaderSceneTransition::OnLateUpdate() {
  // `progress` falls while the shader's time has to rise: with 3 seconds and a progress of 0.2,
  // `_now` is 2.4.
  if (processor) processor->material->Set("_now", (1 - progress) * transitionInMinimalDuration);
}

}  // namespace Quarvel::SceneManager
