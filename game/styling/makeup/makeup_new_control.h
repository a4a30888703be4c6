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

/// The make-up bar's brushes: each stroke is heard, and it is remembered what she got.
class MakeupNewControl : public RezeZedi::LumoMakeupControl {
 public:
  void Init(const RezeZedi::LumoRoleBody& body) override;

  /// Something was put on her since she came; true also when it was wiped off again.
  bool IsRoleMakeuped() const { return !m_MakeupHistory.empty(); }
  int HistoryCount() const { return static_cast<int>(m_MakeupHistory.size()); }
  /// Neither brush nor eraser nor broom has been on her.
  bool IsUntouched() const { return isUntouched; }
  /// At once, without a brush: brows, eyes.
  void Put(const RezeZedi::LumoMakeupItemData& item);
  /// Off with everything.
  void ClearAll();

  /// There is new colour on her.
  Engine::HandlerList<> OnPainted;

 protected:
  void OnClear(RezeZedi::LumoMakeupCategory category) override;
  void PlayFaceEffect() override;
  void PlayPaintEffect() override;
  void PlayPaintEndEffect() override;

 private:
  /// That she has got the item.
  void Remember();

  Ref<MakeupEffectControl> m_EffectControl;
  /// The brows and eyes that she came with.
  MakeupRoleData before;
  /// Which item of which kind.
  std::set<std::pair<RezeZedi::LumoMakeupCategory, int>> m_MakeupHistory;
  bool isUntouched = true;

  Inject<Quarvel::SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(MakeupNewControl, (RezeZedi::LumoMakeupControl), (), (), (m_EffectControl))
};

}  // namespace Game
