#include "game/workshop/cloth/diy_step_paint_owner.h"

#include <algorithm>

#include "engine/world/world.h"
#include "game/workshop/diy_scene_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPaintOwner);

using Engine::GesturePhase;
using RezeZedi::LumoGestureType;

Engine::Object& DIYStepPaintOwner::RotateTargetTrans() const { return *Owner().GetTargetItemParent(); }

void DIYStepPaintOwner::InitStep() {
  RotateTargetTrans().SetLocalRotation(glm::quat(1, 0, 0, 0));
  for (auto* renderer : CurrDressGo()->GetAllInChildren<Engine::MeshRenderer>()) {
    // Seams and trimmings keep their colours, and fingers reach through them.
    if (std::ranges::none_of(renderer->materials, [](auto& one) { return one && one->name == "Cloth"; })) continue;
    auto& painter = renderer->GetObject().Add<Engine::MeshPainter>();
    painter.target = renderer;
    painter.eye = Owner().MainCamera();
    painter.textureSize = canvasPixels;
    painter.InitCanvases();
    cloth = painter;
    break;
  }
}

void DIYStepPaintOwner::PushStep() {
  cloth->ApplyCanvasTextures();
  DIYStepBase::PushStep();
}

void DIYStepPaintOwner::CleanStep() {
  if (auto last = std::exchange(cloth, nullptr)) GetWorld().Destroy(*last);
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
  isDressRotating = false;
  DIYStepBase::OnStepWillExit();
}

void DIYStepPaintOwner::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase == GesturePhase::Started && IsBeside(drag.startPosition)) {
    isDressRotating = true;
    Owner().OnRotateHintUsed();
    OnDressRotateStarted();
  }
  if (!isDressRotating) return;
  const float pixels = drag.deltaMove.x * 768 / Owner().MainCamera().PixelSize().y;
  auto& table = RotateTargetTrans();
  table.SetLocalRotation(glm::angleAxis(glm::radians(-pixels * rotateSpeed), glm::vec3(0, 1, 0)) * table.LocalRotation());
  isDressRotating = drag.phase != GesturePhase::Ended;
}

}  // namespace Game::DIY
