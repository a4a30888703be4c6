#pragma once

#include "framework/kernel/module.h"
#include "framework/net/connection_handler.h"

namespace Quarvel {

class IGeneralDialogService;

/// Asks the server at the start whether this version of the game may play. When it doesn't say yes, the player decides
/// whether to ask again or to go on.
class GameConnector : public Module {
 public:
  Routine ModuleInitializer(ModuleContainer& modules) override;

 private:
  enum class HandshakeLoopState { TryHandshake, DisconnectedOnHold, CanContinue };

  void HandleHandshakeResponse(ConnectionHandler::RequestResult result, const std::string& text);
  void ShowDialog(const std::string& title, const std::string& message);

  HandshakeLoopState state = HandshakeLoopState::TryHandshake;
  std::shared_ptr<IGeneralDialogService> dialogs;

  BOOST_DESCRIBE_CLASS(GameConnector, (Module), (), (), ())
};

}  // namespace Quarvel
