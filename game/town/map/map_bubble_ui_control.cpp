/*
 * Scales two groups of signs in and out as the camera moves. OnStart sets them all to zero size,
 * and Show subscribes to the camera's move event and makes a first pass by hand. From then on the
 * yaw decides for each group, and Pop acts only when that answer flips.
 */
#include "game/town/map/map_bubble_ui_control.h"

#include "engine/tween/tweens.h"

namespace Game {

LUMO_CLASS(MapBubbleUIControl);

using Engine::Ease;

void MapBubbleUIControl::OnStart() {
  for (auto* signs : {&row, &single})
    for (auto& sign : *signs) {
      sign->SetLocalScale(glm::vec3(0));
      if (auto* thing = sign->Find("Board/Thing")) Tweens::Scale(*thing, 0.8f, 0.7).PingPong().Unscaled();
    }
}

void MapBubbleUIControl::Show() {
  camera->OnMoveEvent.AddListener(this, &MapBubbleUIControl::OnCameraMoved);
  OnCameraMoved(*camera);
}

void MapBubbleUIControl::OnCameraMoved(RezeZedi::LumoSceneObjectFollow& moved) {
  // She looks at it when it stands at 180 degrees.
  const float yaw = moved.GetObject().LocalAngles().y;
  // The ranges overlap: at 180 both groups stand, at 220 only single, at 100 only row.
  Pop(row, rowShown, yaw <= 205);
  Pop(single, singleShown, yaw >= 160);
}

void MapBubbleUIControl::Pop(const Signs& signs, bool& shown, bool show) {
  if (std::exchange(shown, show) == show) return;
  const double wait = show && &signs == &row ? 0.5 : 0;
  for (size_t i = 0; i < signs.size(); ++i) {
    // An earlier pop may still be waiting or running, and would pull against the new one.
    Tweens::CancelAll(*signs[i]);
    // Hiding runs backwards: three signs of row appear after 0.5, 0.6 and 0.7 seconds, and leave
    // after 0.2, 0.1 and 0.
    Tweens::Scale(*signs[i], show ? 1 : 0, 0.5)
        .Delay(wait + 0.1 * static_cast<double>(show ? i : signs.size() - 1 - i))
        .Ease(Ease::InOutElastic);
  }
}

}  // namespace Game
