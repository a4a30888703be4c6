/*
 * Gives each foam spot a twin in the mirror and keeps the mirror out from behind her. Spots and
 * twins share their index, so the two lists must keep the same order and length after the start.
 */
#include "game/styling/salon/hair_salon_mirror.h"

#include <algorithm>

#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace Game {

LUMO_CLASS(HairSalonMirror);

void HairSalonMirror::OnStart() {
  home = Engine::Rect::Of(GetObject())->AnchoredPosition();
  middle = home.x;
  // What lies on top of her head is seen from the front; the rest looks out at her sides.
  constexpr size_t onTop = 2;
  for (size_t i = 0; i < spots.size(); ++i) {
    auto& foam = *RezeZedi::LumoLoad::Instantiate("salon/spot", i < onTop ? before.Get() : behind.Get());
    Engine::Rect::Of(foam)->SetSize(spots[i]->GetRect().Size());
    foam.SetLocalRotation(spots[i]->GetObject().LocalRotation());
    auto& image = *foam.Get<Engine::Image>();
    image.sprite = spots[i]->sprite;
    reflections.emplace_back(image);
  }
}

void HairSalonMirror::OnLateUpdate() {
  for (size_t i = 0; i < spots.size(); ++i) {
    const auto& real = spots[i]->GetObject();
    auto& foam = reflections[i]->GetObject();
    foam.SetActive(real.IsActive());
    foam.SetLocalPosition(real.LocalPosition());
    foam.SetLocalScale(real.LocalScale());
    reflections[i]->SetAlpha(spots[i]->colour.a);
  }
  MakeRoom();
}

void HairSalonMirror::MakeRoom() {
  constexpr float halfOfHer = 205, rim = 12;
  auto& rect = *Engine::Rect::Of(GetObject());
  const glm::vec2 her = overHer->LocalPosition();
  const float size = overHer->LocalScale().x;
  // From the middle of the canvas to her right side: on a width of 1280, with her at -100 and full
  // size, 640 - 100 - 205 = 335 are left. A mirror 400 wide then shrinks to 323 / 400, about 0.81,
  // and its middle goes no further out than 167.5.
  const float room = Engine::Rect::Of(*overHer)->Width() / 2 + her.x - halfOfHer * size;
  const float wanted = std::min((room - rim) / rect.Width(), 1.0f), place = std::min(home.x, room / 2);
  const float high = home.y * size + her.y;
  if (share == wanted && middle == place && rect.AnchoredPosition().y == high) return;
  // As slowly as she goes aside.
  const float speed = std::min(static_cast<float>(GetWorld().clock.Delta()) * 8, 1.0f);
  // A frame of 0.05 seconds closes 0.4 of the gap. The cap at 1 keeps a long frame from
  // overshooting.
  share += (wanted - share) * speed;
  middle += (place - middle) * speed;
  GetObject().SetLocalScale(glm::vec3(share));
  rect.SetAnchoredPosition({middle, high});
}

}  // namespace Game
