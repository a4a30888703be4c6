#pragma once

#include <map>

#include "shell/toolkit/lm_character_animation.h"
#include "shell/toolkit/values/lumo_random_id_generator.h"
#include "shell/toolkit/values/lumo_range.h"

namespace Game::AnimatorState {

/// What she does at moments of the workshop.
enum class DIYAnimID { None, DIY_Init, DIY_Final, DIY_Clap, DIY_Praise, DIY_Dialog001, DIY_Dialog002 };

/// What somebody does while nobody asks for anything: rests a few times, then strikes a pose, never the same twice in a
/// row.
class RoleSceneAnimationData : public ISceneAnimationData {
 public:
  /// `repeats` is how often she rests between two poses, without the upper end.
  RoleSceneAnimationData(std::vector<LMAnimationData> idles, std::vector<LMAnimationData> poses,
                         RezeZedi::LumoRange<int> repeats = {2, 5});
  std::optional<LMAnimationData> GetNextAnimData() override;

  /// The first one for a moment stays.
  void AddSpecialAnimData(DIYAnimID id, LMAnimationData clip) { specials.emplace(id, std::move(clip)); }
  std::optional<LMAnimationData> GetSpecialAnimData(DIYAnimID id) const;

 private:
  int DrawRepeats() const;

  std::vector<LMAnimationData> idles, poses;
  std::map<DIYAnimID, LMAnimationData> specials;
  RezeZedi::LumoRange<int> repeats;
  RezeZedi::LumoRandomIdGenerator nextIdle, nextPose;
  int repeatsLeft;
};

}  // namespace Game::AnimatorState
