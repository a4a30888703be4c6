/*
 * Shows a dialog in which only the leave button carries an action. The handle to it is weak: the
 * dialog isn't kept alive from here, and `Close` can tell whether it still exists.
 */
#include "game/scenes/leave_question.h"

#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "shell/localization/lumo_localization.h"

namespace Game {

void LeaveQuestion::Ask(const Words& words, std::function<void()> leave) {
  using Quarvel::DialogButtonData;
  using RezeZedi::Localization::LumoLocalization;
  Quarvel::GeneralDialogData data{.title = "", .message = LumoLocalization::Get(words.question)};
  // `leave` is copied into the button, as it may be needed again below.
  data.buttons = {std::make_shared<DialogButtonData>(LumoLocalization::Get(words.leave), leave),
                  std::make_shared<DialogButtonData>(LumoLocalization::Get(words.stay), nullptr)};
  const auto dialog = dialogs->Show(data, true, true, false);
  shown = dialog;
  // Here it runs before `Ask` returns, so callers must be ready for that.
  if (!dialog) leave();
}

bool LeaveQuestion::Close() {
  const auto dialog = shown.lock();
  if (dialog) dialog->Close();
  return dialog != nullptr;
}

}  // namespace Game
