#include "framework/net/game_connector.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "framework/kernel/module_container.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/server_error_data.h"

namespace Quarvel {

using Engine::Log;
using Result = ConnectionHandler::RequestResult;

LUMO_CLASS(GameConnector);

Routine GameConnector::ModuleInitializer(ModuleContainer& modules) {
  if (!ConnectionHandler::HasServer()) co_return;
  Log::Info("Handshake Start ------------");
  dialogs = modules.ServiceResolver().Get<IGeneralDialogService>();
  const auto server = std::make_shared<ConnectionHandler>();
  server->Init(nullptr);
  state = HandshakeLoopState::TryHandshake;
  while (state != HandshakeLoopState::CanContinue) {
    if (state == HandshakeLoopState::DisconnectedOnHold) {
      co_yield Engine::NextFrame();
      continue;
    }
    const auto answer = server->SendRequest(this, ServerRequest::GetVersion(),
                                            std::bind_front(&GameConnector::HandleHandshakeResponse, this));
    co_yield answer;
  }
  Log::Info("Handshake end ------------");
}

void GameConnector::HandleHandshakeResponse(Result result, const std::string& text) {
  Log::Info("HandleHandshakeResponse (result={})\nresponse={}", Engine::NameOf(result), text);
  constexpr const char *maintenance = "Server under maintenance",
                       *later = "Server is under maintenance. Please try again in 1 hour.";
  if (result == Result::Ok) {
    Log::Info("HandleGetVersionResponse - no update required");
    state = HandshakeLoopState::CanContinue;
  } else if (result == Result::NoInternet) {
    ShowDialog("Connection Error", "Unable to connect with server. Check you internet connection and try again");
  } else if (result == Result::CantReachServer) {
    ShowDialog(maintenance, later);
  } else if (result != Result::OkWithErrorInside) {
    ShowDialog("", "");
  } else if (const auto error = ServerErrorData::Of(text); error.code == ServerErrorData::ClientUpdateRequired) {
    ShowDialog(error.title, "You must update your game - update initiated (url=" + error.message + ").");
  } else {
    ShowDialog(maintenance, later);
  }
}

void GameConnector::ShowDialog(const std::string& title, const std::string& message) {
  state = HandshakeLoopState::DisconnectedOnHold;
  const auto button = [this](const char* caption, HandshakeLoopState next) {
    return std::make_shared<DialogButtonData>(caption, [this, next] { state = next; });
  };
  const GeneralDialogData data{.title = title,
                               .message = message,
                               .hasCloseButton = false,
                               .buttons = {button("Retry", HandshakeLoopState::TryHandshake),
                                           button("Continue without handshake", HandshakeLoopState::CanContinue)}};
  // Without a dialog nobody could go on.
  if (!dialogs || !dialogs->Show(data, true, false, false)) state = HandshakeLoopState::CanContinue;
}

}  // namespace Quarvel
