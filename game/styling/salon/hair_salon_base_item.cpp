#include "game/styling/salon/hair_salon_base_item.h"

#include "engine/animate/clip_player.h"
#include "engine/models/mesh_renderer.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(HairSalonBaseItem);

namespace {

/// The point of a plane across the world that is seen there.
glm::vec3 PointAtDepth(const glm::vec2& screen, float z) {
  const auto ray = RezeZedi::MainCamera()->RayThrough(screen);
  return ray.origin + ray.direction * ((z - ray.origin.z) / ray.direction.z);
}

}  // namespace

std::optional<glm::vec2> HairSalonBaseItem::WorkingPoint() const {
  if (!isHeld) return std::nullopt;
  const auto& tray = *GetObject().Parent();
  if (Engine::Rect::Of(tray)->Contains(tray.ToLocal(Trigger->Position()))) return std::nullopt;
  return glm::vec2(Engine::Canvas::Of(GetObject())->WorldToScreen(Trigger->Position()));
}

void HairSalonBaseItem::OnLMDragStart(Engine::PointerEvent& event) {
  if (isFinished) return;
  LumoUIDragButton::OnLMDragStart(event);
  isHeld = true;
  Tweens::RotateLocal(GetObject(), {0, 0, dragRoatationZ}, 0.15);
  if (m_3DItemName.empty() || itemObj) return;
  itemObj = RezeZedi::LumoLoad::Instantiate(m_3DItemName, nullptr, Engine::Keep::Local);
  if (!itemObj) return;
  itemObj->SetActive(false);
  if (auto* handle = itemObj->Find("handle"); handle && selfColor != glm::vec4(1))
    handle->Get<Engine::MeshRenderer>()->OwnMaterial().SetColour(selfColor);
}

void HairSalonBaseItem::OnLMDragEnd(Engine::PointerEvent& event) {
  Show(isHeld = false);
  LumoUIDragButton::OnLMDragEnd(event);
}

void HairSalonBaseItem::OnMoveBackFinish() {
  LumoUIDragButton::OnMoveBackFinish();
  Show(isHeld = false);
  Tweens::RotateLocal(GetObject(), glm::vec3(0), 0.15);
}

void HairSalonBaseItem::OnUpdate() {
  const auto point = WorkingPoint();
  Show(point.has_value());
  if (point && itemObj) itemObj->SetPosition(PointAtDepth(*point, hairZ));
}

void HairSalonBaseItem::Show(bool value) {
  if (std::exchange(works, value) == value) return;
  if (working) working->SetActive(works);
  if (itemObj) {
    itemObj->SetActive(works);
    MainImage()->SetAlpha(works ? 0.0f : 1.0f);
  }
  if (workSound.empty()) return;
  if (works) RezeZedi::LumoAudio::PlayOnTarget(GetObject(), workSound, true);
  else RezeZedi::LumoAudio::StopOnTarget(GetObject());
}

void HairSalonBaseItem::PlayModel() {
  auto* blades = itemObj ? itemObj->Get<Engine::ClipPlayer>() : nullptr;
  if (!blades) return;
  blades->Stop();
  blades->Play();
}

void HairSalonBaseItem::Finish() {
  if (std::exchange(isFinished, true)) return;
  StopDrag();
  Show(isHeld = false);
  if (itemObj) GetWorld().Destroy(*itemObj);
  MainImage()->catchesTouches = false;
  Tweens::Alpha(*MainImage(), 0, 0.3);
}

}  // namespace Game
