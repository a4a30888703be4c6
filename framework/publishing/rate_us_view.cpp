/*
 * Opens the rating dialog when the service agrees, and notes in the state model when it was shown.
 */
#include "framework/publishing/rate_us_view.h"

#include "framework/log/core_logger.h"
#include "framework/publishing/rate_us_state_model.h"
#include "framework/views/modals/app_modal_handle.h"

namespace Quarvel {

LUMO_CLASS(RateUsView);

void RateUsView::OnStart() {
  MainView::OnStart();
  rateUsModel->SetLastDisplayed(Engine::DateTime::Now());
}

void ShowRateUsCommand::Execute() {
  CoreLogger::LogDebug(Tag(), "Execute");
  // A yes resets the points, so ask only when the dialog will follow.
  if (rateUsService->ShouldShowRateUs())
    modalityManager->Add(std::make_shared<AppModalHandle<>>("GamePopups/RateUsModal"), true, false);
}

}  // namespace Quarvel
