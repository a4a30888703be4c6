/*
 * Turns the camera smoothly towards a bone in each update and, when no move is running, starts a
 * tween to a random point between the far and the near position. The flag isMove keeps it to one
 * move at a time.
 */
#include "game/contest/contest_catwalk_camera_control.h"

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/contest/contest_data.h"

namespace Game {

LUMO_CLASS(ContestCatwalkCameraControl);

void ContestCatwalkCameraControl::OnUpdate() {
  const float seconds = static_cast<float>(GetWorld().clock.Delta());
  if (seconds <= 0 || !neck) return;
  auto way = neck->Position() - GetObject().Position();
  way.y += 0.25f;
  // A fiftieth of the way at sixty pictures a second.
  const float share = 1 - std::pow(0.98f, seconds * 60);
  const auto wanted = glm::quatLookAtLH(glm::normalize(way), glm::vec3(0, 1, 0));
  // The share follows the time passed, so a slow screen turns as fast as a quick one: at thirty
  // pictures a second it is 1 - 0.98 * 0.98, about 0.04.
  GetObject().SetRotation(glm::slerp(GetObject().Rotation(), wanted, share));
  if (!isMove) Drift();
}

void ContestCatwalkCameraControl::Drift() {
  auto& chance = Engine::Random::Shared();
  const float place = chance.Real(0.05f, 0.95f);
  // A longer way takes longer: from 0.2 to 0.8 it is 1.8 seconds. The shortest still gets 0.3, so
  // there is no jerk.
  const double seconds = std::max(0.3f, 3 * std::abs(place - lastVal));
  isMove = true;
  lastVal = place;
  Tweens::MoveLocal(GetObject(), glm::mix(ContestData::CameraFarPos, ContestData::CameraNearPos, place), seconds)
      .Delay(chance.Real(0.1f, 1))
      .OnEnd([this] { isMove = false; });
}

}  // namespace Game
