#pragma once

#include "framework/views/game_view.h"
#include "game/contest/aside_signals.h"
#include "shell/localization/lumo_localize_view.h"
#include "shell/modules/lumo_module_base.h"

namespace Game {

/// Lumo's portrait beside a bubble with what she says. It lies over everything, pop-ups too.
class AsideControl : public Quarvel::GameView {
 public:
  void SetType(AsideType type);

 protected:
  void OnRegister() override;

 private:
  void Hide(bool forGood);

  Ref<Engine::Object> m_Dialog, face;
  /// Its tail shows who speaks.
  Ref<Engine::Object> sheet;
  Ref<RezeZedi::Localization::LumoLocalizeView> m_TxtDialog;

  bool m_IsAsideShowing = false, m_IsDestory = false;

  Inject<AsideHideSignal> hideSignal;

  BOOST_DESCRIBE_CLASS(AsideControl, (Quarvel::GameView), (), (), (m_Dialog, face, sheet, m_TxtDialog))
};

/// Makes the bubble when something is said.
class AsideMudule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;

 private:
  void OnShow(AsideType type);

  Ref<AsideControl> aside;

  BOOST_DESCRIBE_CLASS(AsideMudule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game
