/*
 * Puts marks over the interface and keeps them on what they point to. Put enters a mark in
 * `places`, and OnLateUpdate moves it and shows or hides it until Hide takes it out. The touch
 * ring may also open a window in the guide area, which lasts as long as the ring is seen. The
 * sliding hand and the blinking tip look after themselves; Stop ends everything.
 */
#include "game/guides/lm_guide_manager.h"

#include <cmath>

#include "engine/ui/canvas.h"
#include "game/guides/lm_guide_area.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lumo_ray.h"
#include "shell/toolkit/main_camera.h"

LUMO_CLASS(LMGuideManager);

using Engine::Canvas;

LMGuideManager* LMGuideManager::Create(Engine::Object* parent) {
  return RezeZedi::LumoLoad::Instantiate<LMGuideManager>("UI_Guide",
                                                         parent ? parent : RezeZedi::LumoMainController::Canvas_UI());
}

Engine::Camera* LMGuideManager::GuideCamera() const { return Canvas::Of(GetObject())->GetCamera(); }

glm::vec3 LMGuideManager::WorldMiddleOf(const Engine::Object& target) {
  const auto* rect = Engine::Rect::Of(target);
  // The rect's middle, since the object's position need not be in the middle of it.
  return rect ? target.ToWorld(glm::vec3((rect->Low() + rect->High()) / 2.0f, 0)) : target.Position();
}

std::optional<glm::vec3> LMGuideManager::MiddleOf(const Engine::Object& target) const {
  auto* sheet = Canvas::Of(target);
  // A scene that has just opened was not drawn yet.
  for (auto* canvas : {sheet, Canvas::Of(GetObject())})
    if (canvas) canvas->Update();
  // What lies on no canvas is seen by the main camera.
  const auto* camera = sheet ? sheet->GetCamera() : RezeZedi::MainCamera();
  if (!camera || !GuideCamera()) return {};
  return RezeZedi::LumoRay::ConvertCameraPos(*camera, *GuideCamera(), WorldMiddleOf(target));
}

void LMGuideManager::Put(Engine::Object& mark, const LMGuidePlace& place) {
  // A mark that is already shown gets the new place; a plain insert would keep the old one.
  places.insert_or_assign(&mark, place);
  mark.SetPosition(place);
  mark.SetActive(true);
}

void LMGuideManager::Hide(Engine::Object& mark) {
  places.erase(&mark);
  mark.SetActive(false);
}

void LMGuideManager::OnLateUpdate() {
  for (auto& [mark, place] : places) {
    mark->SetPosition(place);
    // Switched off but still in the map, so the mark comes back when its target does.
    mark->SetActive(place.IsInSight());
  }
  // Asked after the loop, which may just have hidden the ring. Without the ring the whole screen
  // can be touched again.
  const bool hasWindow = onlySize && targetTouch->IsActive();
  m_GuideArea->GetObject().SetActive(hasWindow);
  if (hasWindow) m_GuideArea->SetArea(targetTouch->Position(), *onlySize);
}

void LMGuideManager::ShowHandClick(const LMGuidePlace& place, float angle) {
  m_HandClick->SetLocalAngles({0, 0, angle});
  Put(*m_HandClick, place);
}

void LMGuideManager::ShowTouch(const LMGuidePlace& place, std::optional<glm::vec2> only) {
  Put(*targetTouch, place);
  m_GuideArea->GetObject().SetActive(only.has_value());
  onlySize = only;
  // Set at once, not just at the next late update.
  if (only) m_GuideArea->SetArea(place, *only);
}

std::vector<LMGuidePlace> LMGuideManager::WayOut(const LMGuidePlace& from, const LMGuidePlace& to) {
  constexpr float steepest = 0.7f;
  const glm::vec3 way = to.Now() - from.Now();
  // For a way of (100, 60), 60 is less than 70 and the hand goes straight. For (100, 80) it first
  // goes 50 sideways. Straight up or down, the bend falls on the start itself.
  if (std::abs(way.y) < std::abs(way.x) * steepest) return {from, to};
  // First aside.
  return {from, from + glm::vec3(way.x / 2, 0, 0), to};
}

void LMGuideManager::HideTouch() {
  // The size stays in `onlySize`, but a hidden ring opens no window.
  Hide(*targetTouch);
  m_GuideArea->GetObject().SetActive(false);
}

void LMGuideManager::Stop() {
  HideFinger();
  tip->HideTip();
  HideTouch();
  HideMirrorTouch();
  HideHandClick();
}
