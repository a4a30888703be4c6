#pragma once

#include "engine/ui/text.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Switches the sounds of the game on and off, and shows which they are. Its button calls `OnClick`.
class SoundToggleButtonView : public MainView {
 public:
  void OnClick();

 protected:
  void OnRegister() override;

  virtual SoundLayer Layer() const { return SoundLayer::Main; }
  virtual std::string Name() const { return "SOUND"; }

 private:
  void UpdateLabel();

  // Each may be left out.
  Ref<Engine::Text> label;
  Ref<Engine::Object> onIcon, offIcon;
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(SoundToggleButtonView, (MainView), (OnClick), (), (label, onIcon, offIcon))
};

/// The same for the music.
class MusicToggleButtonView : public SoundToggleButtonView {
 protected:
  SoundLayer Layer() const override { return SoundLayer::Music; }
  std::string Name() const override { return "MUSIC"; }

  BOOST_DESCRIBE_CLASS(MusicToggleButtonView, (SoundToggleButtonView), (), (), ())
};

}  // namespace Quarvel
