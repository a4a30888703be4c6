/*
 * Chooses the next animation by the kind of figure: others get a random pose part of the way in,
 * the waiting one a standby, and the one on the catwalk a short standby followed by random poses.
 * The phase is static, so one change reaches all instances.
 */
#include "game/contest/contest_animation_data.h"

#include <algorithm>

#include "engine/base/random.h"

namespace Game {
namespace {

using Names = std::vector<std::string>;

const Names basicPoses{"basic_pose01", "basic_pose02", "basic_pose03", "basic_pose04", "basic_pose05"};
const Names phonePoses{"selfies_pose01", "selfies_pose02", "selfies_pose03"};
const Names scenePoses{"trendy_pose01", "trendy_pose02", "trendy_pose03"};

const Names& PosesWithoutPhone() {
  static const Names poses = [] {
    Names all = scenePoses;
    all.insert(all.end(), basicPoses.begin(), basicPoses.end());
    return all;
  }();
  return poses;
}

LMAnimationData Once(const std::string& name, float from = 0) { return {.AnimName = name, .normalizedTime = from}; }

}  // namespace

std::optional<LMAnimationData> ContestAnimationData::GetNextAnimData() {
  // The count starts at -1, so only the first call sees 0 and gives the short standby on the
  // catwalk.
  const bool isFirst = ++index == 0;
  if (m_type == AnimationType::NPC) return GetNPCRandomAnimData();
  if (m_type == AnimationType::ReadyUI) return Once("standby02");
  if (isFirst || isFinish) return Once("standby02_short");
  // A copy, because Normal appends to it: 8 poses without a phone and 3 with one make 11.
  auto poses = gamePhase == GameAnimationPhase::Phone ? phonePoses : PosesWithoutPhone();
  if (gamePhase == GameAnimationPhase::Normal) poses.insert(poses.end(), phonePoses.begin(), phonePoses.end());
  return Once(Engine::Random::Shared().Pick(poses));
}

LMAnimationData ContestAnimationData::GetNPCRandomAnimData() {
  return Once(Engine::Random::Shared().Pick(PosesWithoutPhone()), 0.45f);
}

std::optional<LMAnimationData> ContestAnimationData::GetNPCAnimDataByName(const std::string& name) {
  // A name that is in neither list gives nullopt.
  for (auto* poses : {&PosesWithoutPhone(), &phonePoses})
    if (std::ranges::find(*poses, name) != poses->end()) return Once(name, 0.45f);
  return std::nullopt;
}

int ContestAnimationData::GetPhoneIndex(const std::string& name) {
  const auto pose = std::ranges::find(phonePoses, name);
  // The place in phonePoses, so reordering that list changes the answer: "selfies_pose02" gives 1.
  return pose == phonePoses.end() ? -1 : static_cast<int>(pose - phonePoses.begin());
}

}  // namespace Game
