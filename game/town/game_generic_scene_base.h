#pragma once

#include "shell/popups/popup_signals.h"
#include "shell/scenes/lumo_generic_scene_base.h"

namespace Game {

/// What all scenes of the game have in common: their music, and that they hear of pop-ups.
class GameGenericSceneBase : public RezeZedi::LumoGenericSceneBase {
 protected:
  void PlayStart() override;
  virtual void PlaySceneBgMusic();
  void ShowSettings();
  virtual void OnPopupShow(const std::string& /*key*/) {}
  virtual void OnPopupClose(const std::string& /*key*/) {}

  void AddListeners() override;
  void RemoveListeners() override;

 private:
  Inject<RezeZedi::LumoPopupShowSignal> popupShowSignal;
  Inject<RezeZedi::LumoPopupClosedSignal> popupCloseSignal;

  BOOST_DESCRIBE_CLASS(GameGenericSceneBase, (RezeZedi::LumoGenericSceneBase), (), (), ())
};

}  // namespace Game
