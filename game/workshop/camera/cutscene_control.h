#pragma once

#include <functional>
#include <optional>
#include <set>

#include "engine/draw/camera.h"
#include "framework/views/game_view.h"
#include "game/workshop/camera/cutscene_signals.h"
#include "game/workshop/camera/transition.h"
#include "game/workshop/camera/tween_cutscene.h"

namespace CameraCutscene {

class CutsceneModule;

/// Takes a camera from place to place: behind a cover, or in flight.
class CutsceneControl : public Quarvel::GameView {
 public:
  Ref<Engine::Camera> TargetCamera;
  bool IsInTransition() const { return transition != nullptr; }

  /// The camera goes to the target while the screen is covered; then `covered` prepares what is to be seen. An id that
  /// none has takes any. One that runs already ends at once.
  RoutineHandle PlayTransition(Engine::Object* target, const std::string& id, std::function<void()> covered = {});

  /// Is there a flight, or a chain of them?
  bool HasValidCutscene(const CutsceneFromToPoint& points) const;

 protected:
  void OnRegister() override;
  void AddListeners() override;

 private:
  using Sequence = std::vector<const TweenCutscene*>;
  struct CutsceneInfo {
    CutsceneFromToPoint FromToPoint;
    Sequence sequence;
    size_t CurrIndex = 0;
    bool IsWillEnded = false;
  };

  Transition& Choose(const std::string& id);
  Routine Play(std::function<void()> covered);
  void MoveCamera();
  void EndTransition();

  void OnPlayTransition(Engine::Object* target, const std::string& id) { PlayTransition(target, id); }
  void OnPlayCutscene(const CutsceneFromToPoint& points, bool showTransition);
  void OnStopCutscene(Engine::Object* cameraParent);
  /// Ends with the one that arrives; empty when no way leads there.
  Sequence FindSequence(CameraPoint from, CameraPoint to, std::set<CameraPoint> visited = {}) const;
  void StartWaiting();
  Routine Fly();
  void EndCutscene();

  std::vector<FadeTransition> fadeTransitions;
  std::vector<AnimatorTransition> animatorTransitions;
  std::vector<TweenCutscene> cutscenes;
  /// Over the whole screen, behind nothing.
  Ref<Engine::Image> fadeMask;

  Transition* transition = nullptr;
  Ref<Engine::Object> goal;
  bool isCovered = false;
  RoutineHandle playing, flying;
  std::optional<CutsceneInfo> current, waiting;

  Inject<CutsceneModule> module;
  Inject<PlayCutsceneSignal> playCutscene;
  Inject<StopCutsceneSignal> stopCutscene;
  Inject<CutscenePlayWillEndSignal> cutsceneWillEnd;
  Inject<CutscenePlayEndSignal> cutsceneEnd;
  Inject<PlayTransitionSignal> playTransition;
  Inject<TransitionPlayInSignal> transitionIn;
  Inject<TransitionPlayEndSignal> transitionEnd;

  BOOST_DESCRIBE_CLASS(CutsceneControl, (Quarvel::GameView), (), (),
                       (fadeTransitions, animatorTransitions, cutscenes, fadeMask))
};

}  // namespace CameraCutscene
