/*
 * Wraps dialog data in a modal handle and passes it to the modality manager, whose handle the
 * caller gets back. InitService has to run before Show, which uses the manager without checking
 * for it.
 */
#include "framework/views/dialogs/general_dialog_service.h"

#include "framework/kernel/service_resolver.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/views/modals/app_modal_handle.h"

namespace Quarvel {

LUMO_CLASS(GeneralDialogService);

Routine GeneralDialogService::InitService(ServiceResolver& services) {
  modalityManager = services.Get<IModalityManager>();
  co_return;
}

std::shared_ptr<IModalHandle> GeneralDialogService::Show(const GeneralDialogData& data, bool isOverriding,
                                                         bool isCloseOnOutSideTap, bool stacking) {
  auto handle = std::make_shared<AppModalHandle<GeneralDialogData>>("GamePopups/GenericDialog", data);
  // Set before the handle is added; otherwise the handle keeps its own default mask.
  if (isCloseOnOutSideTap) handle->MaskType = IModalMaskType::CloseOnOutSideTap;
  return modalityManager->Add(handle, isOverriding, stacking);
}

}  // namespace Quarvel
