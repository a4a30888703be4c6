#pragma once

#include <boost/describe/enum.hpp>

#include <functional>
#include <string>

#include "engine/classes/json.h"
#include "engine/inject/inject.h"
#include "engine/inject/owner.h"
#include "engine/inject/promise.h"
#include "engine/net/http_request.h"
#include "engine/world/routine.h"
#include "framework/config/data_element.h"
#include "framework/net/server_request.h"

namespace Quarvel {

class TaggedLog;

/// Asks the game's server. Whoever talks to it has a handler of its own.
class ConnectionHandler : public Engine::Thing {
 public:
  /// What the server may report besides is handed on as its number.
  enum class RequestResult {
    /// The player was switched meanwhile, and the answer is none of hers.
    AnotherPlayer = -1,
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

  /// Whatever is on its way was asked for the last player: its answer comes to nothing.
  static void ForgetPlayer();
  /// A game may do without one.
  static bool HasServer();

  void Init() { Init(gameDB.Share()); }
  /// The player's token comes out of the database. Whoever asks before there is one sends none.
  void Init(std::shared_ptr<IGameDB> database);
  /// The callback is called once, unless its owner is gone. Whoever waits for the routine has its answer then.
  RoutineHandle SendRequest(Engine::Owner owner, ServerRequest request, Callback callback);
  /// Answers stand in the log under the name of who handles them.
  struct AnswerLog {
    const TaggedLog& log;
    const char* handler;

    void Write(RequestResult result, const std::string& text) const;
  };
  /// The same as a promise of what `read` finds in a good answer; else it is rejected with the answer's text, after
  /// `fail` was told.
  template <class F>
  auto Ask(Engine::Owner owner, AnswerLog log, ServerRequest request, F read, Callback fail = {}) {
    Promise<std::decay_t<std::invoke_result_t<F, const Data::DataElement&>>> promise;
    auto handle = [promise, read, fail, log](RequestResult result, const std::string& text) {
      log.Write(result, text);
      try {
        if (result == RequestResult::Ok) return promise.Resolve(read(Data::DataElement::Parse(text)));
      } catch (const std::runtime_error& error) {
        return promise.Reject(error.what());
      }
      if (fail) fail(result, text);
      promise.Reject(text);
    };
    SendRequest(std::move(owner), std::move(request), std::move(handle));
    return promise;
  }
  /// A record out of the answer; throws what it can't be read for.
  template <class T>
  static T RecordOf(const Data::DataElement& json) {
    T record;
    if (const auto result = Engine::FromJson(json.ToText(), record); !result) throw std::runtime_error(result.error);
    return record;
  }

 private:
  struct Outcome {
    RequestResult result = RequestResult::CantReachServer;
    std::string text;
  };

  Routine Send(Engine::Owner owner, ServerRequest request, Callback callback);
  Routine Evaluate(const Engine::HttpRequest& request, Outcome& outcome);
  Engine::HttpHeaders Headers() const;

  std::string serverAddress, clientVersion, clientConfigVersion;
  std::shared_ptr<IGameDB> database;

  Inject<IGameDB> gameDB;

  BOOST_DESCRIBE_NESTED_ENUM(RequestResult, AnotherPlayer, NoInternet, OkWithErrorInside, CantReachServer,
                             ClientUpdateRequired, Ok, MovedPermanently, BadRequest, UnAuthorized, NotFound,
                             InternalServerError)
};

}  // namespace Quarvel
