#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <functional>
#include <map>
#include <string>

#include "engine/net/http_request.h"
#include "framework/config/data_element.h"

/// The game's server, as small as it can be: it knows players by their ids and tokens, and keeps their rows.
class GameServer {
 public:
  /// What happens to a request on its way.
  enum class Fault {
    None,
    /// Never arrives.
    Lost,
    /// Arrives, but its answer is lost.
    AnswerLost,
    /// The answer breaks off.
    Half,
    /// The answer is no JSON, but a page for people.
    Wrong,
    /// The server itself has failed.
    Down
  };

  /// In memory without a file.
  explicit GameServer(const std::string& file = ":memory:");

  struct Request {
    std::string method, path;
    std::map<std::string, std::string> query, headers;
    std::string body;
  };
  /// By the protocol.
  Engine::HttpAnswer Answer(const Request& request);
  /// The same for a request of the game, with whatever `OnTheWay` does to it.
  Engine::HttpAnswer Serve(const Engine::HttpRequest& request);
  std::function<Fault(const Request& request)> OnTheWay;

  /// Now, as the server tells it.
  std::string Time = "2026-01-01T12:00:00Z";
  /// There is one team. Whoever asks is a member.
  int TeamScore = 0;

  // What tests look at.
  std::string Row(const std::string& player, const std::string& table, const std::string& id);
  int PlayerCount();

 private:
  Quarvel::Data::DataObject Login(const Request& request);
  Quarvel::Data::DataObject GetData(const std::string& player, const Request& request);
  Quarvel::Data::DataObject SyncData(const std::string& player, const Request& request);
  Quarvel::Data::DataObject LinkAccount(const std::string& player, const Request& request);
  void Store(const std::string& player, const std::string& table, const std::string& id, const std::string& json);
  bool IsKnown(const std::string& player, const std::string& token);

  SQLite::Database database;
};
