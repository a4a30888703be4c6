#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/workshop/diy_step_base.h"
#include "game/workshop/diy_video_record_signals.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Engine {
struct DragGesture;
class MeshCollider;
}

namespace Game::DIY {

/// A step on the finished cut: a finger that goes down beside what its tools work on turns the form.
class DIYStepPaintOwner : public DIYStepBase {
 public:
  using DIYStepBase::DIYStepBase;

  /// Every such step calls this first.
  void InitStep() override = 0;
  void PushStep() override;
  void CleanStep() override;
  void CleanContent() override;

 protected:
  void OnStepEntered() override;
  void OnStepWillExit() override;
  /// There a finger turns the form; anywhere else it is the tool's.
  virtual bool IsBeside(const glm::vec2& finger) const { return !cloth->HitMesh(finger); }
  virtual void OnDressRotateStarted() {}

  /// What lies on the garment's cloth; from `InitStep` to `CleanStep`.
  Engine::MeshPainter& Cloth() const { return *cloth; }
  Engine::Object& RotateTargetTrans() const;

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;

 private:
  void OnSceneDrag(const Engine::DragGesture& drag);
  void MakeSolid();

  /// Degrees for each pixel that the finger moves, at a screen height of 768.
  float rotateSpeed = 0.2f;

  Ref<Engine::MeshPainter> cloth;
  /// The form, belts and collars.
  std::vector<Ref<Engine::MeshCollider>> solids;
  bool isDressRotating = false;

  Inject<Video::DIYVideoCleanStepRecordSignal> cleanStepRecord;

  BOOST_DESCRIBE_CLASS(DIYStepPaintOwner, (DIYStepBase), (), (), (rotateSpeed))
};

}  // namespace Game::DIY
