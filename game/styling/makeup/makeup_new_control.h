#pragma once

#include <set>

#include "framework/sound/sound_manager.h"
#include "game/roles/look/lumo_makeup_control.h"
#include "game/roles/look/makeup_role_data.h"
#include "game/styling/makeup/makeup_effect_control.h"

namespace RezeZedi {
class LumoRoleBody;
}

namespace Game {

/// The make-up bar's brushes: each stroke is heard and sparkles, and it is remembered what she got.
class MakeupNewControl : public RezeZedi::LumoMakeupControl {
 public:
  void Init(const RezeZedi::LumoRoleBody& body) override;

  /// Something was put on her since she came; true also when it was wiped off again.
  bool IsRoleMakeuped() const { return !m_MakeupHistory.empty(); }
  int HistoryCount() const { return static_cast<int>(m_MakeupHistory.size()); }
  /// What lies on one cheek is painted onto the other. False when it was already.
  bool Mirror(bool value);
  /// All that belongs to the chosen item comes onto her at once, on both sides of her face.
  void Complete();

  /// Off with what her face wears from earlier. That is the first act.
  void TakeOff();
  /// Off with everything.
  void ClearAll();
  /// An act is over, if anything has changed since the last one.
  void Keep();
  /// Her make-up is as it was before the last act.
  void TakeBack();
  bool CanTakeBack() const { return !takes.empty(); }
  /// Nothing was done since `TakeOff`, or all of it was taken back.
  bool IsUntouched() const { return untouched == takes.size(); }
  /// Something can be wiped off her.
  bool HasMakeup() const;

  /// A stroke has put colour on her.
  Engine::HandlerList<> OnPainted;

 protected:
  void OnClear(RezeZedi::LumoMakeupCategory category) override;
  void PlayFaceEffect() override;
  void PlayPaintEffect() override;
  void PlayPaintEndEffect() override;

 private:
  void PlayWholeFaceEffect();

  Ref<MakeupEffectControl> m_EffectControl;
  /// The brows and eyes that she came with.
  MakeupRoleData before;
  /// Which item of which kind.
  std::set<std::pair<RezeZedi::LumoMakeupCategory, int>> m_MakeupHistory;

  /// All that can be changed here, a picture for each executor. Acts share those that they leave alone.
  struct Look {
    std::vector<std::shared_ptr<const RezeZedi::LumoMakeupWorn>> pictures;
    MakeupRoleData chosen;
  };
  /// After the last act, and before each one.
  Look now;
  std::vector<Look> takes;
  /// How many there are while nothing was done. None once she has worn her earlier make-up again.
  std::optional<size_t> untouched = 0;

  Inject<Quarvel::SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(MakeupNewControl, (RezeZedi::LumoMakeupControl), (), (), (m_EffectControl))
};

}  // namespace Game
