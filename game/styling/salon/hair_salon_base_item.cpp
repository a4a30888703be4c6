#include "game/styling/salon/hair_salon_base_item.h"

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(HairSalonBaseItem);

glm::vec3 PointAtDepth(const Engine::Camera& eye, const glm::vec2& screen, float z) {
  const auto ray = eye.RayThrough(screen);
  return ray.origin + ray.direction * ((z - ray.origin.z) / ray.direction.z);
}

std::optional<glm::vec2> HairSalonBaseItem::WorkingPoint() const {
  if (!finger) return std::nullopt;
  const auto* canvas = Engine::Canvas::Of(GetObject());
  const auto point = m_3DItemName.empty() && Trigger ? glm::vec2(canvas->WorldToScreen(Trigger->Position())) : *finger;
  // As high as the tray.
  constexpr float tray = 0.2f;
  return point.y < tray * RezeZedi::MainCamera()->PixelSize().y ? std::nullopt : std::optional(point);
}

void HairSalonBaseItem::OnLMDragStart(Engine::PointerEvent& event) {
  LumoUIDragButton::OnLMDragStart(event);
  finger = event.position;
  GetObject().SetLocalAngles({0, 0, dragRoatationZ});
  if (!m_3DItemName.empty() && !itemObj) itemObj = RezeZedi::LumoLoad::Instantiate(m_3DItemName, nullptr, Engine::Keep::Local);
  if (!workSound.empty()) RezeZedi::LumoAudio::PlayOnTarget(GetObject(), workSound, true);
}

void HairSalonBaseItem::OnLMDragMove(Engine::PointerEvent& event) {
  LumoUIDragButton::OnLMDragMove(event);
  finger = event.position;
}

void HairSalonBaseItem::OnLMDragEnd(Engine::PointerEvent& event) {
  finger.reset();
  GetObject().SetLocalAngles(glm::vec3(0));
  RezeZedi::LumoAudio::StopOnTarget(GetObject());
  Show(false);
  LumoUIDragButton::OnLMDragEnd(event);
}

void HairSalonBaseItem::OnUpdate() {
  const auto point = WorkingPoint();
  Show(point.has_value());
  if (point && itemObj) itemObj->SetPosition(PointAtDepth(*RezeZedi::MainCamera(), *point, hairZ));
}

void HairSalonBaseItem::Show(bool works) {
  if (working) working->SetActive(works);
  if (itemObj) itemObj->SetActive(works);
  if (itemObj && MainImage()) MainImage()->SetAlpha(works ? 0.0f : 1.0f);
}

void HairSalonBaseItem::Finish() {
  StopDrag();
  finger.reset();
  Show(false);
  RezeZedi::LumoAudio::StopOnTarget(GetObject());
  if (auto gone = std::exchange(itemObj, nullptr)) GetWorld().Destroy(*gone);
  handleClick = false;
  Tweens::Scale(GetObject(), 0, 0.3).Ease(Engine::Ease::InBack);
}

}  // namespace Game
