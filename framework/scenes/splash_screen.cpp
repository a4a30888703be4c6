/*
 * Shows a row of pictures while the task queue has work, and raises `Done` when its count reaches
 * zero. `OnStart` readies the renderer, the camera and the optional effect; `ManualStart` sets off
 * `ShowSplashScreen`, which gives segments to `SetSprite` and waits for the seconds it returns.
 * With an effect, `OnUpdate` moves the shader's time on from the last switch.
 */
#include "framework/scenes/splash_screen.h"

#include <algorithm>

#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(SplashScreen);

void SplashScreen::OnEnable() {
  TaskQueue::OnEnable();
  // Takes up a showing that has begun but not ended; `splashIndex` is kept, so it goes on with the
  // same picture.
  if (isShowing) StartRoutine(ShowSplashScreen());
}

void SplashScreen::OnStart() {
  if (!segments.empty()) PrepareCamera();
  TaskQueue::OnStart();
}

void SplashScreen::PrepareCamera() {
  renderer = GetObject().GetOrAdd<Engine::SpriteRenderer>();
  // An empty renderer tells `SetSprite` that there is no picture to lead over from, so the first
  // one appears without the effect.
  renderer->sprite = nullptr;
  if (auto* parent = GetObject().Parent()) camera = parent->GetInChildren<Engine::Camera>();
  if (!camera) camera = GetWorld().Create("Splash_Camera").Add<Engine::Camera>();
  camera->orthographic = true;
  camera->GetObject().SetPosition({0, 0, -1});
  if (!transition.effect) return;

  captureCamera = std::make_unique<CaptureCamera>(*camera);
  processor = camera->GetObject().Add<SceneManager::ShaderProcessor>();
  processor->material = transition.effect->Copy();
  processor->material->Set("_tex1", captureCamera->Texture());
  processor->material->Set("_startTime", 0.0f);
  processor->material->Set("_endTime", transition.duration);
  // The effect counts as finished until a switch sets `_now` back to 0.
  processor->material->Set("_now", transition.duration);
}

void SplashScreen::OnUpdate() {
  if (processor && switchTime > 0)
    processor->material->Set("_now", static_cast<float>(GetWorld().clock.GameSeconds() - switchTime));
}

void SplashScreen::ManualStart() {
  if (!std::exchange(isShowing, true)) StartRoutine(ShowSplashScreen());
  TaskQueue::ManualStart();
}

Routine SplashScreen::ShowSplashScreen() {
  while (Count() > 0) {
    // Waiting a frame in each round keeps the loop from spinning when there are no segments or the
    // picture stays the same.
    co_yield Engine::NextFrame();
    if (segments.empty()) continue;
    const float seconds = SetSprite(segments[splashIndex]);
    co_yield Engine::Seconds(seconds);
    // Three pictures go 0, 1, 2, 0 when cyclic, else 0, 1, 2, 2. The check for empty segments
    // above protects both the modulo and `size() - 1`.
    splashIndex = cyclic ? (splashIndex + 1) % segments.size() : std::min(splashIndex + 1, segments.size() - 1);
  }
  isShowing = false;
  Done.Raise();
}

float SplashScreen::SetSprite(const SplashScreenSegment& segment) {
  if (renderer->sprite == segment.sprite) return 0;
  if (processor && renderer->sprite) {
    // Has to come before the sprite is changed, so that `_tex1` holds the outgoing picture.
    captureCamera->Capture();
    processor->material->Set("_now", 0.0f);
    switchTime = GetWorld().clock.GameSeconds();
  }
  renderer->sprite = segment.sprite;
  if (autoFit && segment.sprite) camera->halfHeight = renderer->Size().y / 2;
  // The effect may always finish: a delay of 1 with a duration of 2 gives 2.
  return processor ? std::max(segment.delay, transition.duration) : segment.delay;
}

}  // namespace Quarvel
