/*
 * Picks the next clip for an idle character by counting down a random number of idles and then
 * giving one pose. Clips for special moments are looked up apart from this and leave the count
 * alone.
 */
#include "game/town/map/role_scene_animation_data.h"

#include "engine/base/random.h"

namespace Game::AnimatorState {

// The sizes are read through this->, since the parameters of the same name have been moved from.
// DrawRepeats reads repeats, so that has to be declared before repeatsLeft.
RoleSceneAnimationData::RoleSceneAnimationData(std::vector<LMAnimationData> idles, std::vector<LMAnimationData> poses,
                                               RezeZedi::LumoRange<int> repeats)
    : idles(std::move(idles)),
      poses(std::move(poses)),
      repeats(repeats),
      nextIdle(static_cast<int>(this->idles.size())),
      nextPose(static_cast<int>(this->poses.size())),
      repeatsLeft(DrawRepeats()) {}

int RoleSceneAnimationData::DrawRepeats() const { return Engine::Random::Shared().Int(repeats.From, repeats.To); }

std::optional<LMAnimationData> RoleSceneAnimationData::GetNextAnimData() {
  // A draw of 2 gives idle, idle, pose. Without poses the new count simply starts another run of
  // idles.
  if (repeatsLeft <= 0) {
    repeatsLeft = DrawRepeats();
    if (!poses.empty()) return poses[static_cast<size_t>(nextPose.RandomId())];
  }
  if (idles.empty()) return std::nullopt;
  --repeatsLeft;
  return idles[static_cast<size_t>(nextIdle.RandomId())];
}

std::optional<LMAnimationData> RoleSceneAnimationData::GetSpecialAnimData(DIYAnimID id) const {
  const auto found = specials.find(id);
  return found == specials.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace Game::AnimatorState
