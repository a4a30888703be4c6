/*
 * Holds up the game's start until the server accepts this version or the player chooses to go on
 * offline. ModuleInitializer goes round on `state`: it sends the version request and waits, and
 * HandleHandshakeResponse either lets the game continue or opens a dialog through ShowDialog.
 * While the dialog is open the loop only lets frames pass, until a button changes `state`.
 */
#include "framework/net/game_connector.h"

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/enum_names.h"
#include "framework/data/i_game_db.h"
#include "framework/kernel/game_db_initializer.h"
#include "framework/kernel/module_container.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/network_check.h"
#include "framework/net/server_error_data.h"
#include "framework/net/upload_config.h"

namespace Quarvel {

using Engine::Log;
using Engine::TextOf;
using Result = ConnectionHandler::RequestResult;

LUMO_CLASS(GameConnector);

Routine GameConnector::ModuleInitializer(ModuleContainer& modules) {
  // A tool that fills the server asks for no leave.
  if (!ConnectionHandler::HasServer() || UploadConfig::IsUploadScene()) co_return;
  Log::Info("Handshake Start ------------");
  // Fetched before the first request, as a failed answer needs it at once. Without the service
  // ShowDialog lets the game go on.
  dialogs = modules.ServiceResolver().Get<IGeneralDialogService>();
  if (const auto* database = modules.Get<GameDbInitializer>()) NetworkCheck::ReadUrl(*database->GameDB());
  const auto server = std::make_shared<ConnectionHandler>();
  // There is no database behind this handler, so the request carries no player's token.
  server->Init(nullptr);
  state = HandshakeLoopState::TryHandshake;
  while (state != HandshakeLoopState::CanContinue) {
    if (state == HandshakeLoopState::DisconnectedOnHold) {
      co_yield Engine::NextFrame();
      continue;
    }
    const auto answer = server->SendRequest(this, ServerRequest::GetVersion(),
                                            std::bind_front(&GameConnector::HandleHandshakeResponse, this));
    // The answer has been handled when this wait ends, so the loop's condition already sees the
    // new state.
    co_yield answer;
  }
  Log::Info("Handshake end ------------");
}

void GameConnector::HandleHandshakeResponse(Result result, const std::string& text) {
  Log::Info("HandleHandshakeResponse (result={})\nresponse={}", Engine::NameOf(result), text);
  const auto showMaintenance = [this] {
    ShowDialog(TextOf("txt_net_maintenance_title"), TextOf("txt_net_maintenance_message"));
  };
  if (result == Result::Ok) {
    Log::Info("HandleGetVersionResponse - no update required");
    state = HandshakeLoopState::CanContinue;
  } else if (result == Result::NoInternet) {
    ShowDialog(TextOf("txt_net_error_title"), TextOf("txt_net_error_message"));
  } else if (result == Result::CantReachServer) {
    showMaintenance();
  } else if (result != Result::OkWithErrorInside) {
    // Past this branch only OkWithErrorInside is left, so the text is read as a server error only
    // when it is one.
    ShowDialog("", "");
  } else if (const auto error = ServerErrorData::Of(text); error.code == ServerErrorData::ClientUpdateRequired) {
    ShowDialog(error.title, Engine::Format(TextOf("txt_net_update_message"), error.message));
  } else {
    showMaintenance();
  }
}

void GameConnector::ShowDialog(const std::string& title, const std::string& message) {
  // On hold before the dialog is shown, so that neither a button nor the fallback below has its
  // state overwritten.
  state = HandshakeLoopState::DisconnectedOnHold;
  const auto button = [this](const char* caption, HandshakeLoopState next) {
    return std::make_shared<DialogButtonData>(TextOf(caption), [this, next] { state = next; });
  };
  const GeneralDialogData data{.title = title,
                               .message = message,
                               .hasCloseButton = false,
                               .buttons = {button("txt_button_retry", HandshakeLoopState::TryHandshake),
                                           button("txt_button_offline", HandshakeLoopState::CanContinue)}};
  // Without a dialog nobody could go on.
  if (!dialogs || !dialogs->Show(data, true, false, false)) state = HandshakeLoopState::CanContinue;
}

}  // namespace Quarvel
