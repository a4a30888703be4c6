#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/inject/inject.h"
#include "engine/inject/owner.h"
#include "engine/net/http_request.h"
#include "engine/world/routine.h"

namespace Quarvel {

class IGameDB;
class RoutineRunner;

/// Asks the game's server. Whoever talks to it has a handler of its own.
class ConnectionHandler : public Engine::Thing {
 public:
  /// What the server may report besides is handed on as its number.
  enum class RequestResult {
    NoInternet = 0,
    OkWithErrorInside = 1,
    CantReachServer = 2,
    ClientUpdateRequired = 17,
    Ok = 200,
    MovedPermanently = 301,
    BadRequest = 400,
    UnAuthorized = 401,
    NotFound = 404,
    InternalServerError = 500,
  };
  using Callback = std::function<void(RequestResult result, const std::string& text)>;

  void Init();
  /// The path follows the server's address. Without a body it is a question, with one a message. The callback is
  /// called once; what can't be delivered is sent three times.
  void SendRequest(Engine::Owner owner, std::string name, std::string path, std::optional<std::string> body,
                   Callback callback);

 private:
  struct Outcome {
    RequestResult result = RequestResult::CantReachServer;
    std::string text;
  };

  Routine Send(Engine::Owner owner, std::string name, std::string address, std::optional<std::string> body,
               Callback callback);
  Routine Evaluate(const Engine::HttpRequest& request, Outcome& outcome);
  Engine::HttpHeaders Headers() const;

  std::string serverAddress, clientVersion, clientConfigVersion;

  Inject<IGameDB> gameDB;
  Inject<RoutineRunner> routineRunner;
};

}  // namespace Quarvel
