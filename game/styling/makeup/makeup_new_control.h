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
  /// Off with everything, until it is taken back.
  void ClearAll();
  void TakeBack();
  /// Not any more once something new is put on her.
  bool CanTakeBack() const { return !wiped.empty(); }
  /// Something that was put on her here is there now.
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
  /// What puts on her again all that was there.
  std::vector<std::function<void()>> wiped;

  Inject<Quarvel::SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(MakeupNewControl, (RezeZedi::LumoMakeupControl), (), (), (m_EffectControl))
};

}  // namespace Game
