/*
 * Answers the game's requests from an SQLite database. `Serve` takes a request as the game sends
 * it, lets `OnTheWay` disturb it, and hands it to `Answer`, which picks the reply by path and lets
 * only known players at their data. Saved rows get a growing number and from it a stamp; `GetData`
 * sends what is newer than the stamps the game names, and `SyncData` stores what the game has
 * changed.
 */
#include "tests/server/game_server.h"

#include <SQLiteCpp/VariadicBind.h>
#include <fmt/format.h>

#include "engine/net/encoding.h"
#include "framework/util/parse.h"

using Engine::HttpAnswer;
using Quarvel::Data::DataArray;
using Quarvel::Data::DataElement;
using Quarvel::Data::DataObject;

namespace {

// The first field stays empty, as nothing failed on the way. The status line stands under the
// header name "NULL", where the server in main.cpp looks for it too.
HttpAnswer WithStatus(const std::string& status, const std::string& body) {
  return {"", {{"NULL", "HTTP/1.1 " + status}}, body};
}

// The status is 200 even so; only the body tells of the error. The message is put in as it is, so
// it must contain nothing that JSON would need escaped.
HttpAnswer Error(int code, const std::string& message) {
  // Without blanks: the game knows an error by how it begins.
  return WithStatus("200 OK", fmt::format(R"({{"error":{{"message":"{}","code":{}}}}})", message, code));
}

// A missing key reads as "". For a stamp this means the beginning of time, as "" sorts before
// every stamp.
std::string Of(const std::map<std::string, std::string>& values, const std::string& key) {
  const auto found = values.find(key);
  return found == values.end() ? "" : found->second;
}

// Gives at least one part, so `front` and `back` can be used on the result. Empty parts are kept:
// "players/7" gives "players" and "7", "a/" gives "a" and "", and an empty text gives one empty
// part.
std::vector<std::string> Split(const std::string& text, char at) {
  std::vector<std::string> parts;
  for (size_t begin = 0; begin <= text.size();) {
    const size_t end = std::min(text.find(at, begin), text.size());
    parts.push_back(text.substr(begin, end - begin));
    begin = end + 1;
  }
  return parts;
}

// Whether there is a body decides the method, so even an empty one makes it a POST.
GameServer::Request Read(const Engine::HttpRequest& request) {
  GameServer::Request read{request.body ? "POST" : "GET", "", {}, {}, request.body.value_or("")};
  // "https://server/players/7?maxProgress=2"
  const size_t path = request.address.find('/', request.address.find("//") + 2) + 1;
  // In the example the search starts behind "//", at 8, and meets the slash at 14. So the path
  // begins at 15, without a slash of its own: "players/7".
  const auto parts = Split(request.address.substr(path), '?');
  read.path = parts.front();
  // Values are decoded after splitting, so an encoded "&" or "=" in them does no harm.
  if (parts.size() > 1)
    for (const auto& pair : Split(parts[1], '&'))
      read.query[pair.substr(0, pair.find('='))] = Engine::PercentDecode(pair.substr(pair.find('=') + 1));
  for (const auto& [name, value] : request.headers) read.headers[name] = value;
  return read;
}

// Binds the values to the question marks in their order and calls `take` once for each row, or not
// at all if there is none. The statement given to `take` stands on that row only until the next
// step.
template <class... Values>
void Read(SQLite::Database& database, const char* sql, const std::function<void(SQLite::Statement&)>& take,
          const Values&... values) {
  SQLite::Statement statement(database, sql);
  SQLite::bind(statement, values...);
  while (statement.executeStep()) take(statement);
}

}  // namespace

GameServer::GameServer(const std::string& file) : database(file, SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE) {
  database.exec(
      "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, token TEXT, created TEXT, progress INTEGER)");
  // The key lets an account of a network belong to one player only; `LinkAccount` relies on it.
  database.exec(
      "CREATE TABLE IF NOT EXISTS accounts (network TEXT, id TEXT, player INTEGER, PRIMARY KEY (network, id))");
  // States stand in the table "".
  database.exec(
      "CREATE TABLE IF NOT EXISTS rows (number INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER, place TEXT, "
      "id TEXT, json TEXT, UNIQUE (player, place, id))");
  // Whatever is stored later has a later stamp.
  database.exec(
      "CREATE VIEW IF NOT EXISTS stamped AS SELECT *, "
      "printf('2026-01-01T00:00:00.%09dZ', number) AS stamp FROM rows");
}

// Both have to fit. The id comes as text, but SQLite compares it as a number with the column.
bool GameServer::IsKnown(const std::string& player, const std::string& token) {
  bool isKnown = false;
  Read(
      database, "SELECT 1 FROM players WHERE id = ? AND token = ?", [&](auto&) { isKnown = true; }, player, token);
  return isKnown;
}

// The order counts: what needs no token comes first, login included, since a player gets her token
// there. `path[1]` is read only after the size has been checked.
HttpAnswer GameServer::Answer(const Request& request) {
  const auto path = Split(request.path, '/');
  if (request.path == "serverTime") return WithStatus("200 OK", DataObject{{"serverTime", Time}}.ToText());
  if (request.path == "version") return WithStatus("200 OK", "{}");
  if (request.path == "country") return WithStatus("200 OK", R"({"country":"DE"})");
  if (request.path.starts_with("admin/gamedata/")) return WithStatus("200 OK", "{}");
  if (path.front() == "teams") {
    // With a score of 5, "teams/7/score" with `score=3` gives 8. Other team paths only read it,
    // and what is no number adds 0.
    if (path.back() == "score") TeamScore += Quarvel::ParseNumber<int>(Of(request.query, "score")).value_or(0);
    return WithStatus("200 OK", DataObject{{"teamInfo", DataObject{{"id", "7"}}}, {"score", TeamScore}}.ToText());
  }
  if (path.front() != "players" || path.size() < 2) return WithStatus("404 Not Found", "");
  if (path[1] == "login") {
    const auto answer = Login(request);
    // An empty answer from `Login` means there is no such player.
    return answer.Count() > 0 ? WithStatus("200 OK", answer.ToText()) : Error(500, "User not foundPlayer not found");
  }
  if (!IsKnown(path[1], Of(request.headers, "token"))) return WithStatus("401 Unauthorized", "");
  if (path.size() == 3 && path[2] == "socialstate") return WithStatus("200 OK", LinkAccount(path[1], request).ToText());
  // Other things below a player are accepted and forgotten.
  if (path.size() > 2) return WithStatus("200 OK", "{}");
  return WithStatus("200 OK",
                    (request.method == "GET" ? GetData(path[1], request) : SyncData(path[1], request)).ToText());
}

// The id "0" asks for a new player. Any other has to exist already: the update then changes one
// row, else none, and the answer stays empty.
DataObject GameServer::Login(const Request& request) {
  std::string player = Of(request.query, "playerId");
  if (player == "0") {
    SQLite::Statement add(database, "INSERT INTO players (created, progress) VALUES (?, 0)");
    SQLite::bind(add, Time);
    add.exec();
    player = std::to_string(database.getLastInsertRowid());
  }
  // Each phone of hers may stay.
  const std::string token = "token-of-" + player;
  SQLite::Statement keep(database, "UPDATE players SET token = ? WHERE id = ?");
  SQLite::bind(keep, token, player);
  if (keep.exec() == 0) return {};
  return {{"playerId", std::stoll(player)}, {"token", token}};
}

// Sends the rows stored after the two stamps in the request, states and lists apart. With a stamp
// made from number 12, rows from 13 on are sent; without a stamp, all of them. The new stamps go
// back with the rows, for the game to send next time.
DataObject GameServer::GetData(const std::string& player, const Request& request) {
  DataObject states, tables;
  std::string stateStamp = Of(request.query, "lastStateUpdate"), rowStamp = Of(request.query, "lastSharedUpdate");
  Read(
      database, "SELECT id, json FROM stamped WHERE player = ? AND place = '' AND stamp > ?",
      [&](auto& row) { states.Add(row.getColumn(0), DataElement::Parse(row.getColumn(1))); }, player, stateStamp);
  Read(
      database, "SELECT place, json FROM stamped WHERE player = ? AND place <> '' AND stamp > ? ORDER BY place",
      [&](auto& row) {
        const std::string table = row.getColumn(0);
        // A list is added with its first row, so tables without news are absent from the answer.
        if (!tables.ContainsKey(table)) tables.Add(table, DataArray());
        DataArray(tables[table]).Add(DataElement::Parse(row.getColumn(1)));
      },
      player, rowStamp);
  const auto newest = [&](const char* sql, std::string& stamp) {
    Read(
        database, sql,
        [&](auto& row) {
          // `max` over no rows still gives one row, with NULL in it. The stamp then stays what the
          // game sent.
          if (!row.isColumnNull(0)) stamp = row.getColumn(0).getString();
        },
        player);
  };
  newest("SELECT max(stamp) FROM stamped WHERE player = ? AND place = ''", stateStamp);
  newest("SELECT max(stamp) FROM stamped WHERE player = ? AND place <> ''", rowStamp);
  DataObject answer{{"lastStateUpdate", stateStamp},
                    {"lastConfigUpdate", Time},
                    {"lastSharedStateUpdate", rowStamp},
                    {"playerData", states},
                    {"listStateData", tables}};
  Read(
      database, "SELECT created, progress FROM players WHERE id = ?",
      [&](auto& row) {
        answer.Add("createdDate", row.getColumn(0).getString());
        answer.Add("maxProgress", row.getColumn(1).getInt());
      },
      player);
  return answer;
}

// Stores all changes of one request or none: if something throws before the commit, the
// transaction is rolled back when it goes out of scope.
DataObject GameServer::SyncData(const std::string& player, const Request& request) {
  const auto body = DataElement::Parse(request.body);
  const auto states = body["playerData"], lists = body["listStateData"];
  SQLite::Transaction transaction(database);
  // States are stored under their key, with "" as the table. Rows of lists bring their id with
  // them.
  for (const auto& [id, row] : states.Pairs()) Store(player, "", id, row.ToText());
  for (const auto& [table, rows] : lists.Pairs())
    for (const auto& row : rows.Elements()) Store(player, table, row["id"].ToText(), row.ToText());
  // Progress never falls: with 5 stored, a 3 leaves it at 5. A missing number counts as 0.
  SQLite::Statement progress(database, "UPDATE players SET progress = max(progress, ?) WHERE id = ?");
  SQLite::bind(progress, Quarvel::ParseNumber<int>(Of(request.query, "maxProgress")).value_or(0), player);
  progress.exec();
  transaction.commit();
  // No stamp: rows of her other phone may be newer than what this one has.
  return {{"serverTime", Time}};
}

void GameServer::Store(const std::string& player, const std::string& table, const std::string& id,
                       const std::string& json) {
  // Replacing deletes the old row and inserts a new one with a new number. So if row 4 is changed
  // when 9 was the last, it becomes 10 and is sent again to whoever has seen 9.
  SQLite::Statement save(database, "INSERT OR REPLACE INTO rows (player, place, id, json) VALUES (?, ?, ?, ?)");
  SQLite::bind(save, player, table, id, json);
  save.exec();
}

DataObject GameServer::LinkAccount(const std::string& player, const Request& request) {
  // If the account is linked already, nothing is inserted and the first owner stays. The query
  // below then finds that one: an account of player 7 gives 7, even if 9 asks.
  SQLite::Statement add(database, "INSERT OR IGNORE INTO accounts VALUES (?, ?, ?)");
  SQLite::bind(add, Of(request.query, "type"), Of(request.query, "id"), player);
  add.exec();
  std::string owner = player;
  Read(
      database, "SELECT player FROM accounts WHERE network = ? AND id = ?",
      [&](auto& row) { owner = row.getColumn(0).getString(); }, Of(request.query, "type"), Of(request.query, "id"));
  return {{"playerId", owner}};
}

// The place of each fault matters. Lost, Down and Wrong return before `Answer`, so nothing is
// stored; with AnswerLost and Half the server has done its work, and only the game doesn't know it
// fully.
HttpAnswer GameServer::Serve(const Engine::HttpRequest& sent) {
  const auto request = Read(sent);
  const auto fault = OnTheWay ? OnTheWay(request) : Fault::None;
  if (fault == Fault::Lost) return {"timed out", {}, ""};
  if (fault == Fault::Down) return WithStatus("500 Internal Server Error", "");
  if (fault == Fault::Wrong) return WithStatus("200 OK", "<html>Sign in to this network</html>");
  auto answer = Answer(request);
  if (fault == Fault::AnswerLost) return {"timed out", {}, ""};
  if (fault == Fault::Half) return {"", answer.headers, answer.body.substr(0, answer.body.size() / 2)};
  return answer;
}

// The table is "" for a state. Gives "" if there is no such row.
std::string GameServer::Row(const std::string& player, const std::string& table, const std::string& id) {
  std::string json;
  Read(
      database, "SELECT json FROM rows WHERE player = ? AND place = ? AND id = ?",
      [&](auto& row) { json = row.getColumn(0).getString(); }, player, table, id);
  return json;
}

int GameServer::PlayerCount() {
  int count = 0;
  Read(database, "SELECT count(*) FROM players", [&](auto& row) { count = row.getColumn(0); });
  return count;
}
