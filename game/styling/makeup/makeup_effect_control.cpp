/*
 * Keeps flat spots on the canvas over the parts of her face where a kind belongs. SetPlaces picks
 * the colliders by their tag, and OnLateUpdate then moves and sizes one spot for each in every
 * frame, so they follow her and the camera. Mark and Play make the rings blink and the sparks fly
 * on those spots.
 */
#include "game/styling/makeup/makeup_effect_control.h"

#include "engine/draw/flat/particle_system.h"
#include "engine/ui/canvas.h"
#include "game/styling/makeup/makeup_clear_collider_tag.h"

namespace Game {

LUMO_CLASS(MakeupEffectControl);

using RezeZedi::LumoMakeupCategory;

namespace {
/// From the middle of an eye down to the rim of its lower lid, where the line goes.
constexpr float downToRim = 0.029f;
}  // namespace

void MakeupEffectControl::SetPlaces(LumoMakeupCategory category) {
  // Pictures are painted onto her cheeks.
  const bool isPicture = category == LumoMakeupCategory::Painting;
  const auto tag = isPicture ? MakeupClearTag::Cheek : MakeupClearColliderTag::Of(category);
  // A line takes colour only where it is drawn.
  const bool isLine = category == LumoMakeupCategory::Eyeline;
  below = isLine ? downToRim : 0;
  for (auto& spot : spots) spot->Find("Ring")->SetLocalScale({1, isLine ? 0.45f : 1, 1});
  places.clear();
  for (auto* part : face->GetAllInChildren<MakeupClearColliderTag>())
    if (part->tag == tag) places.emplace_back(part->Get<Engine::Collider>());
  // Run at once, so that a hand sent to Place in the same frame doesn't go to the old spot.
  OnLateUpdate();
}

void MakeupEffectControl::OnLateUpdate() {
  auto& canvas = *Engine::Canvas::Of(GetObject());
  // A canvas 1080 high on a picture of 2160 pixels gives 0.5.
  const float unitsPerPixel = Engine::Rect::Of(canvas.GetObject())->Size().y / eye->PixelSize().y;
  for (size_t i = 0; i < spots.size(); ++i) {
    auto& spot = *spots[i];
    spot.SetActive(i < places.size());
    if (i >= places.size()) continue;
    const auto box = places[i]->Bounds();
    const auto middle = box.Middle() - glm::vec3(0, below, 0);
    // A collider 0.1 wide at 2000 pixels per unit and 0.5 is 100 on the canvas; a spot 200 wide is
    // then scaled to 0.5.
    const float width = (box.high.x - box.low.x) * eye->PixelsPerUnit(middle) * unitsPerPixel;
    spot.SetPosition(canvas.ScreenToWorld(eye->WorldToScreen(middle)));
    spot.SetLocalScale(glm::vec3(width / Engine::Rect::Of(spot)->Size().x));
  }
}

void MakeupEffectControl::Mark() {
  // Ends an earlier blinking first, or two would switch the same rings.
  HideMarks();
  blinking = StartRoutine(Blink());
}

void MakeupEffectControl::HideMarks() {
  blinking.Stop();
  for (auto& spot : spots) spot->Find("Ring")->SetActive(false);
}

Routine MakeupEffectControl::Blink() {
  // On at 0, 2 and 4, off at 1, 3 and 5: after three blinks the rings stay hidden.
  for (int i = 0; i < 6; ++i) {
    for (auto& spot : spots) spot->Find("Ring")->SetActive(i % 2 == 0);
    co_yield Engine::Seconds(0.35);
  }
}

void MakeupEffectControl::Play(LumoMakeupCategory category) {
  SetPlaces(category);
  // Needs at least as many spots as there are places.
  for (size_t i = 0; i < places.size(); ++i) spots[i]->GetInChildren<Engine::ParticleSystem>()->Play();
}

}  // namespace Game
