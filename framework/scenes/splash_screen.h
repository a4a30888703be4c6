#pragma once

#include <memory>
#include <vector>

#include "engine/draw/flat/sprite_renderer.h"
#include "framework/kernel/tasks/task_queue.h"
#include "framework/scenes/scene_transition.h"
#include "framework/views/camera_utils.h"

namespace Quarvel {

/// Stands before the player for as long as the tasks of the start-up run, with pictures if it has any.
class SplashScreen : public TaskQueue {
 public:
  void OnEnable() override;
  void OnStart() override;
  void OnUpdate() override;
  void ManualStart() override;

  HandlerList<> Done;

 private:
  struct SplashScreenSegment {
    std::shared_ptr<Engine::Sprite> sprite;
    /// Seconds that it stays at least.
    float delay = 0;

    BOOST_DESCRIBE_CLASS(SplashScreenSegment, (), (sprite, delay), (), ())
  };
  /// The effect finds the last picture as "_tex1", and "_now" running from "_startTime" to "_endTime". Without one the
  /// pictures just change.
  struct Transition {
    std::shared_ptr<Engine::Material> effect;
    float duration = 2;

    BOOST_DESCRIBE_CLASS(Transition, (), (effect, duration), (), ())
  };

  void PrepareCamera();
  Routine ShowSplashScreen();
  /// Gives the seconds that it stays.
  float SetSprite(const SplashScreenSegment& segment);

  std::vector<SplashScreenSegment> segments;
  /// After the last one the first one follows; else the last one stays.
  bool cyclic = false;
  /// Each picture is as high as the screen.
  bool autoFit = true;
  Transition transition;

  Ref<Engine::SpriteRenderer> renderer;
  Ref<Engine::Camera> camera;
  std::unique_ptr<CaptureCamera> captureCamera;
  Ref<SceneManager::ShaderProcessor> processor;
  double switchTime = 0;
  size_t splashIndex = 0;
  /// It has begun, and `Done` is still to come.
  bool isShowing = false;

  BOOST_DESCRIBE_CLASS(SplashScreen, (TaskQueue), (), (), (segments, cyclic, autoFit, transition))
};

}  // namespace Quarvel
