/*
 * Two toggles over the layers of the sound manager, which differ in name and layer alone. Being on
 * means that the layer is not muted, asked afresh each time, so no view keeps a copy that could go
 * stale.
 */
#pragma once

#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/setting_toggle_button_view.h"

namespace Quarvel {

/// Switches the sounds of the game on and off.
class SoundToggleButtonView : public SettingToggleButtonView {
 protected:
  void Toggle() override;
  bool IsOn() const override { return !soundManager->IsLayerMuted(Layer()); }
  std::string Name() const override { return "SOUND"; }
  // Toggle and IsOn both go through this, so overriding it moves the switch, its state and its
  // click together.
  virtual SoundLayer Layer() const { return SoundLayer::Main; }

 private:
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(SoundToggleButtonView, (SettingToggleButtonView), (), (), ())
};

/// The same for the music.
class MusicToggleButtonView : public SoundToggleButtonView {
 protected:
  std::string Name() const override { return "MUSIC"; }
  SoundLayer Layer() const override { return SoundLayer::Music; }

  BOOST_DESCRIBE_CLASS(MusicToggleButtonView, (SoundToggleButtonView), (), (), ())
};

}  // namespace Quarvel
