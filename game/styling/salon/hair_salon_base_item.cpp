/*
 * Turns a finger's drag into work done by a tool. Drag moves collect the places passed outside the
 * tray in `way`, and `OnUpdate` compares the trigger with the tray and switches model, effect and
 * sound through `Show`. Whoever uses the tool drains its path with `TakeWay` and ends its use with
 * `Finish`, after which a new drag is refused.
 */
#include "game/styling/salon/hair_salon_base_item.h"

#include "engine/animate/clip_player.h"
#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/models/mesh_renderer.h"
#include "engine/sound/sound_source.h"
#include "engine/touch/input.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(HairSalonBaseItem);

static const bool checksSounds = Engine::AddContentCheck(".workSound", "sound", RezeZedi::LumoAudio::Has);
static const bool checksItems =
    Engine::AddContentCheck(".m_3DItemName", "template", Engine::Resources::Has<Engine::Object>);

namespace {

/// The layer of a camera that draws it over the tray.
constexpr int inHand = 9;

/// The point of a plane across the world that is seen there.
glm::vec3 PointAtDepth(const glm::vec2& screen, float z) {
  // Solves the ray for the given z: from z -2 with a direction z of 0.5, the plane at -0.3 is
  // reached at 1.7 / 0.5 = 3.4 directions. A ray that runs along the plane has no such point.
  const auto ray = RezeZedi::MainCamera()->RayThrough(screen);
  return ray.origin + ray.direction * ((z - ray.origin.z) / ray.direction.z);
}

}  // namespace

bool HairSalonBaseItem::IsOverTray(const glm::vec3& place) const {
  const auto& tray = *GetObject().Parent();
  return Engine::Rect::Of(tray)->Contains(tray.ToLocal(place));
}

std::vector<glm::vec3> HairSalonBaseItem::TakeWay() {
  if (!works) return {};
  constexpr float apart = 0.8f;
  // The way holds places of the finger; this offset moves them to the tip as it stands now.
  const auto tip = Trigger->Position() - GetObject().Position();
  std::vector<glm::vec3> passed;
  for (size_t i = 0; i < way.size(); ++i) {
    const auto from = way[i ? i - 1 : 0];
    // The first point is compared with itself and gives one step, which is how a resting tool
    // still reports a place. A gap of 2 gives 1 + 2 = 3 steps, about 0.67 apart, so a quick stroke
    // skips nothing between two touches.
    const int steps = 1 + static_cast<int>(glm::distance(from, way[i]) / apart);
    for (int step = 1; step <= steps; ++step)
      passed.push_back(glm::mix(from, way[i], static_cast<float>(step) / static_cast<float>(steps)) + tip);
  }
  // What comes next goes on from there.
  if (!way.empty()) way = {way.back()};
  return passed;
}

void HairSalonBaseItem::OnLMDragStart(Engine::PointerEvent& event) {
  if (isFinished) return;
  LumoUIDragButton::OnLMDragStart(event);
  isHeld = true;
  way.clear();
  Tweens::RotateLocal(GetObject(), {0, 0, dragRoatationZ}, 0.15);
  // The model is made at the first drag and kept for later ones. It stays inactive until `Show`
  // finds the tool away from the tray.
  if (m_3DItemName.empty() || itemObj) return;
  itemObj = RezeZedi::LumoLoad::Instantiate(m_3DItemName, nullptr, Engine::Keep::Local);
  if (!itemObj) return;
  itemObj->SetLayerOfAll(inHand);
  itemObj->SetActive(false);
  if (auto* barrel = itemObj->Find("barrel"); barrel && selfColor != glm::vec4(1))
    barrel->Get<Engine::MeshRenderer>()->OwnMaterial().SetColour(selfColor);
}

void HairSalonBaseItem::OnLMDragMove(Engine::PointerEvent& event) {
  LumoUIDragButton::OnLMDragMove(event);
  const auto* canvas = Engine::Canvas::Of(GetObject());
  // Places over the tray are dropped, so the way holds nothing but places where the tool could
  // work.
  for (auto& pixel : Engine::Input::WayOf(event.id))
    if (const auto place = canvas->ScreenToWorld(pixel); !IsOverTray(place)) way.push_back(place);
}

void HairSalonBaseItem::GoBack() {
  // `isHeld` has to fall here too: while the tool travels back it is still outside the tray, and
  // `OnUpdate` would switch it on again.
  Show(isHeld = false);
  LumoUIDragButton::GoBack();
}

void HairSalonBaseItem::OnMoveBackFinish() {
  LumoUIDragButton::OnMoveBackFinish();
  Show(isHeld = false);
  Tweens::RotateLocal(GetObject(), glm::vec3(0), 0.15);
}

void HairSalonBaseItem::OnUpdate() {
  Show(isHeld && !IsOverTray(Trigger->Position()));
  // The snip's sound is cut once the clip of the blades has ended. `IsSnipping` also vouches for
  // the model that is used here.
  if (IsSnipping() && !itemObj->Get<Engine::ClipPlayer>()->IsPlaying()) RezeZedi::LumoAudio::StopOnTarget(*itemObj);
  if (works && itemObj)
    itemObj->SetPosition(PointAtDepth(Engine::Canvas::Of(GetObject())->WorldToScreen(Trigger->Position()), hairZ));
}

void HairSalonBaseItem::Show(bool value) {
  // Acts on a change alone, so `OnUpdate` can call it every frame without starting the sound anew.
  if (std::exchange(works, value) == value) return;
  if (working) working->SetActive(works);
  if (itemObj) {
    itemObj->SetActive(works);
    // The picture becomes transparent where a model takes its place; a tool without a model goes
    // on showing its picture.
    MainImage()->SetAlpha(works ? 0.0f : 1.0f);
  }
  if (workSound.empty()) return;
  if (works) RezeZedi::LumoAudio::PlayOnTarget(GetObject(), workSound, true);
  else RezeZedi::LumoAudio::StopOnTarget(GetObject());
}

void HairSalonBaseItem::PlayModel() {
  auto* blades = itemObj ? itemObj->Get<Engine::ClipPlayer>() : nullptr;
  if (!blades) return;
  // Stopped first, so that a cut during a snip starts the blades over.
  blades->Stop();
  blades->Play();
  // Locks fall faster than it snips.
  if (!IsSnipping()) RezeZedi::LumoAudio::PlayOnTarget(*itemObj, "sound_effect/hair_scissors1", true);
}

bool HairSalonBaseItem::IsSnipping() const {
  const auto* sound = itemObj ? itemObj->Get<Engine::SoundSource>() : nullptr;
  return sound && sound->IsPlaying();
}

void HairSalonBaseItem::Finish() {
  // A second call does nothing, so the model is destroyed and the picture faded once.
  if (std::exchange(isFinished, true)) return;
  StopDrag();
  if (itemObj) GetWorld().Destroy(*itemObj);
  MainImage()->catchesTouches = false;
  Tweens::Alpha(*MainImage(), 0, 0.3);
}

}  // namespace Game
