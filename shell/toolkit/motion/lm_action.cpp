/*
 * Builds camera and object movements out of the engine's tweens and hands back a handle for each.
 */
#include "shell/toolkit/motion/lm_action.h"

#include "engine/draw/screen.h"

using Engine::Camera;
using Engine::TweenHandle;

TweenHandle LMAction::MoveCameraRectX(Camera& camera, float x, double seconds) {
  const auto get = [](const Camera& moved) { return moved.viewport.x; };
  const auto set = [](Camera& moved, float value) { moved.viewport.x = value; };
  return Tweens::Property(camera, get, set, x, seconds).Ease(Ease::Linear);
}

TweenHandle LMAction::MoveCameraRectXByPixels(Camera& camera, float pixels, double seconds, bool moveLeft) {
  const glm::vec2 screen = Engine::Screen::Size();
  // The width is scaled to a height of 768: a 2048 by 1536 screen counts as 1024 wide, so 256
  // pixels give 0.25.
  const float x = pixels / (screen.x * 768 / screen.y);
  return MoveCameraRectX(camera, moveLeft ? -x : x, seconds);
}

TweenHandle LMAction::MoveSceneObject(Engine::Object& object, const glm::vec3& position, const glm::vec3& angles,
                                      double seconds, Engine::Ease ease) {
  Tweens::Move(object, position, seconds).Ease(ease);
  // Both tweens last equally long, but the handle is that of the turn alone.
  return Tweens::Rotate(object, angles, seconds).Ease(ease);
}
