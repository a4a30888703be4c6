#include "game/guides/lm_guide_manager.h"

#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lumo_ray.h"
#include "shell/toolkit/main_camera.h"

LUMO_CLASS(LMGuideManager);

using Engine::Canvas;

LMGuideManager* LMGuideManager::Create(Engine::Object* parent) {
  return RezeZedi::LumoLoad::Instantiate<LMGuideManager>(
      "UI_Guide", parent ? parent : RezeZedi::LumoMainController::Canvas_UI());
}

Engine::Camera* LMGuideManager::GuideCamera() const { return Canvas::Of(GetObject())->GetCamera(); }

glm::vec3 LMGuideManager::Over(const Engine::Object& target) const {
  auto* sheet = Canvas::Of(target);
  // A scene that has just opened was not drawn yet.
  for (auto* canvas : {sheet, Canvas::Of(GetObject())})
    if (canvas) canvas->Update();
  const auto* camera = sheet ? sheet->GetCamera() : RezeZedi::MainCamera();
  const auto* rect = Engine::Rect::Of(target);
  const auto middle = rect ? target.ToWorld(glm::vec3((rect->Low() + rect->High()) / 2.0f, 0)) : target.Position();
  return RezeZedi::LumoRay::ConvertCameraPos(*camera, *GuideCamera(), middle);
}

void LMGuideManager::Put(Engine::Object& mark, const glm::vec3& position) {
  mark.SetPosition(position);
  mark.SetActive(true);
}

void LMGuideManager::ShowHandClick(const glm::vec3& position, float angle) {
  m_HandClick->SetLocalAngles({0, 0, angle});
  Put(*m_HandClick, position);
}

void LMGuideManager::ShowTouch(const glm::vec3& position, std::optional<glm::vec2> only) {
  Put(*targetTouch, position);
  m_GuideArea->GetObject().SetActive(only.has_value());
  if (only) m_GuideArea->SetArea(position, *only);
}

void LMGuideManager::HideTouch() {
  targetTouch->SetActive(false);
  m_GuideArea->GetObject().SetActive(false);
}

void LMGuideManager::Stop() {
  HideFinger();
  tip->HideTip();
  HideTouch();
  HideMirrorTouch();
  HideHandClick();
}
