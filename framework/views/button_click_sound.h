#pragma once

#include "engine/sound/sound_clip.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Lets the button beside it, or else the event trigger, be heard when it is clicked: as all buttons are.
class ButtonClickSound : public GameView {
 public:
  void OnCreate() override;
  void DoOnClick();

 private:
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(ButtonClickSound, (GameView), (), (), ())
};

/// The same with a sound of its own.
class ButtonClickBasicSound : public Engine::Component {
 public:
  void OnCreate() override;
  void DoOnClick();

 private:
  std::shared_ptr<Engine::SoundClip> sound;

  BOOST_DESCRIBE_CLASS(ButtonClickBasicSound, (Engine::Component), (), (), (sound))
};

}  // namespace Quarvel
