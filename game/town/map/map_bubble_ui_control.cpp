#include "game/town/map/map_bubble_ui_control.h"

#include "engine/tween/tweens.h"

namespace Game {

LUMO_CLASS(MapBubbleUIControl);

using Engine::Ease;

void MapBubbleUIControl::OnStart() {
  for (auto* signs : {&row, &single})
    for (auto& sign : *signs) sign->SetLocalScale(glm::vec3(0));
}

void MapBubbleUIControl::Show() {
  camera->OnMoveEvent.AddListener(this, &MapBubbleUIControl::OnCameraMoved);
  OnCameraMoved(*camera);
  StartRoutine(Sway());
}

void MapBubbleUIControl::OnCameraMoved(RezeZedi::LumoSceneObjectFollow& moved) {
  // She looks at it when it stands at 180 degrees.
  const float yaw = moved.GetObject().LocalAngles().y;
  Pop(row, rowShown, yaw <= 205);
  Pop(single, singleShown, yaw >= 160);
}

void MapBubbleUIControl::Pop(const Signs& signs, bool& shown, bool show) {
  if (std::exchange(shown, show) == show) return;
  for (size_t i = 0; i < signs.size(); ++i) {
    Tweens::CancelAll(*signs[i]);
    Tweens::Scale(*signs[i], show ? 1 : 0, show ? 0.5 : 0.25)
        .Delay(0.1 * static_cast<double>(show ? i : signs.size() - 1 - i))
        .Ease(show ? Ease::OutBack : Ease::InBack);
  }
}

Routine MapBubbleUIControl::Sway() {
  for (;;) {
    co_yield Engine::Seconds(5);
    for (auto* signs : {&single, &row})
      for (auto& sign : *signs) {
        auto& board = *sign->Child(0);
        for (const float angle : {5, -4, 2, 0})
          co_yield Tweens::RotateLocal(board, Engine::Axis::Z, angle, 0.35).Ease(Ease::InOutSine);
      }
  }
}

}  // namespace Game
