/*
 * Adds the settings modal without data; true and false fill the places of isOverriding and
 * stacking in GeneralDialogService::Show.
 */
#include "framework/views/dialogs/open_setting_command.h"

#include "framework/log/core_logger.h"
#include "framework/views/modals/app_modal_handle.h"

namespace Quarvel {

void OpenSettingCommand::Execute() {
  CoreLogger::LogDebug(Tag(), "Execute");
  modalityManager->Add(std::make_shared<AppModalHandle<>>("GamePopups/SettingsModal"), true, false);
}

}  // namespace Quarvel
