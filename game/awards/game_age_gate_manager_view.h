#pragma once

#include "game/awards/game_age_gate_drag_view.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/popups/lumo_generic_popup_base.h"

namespace Quarvel {
class IAudience;
}

namespace Game {

class LumoGcGpgsService;

/// Asks once how old the player is.
class GameAgeGateManagerView : public RezeZedi::LumoGenericPopupBase {
 protected:
  void Init() override;
  void ShowPopup() override;
  bool OnBackButtonPress() override;

 private:
  void SetCurAge();
  void SaveAge();
  void SaveSkipAge();
  void Save(int age);

  Ref<GameAgeGateDragView> wheel;
  /// Unfolds last.
  Ref<Engine::Object> content;
  Ref<LumoUITweenScaleButton> m_UIOkButton;
  /// In its place until an age is chosen.
  Ref<Engine::Object> disableOkButton;

  Inject<LumoGcGpgsService> gameServices;
  Inject<Quarvel::IAudience> audience;

  BOOST_DESCRIBE_CLASS(GameAgeGateManagerView, (RezeZedi::LumoGenericPopupBase), (), (),
                       (wheel, content, m_UIOkButton, disableOkButton))
};

}  // namespace Game
