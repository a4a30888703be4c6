#pragma once

#include "engine/ui/controls/toggle.h"
#include "framework/events/game_command.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "framework/publishing/rate_us_service.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class RateUsStateModel;

/// Asks for stars in the store, for a game that has no such sheet of its own. Its buttons call the operations.
class RateUsView : public MainView {
 public:
  void OnStart() override;
  void OnCloseClick() { rateUsService->DialogResultEvent(RateUsDialogResult::Close, NeverShowToggle->IsOn()); }
  void OnLaterClick() { rateUsService->DialogResultEvent(RateUsDialogResult::Later, NeverShowToggle->IsOn()); }
  void OnRateClick() { rateUsService->DialogResultEvent(RateUsDialogResult::Rate, true); }

 private:
  Ref<Engine::Toggle> NeverShowToggle;

  Inject<IRateUsService> rateUsService;
  Inject<RateUsStateModel> rateUsModel;

  BOOST_DESCRIBE_CLASS(RateUsView, (MainView), (OnCloseClick, OnLaterClick, OnRateClick), (), (NeverShowToggle))
};

/// Opens it over whatever is open, when this is a moment to ask.
class ShowRateUsCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<IModalityManager> modalityManager;
  Inject<IRateUsService> rateUsService;
};

}  // namespace Quarvel
