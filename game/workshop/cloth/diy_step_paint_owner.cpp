/*
 * Keeps a paintable layer on the garment's cloth while the step lasts, and turns the form when a
 * drag begins beside it. InitStep makes the painter and then the colliders around it, and
 * CleanStep destroys both. The drag listener has a shorter life, from entering the step to leaving
 * it.
 */
#include "game/workshop/cloth/diy_step_paint_owner.h"

#include "engine/rays/mesh_collider.h"
#include "engine/touch/gesture.h"
#include "engine/world/world.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/workshop/cloth/paintable_cloth.h"
#include "game/workshop/diy_scene_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPaintOwner);

using Engine::GesturePhase;
using RezeZedi::LumoGestureType;

Engine::Object& DIYStepPaintOwner::RotateTargetTrans() const { return *Owner().GetTargetItemParent(); }

void DIYStepPaintOwner::InitStep() {
  // Must come before MakeSolid, which knows the cloth by its painter and adds to its filling.
  cloth = MakePaintable(*CurrDressGo(), Owner().MainCamera());
  MakeSolid();
}

void DIYStepPaintOwner::MakeSolid() {
  for (auto* renderer : RotateTargetTrans().GetAllInChildren<Engine::MeshRenderer>()) {
    auto& part = renderer->GetObject();
    if (part.Get<Engine::MeshPainter>() || part.GetInParents<DIYSewnDecoration>()) continue;
    auto& solid = *solids.emplace_back(part.Add<Engine::MeshCollider>());
    // Over single stitches gems would jump.
    for (size_t i = 0; i < renderer->materials.size(); ++i)
      if (renderer->materials[i]->name == "Thread") solid.parts &= ~(1u << i);
    // Nothing is done to cloth behind the form. Belts and collars lie on it, and fingers reach through them.
    if (!part.IsBelow(*CurrDressGo())) cloth->filling.emplace_back(solid);
  }
}

void DIYStepPaintOwner::PushStep() {
  cloth->ApplyCanvasTextures();
  DIYStepBase::PushStep();
}

void DIYStepPaintOwner::CleanStep() {
  // The members are emptied first, so a second call finds nothing left to destroy.
  if (auto last = std::exchange(cloth, nullptr)) GetWorld().Destroy(*last);
  for (auto& part : std::exchange(solids, {}))
    if (part) GetWorld().Destroy(*part);
}

void DIYStepPaintOwner::CleanContent() {
  DIYStepBase::CleanContent();
  cloth->CleanCanvasContents();
  cleanStepRecord->Dispatch();
}

void DIYStepPaintOwner::OnStepEntered() {
  DIYStepBase::OnStepEntered();
  touchPriorityControl->EnableGesture(LumoGestureType::Drag, this, &DIYStepPaintOwner::OnSceneDrag);
  Owner().ShowCleanButton(true);
  Owner().ShowRotateHint(true);
}

void DIYStepPaintOwner::OnStepWillExit() {
  Owner().ShowRotateHint(false);
  Owner().ShowCleanButton(false);
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYStepPaintOwner::OnSceneDrag);
  // With the gesture off, no Ended arrives to clear this.
  isDressRotating = false;
  DIYStepBase::OnStepWillExit();
}

void DIYStepPaintOwner::OnSceneDrag(const Engine::DragGesture& drag) {
  // Only the start decides: a drag begun on the tool's ground doesn't turn the form, even when it
  // slides off.
  if (drag.phase == GesturePhase::Started && IsBeside(drag.startPosition)) {
    isDressRotating = true;
    Owner().OnRotateHintUsed();
    OnDressRotateStarted();
  }
  if (!isDressRotating) return;
  auto& table = RotateTargetTrans();
  // Each pull is added to the turn so far: at 0.2 degrees a pixel, a pull.x of 50 gives -10
  // degrees. Multiplying from the left keeps to the parent's upright axis, however the form itself
  // is tilted.
  table.SetLocalRotation(glm::angleAxis(glm::radians(-drag.pull.x * rotateSpeed), glm::vec3(0, 1, 0)) *
                         table.LocalRotation());
  isDressRotating = drag.phase != GesturePhase::Ended;
}

}  // namespace Game::DIY
