#pragma once

#include "framework/events/game_command.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

struct ExampleRequestOpenShopSignal : Signal<> {};

/// Shows how a screen leads to the store. Its button calls `OnClick`.
class ExampleShopButtonView : public MainView {
 public:
  void OnClick();

 private:
  Inject<ExampleRequestOpenShopSignal> openShopSignal;
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(ExampleShopButtonView, (MainView), (OnClick), (), ())
};

/// Opens the store over whatever is open.
class ExampleShopButtonCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<IModalityManager> modalityManager;
};

}  // namespace Quarvel
