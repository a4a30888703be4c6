#include "game/contest/contest_catwalk_camera_control.h"

#include "engine/world/world.h"
#include "game/contest/contest_data.h"

namespace Game {

LUMO_CLASS(ContestCatwalkCameraControl);

void ContestCatwalkCameraControl::OnUpdate() {
  const auto& clock = GetWorld().clock;
  if (!neck) return;
  // He is there when the shutter is ready again.
  const float share = 1 - std::exp(-10 * static_cast<float>(clock.Delta()));
  const float sway = 0.012f * static_cast<float>(std::sin(clock.GameSeconds()));
  place = glm::mix(place, wanted + sway, share);
  auto position = glm::mix(ContestData::CameraFarPos, ContestData::CameraNearPos, place);
  position.x = glm::mix(GetObject().LocalPosition().x, neck->Position().x, share);
  GetObject().SetLocalPosition(position);
}

}  // namespace Game
