#pragma once

#include "engine/draw/camera.h"
#include "engine/tween/tweens.h"

/// Movements that are more than one tween can say.
struct LMAction {
  /// Moves the part of the screen that a camera fills, as a share of the screen's width.
  static Engine::TweenHandle MoveCameraRectX(Engine::Camera& camera, float x, double seconds);
  /// The same in pixels of a screen that is 768 high, counted from where the camera fills the whole screen.
  static Engine::TweenHandle MoveCameraRectXByPixels(Engine::Camera& camera, float pixels, double seconds,
                                                     bool moveLeft);
  /// Gives an object a new place and new angles; the tween that comes back ends when both are reached.
  static Engine::TweenHandle MoveSceneObject(Engine::Object& object, const glm::vec3& position, const glm::vec3& angles,
                                             double seconds, Ease ease = Ease::Linear);
};
