// lumo_server CONTENT FOLDER COMMAND...: runs a command beside a game server of its own, and gives its exit code. The
// command finds the game's content in FOLDER, made for developers and for that server.
#include <fmt/format.h>
#include <httplib.h>
#include <sys/wait.h>

#include <cstdio>
#include <filesystem>
#include <thread>

#include "engine/files/files.h"
#include "tests/server/game_server.h"

namespace {

// Brings a request of the HTTP library into the form `Answer` expects. The leading slash goes, so
// "/players/7" becomes "players/7". Query values arrive decoded, and of several with the same name
// the last one stays.
GameServer::Request Read(const httplib::Request& request) {
  GameServer::Request read{request.method, request.path.substr(1), {}, {}, request.body};
  for (const auto& [name, value] : request.params) read.query[name] = value;
  for (const auto& [name, value] : request.headers) read.headers[name] = value;
  return read;
}

/// What the simulated phone offers of the publisher's. A player is spared it.
constexpr std::pair<const char*, const char*> publisherServices[] = {
    {"IOrvoCoreInitializer", "OrvoCoreInitializer"},
    {"IOrvoCoreServices", "OrvoCoreServices"},
    {"ICrashTools", "OrvoCrashTools"},
    {"IAppsFlyer", "OrvoAppsFlyer"},
    {"Publishing.IRewardedAds", "Publishing.OrvoRewardedAdsProvider"},
    {"Publishing.IBannerAds", "Publishing.OrvoBannerAdsProvider"},
    {"Publishing.ILocationManager", "Publishing.OrvoLocationManagerProvider"}};

/// Links to what ships, beside what has to differ.
void MakeContent(const std::filesystem::path& content, const std::filesystem::path& folder,
                 const std::string& address) {
  // Whatever was in the folder is lost. Links from an earlier run are removed as links, so what
  // they lead to stays.
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder / "config/LocalFramework");
  // `config` and `DB` are left out, as parts of them are written anew below. The links lead to
  // absolute paths, else they would be looked up from the new folder.
  for (const auto& entry : std::filesystem::directory_iterator(content))
    if (entry.path().filename() != "config" && entry.path().filename() != "DB")
      std::filesystem::create_symlink(std::filesystem::canonical(entry), folder / entry.path().filename());
  std::filesystem::create_symlink(std::filesystem::canonical(content / "config/Framework"),
                                  folder / "config/Framework");
  Engine::Files::Write(folder / "config/LocalFramework/connection.json",
                       fmt::format(R"({{"server": "{0}", "serverDev": "{0}", "syncType": "Continuous"}})", address));
  Engine::Files::Write(folder / "data/WexoSettingsData.json", R"({"isShowingSessionStartInEditor": true})");
  // A copy and no link, since the updates below would otherwise change the content that ships.
  // Only files directly in `DB` are copied, no folders within it.
  std::filesystem::copy(content / "DB", folder / "DB");
  SQLite::Database database((folder / "DB/game.db").string(), SQLite::OPEN_READWRITE);
  // Replaces the one value and keeps the rest of the row's JSON. The address ends with a slash, so
  // the path follows directly, and `Answer` serves it without a token.
  SQLite::Statement update(database,
                           "UPDATE general_parameter_config SET general_parameter_config_data = "
                           "json_set(general_parameter_config_data, '$.value', ?) "
                           "WHERE general_parameter_config_id = 'NetworkCheckUrl'");
  update.bind(1, address + "serverTime");
  update.exec();
  std::string bindings;
  for (const auto& [service, provider] : publisherServices)
    bindings +=
        fmt::format(R"({}{{"Bind": "Quarvel.{}", "To": "Quarvel.{}", "Options": ["ToSingleton", "CrossContext"]}})",
                    bindings.empty() ? "" : ", ", service, provider);
  // Without a WHERE: every row of the table gets these bindings.
  SQLite::Statement bind(database, "UPDATE wexo_config SET wexo_config_data = ?");
  bind.bind(1, fmt::format(R"({{"id": "Bindings", "bindings": [{}]}})", bindings));
  bind.exec();
}

}  // namespace

int main(int count, char** words) {
  if (count < 4) {
    std::fputs("lumo_server CONTENT FOLDER COMMAND...\n", stderr);
    return 2;
  }
  GameServer game;
  httplib::Server server;
  // One thread, so requests are answered one after the other. `GameServer` has no lock around its
  // database or its score.
  server.new_task_queue = [] { return new httplib::ThreadPool(1); };
  // Else a second question waits for the first one's connection to end.
  server.set_keep_alive_max_count(1);
  const auto answer = [&](const httplib::Request& request, httplib::Response& response) {
    const auto told = game.Answer(Read(request));
    // "HTTP/1.1 " is 9 characters long. Of "HTTP/1.1 404 Not Found" that leaves "404 Not Found",
    // and `stoi` stops at the blank.
    response.status = std::stoi(told.headers.at("NULL").substr(std::string("HTTP/1.1 ").size()));
    response.set_content(told.body, "application/json");
  };
  server.Get(".*", answer);
  server.Post(".*", answer);
  // The system picks a free port. It has to be known before the content is made, as the address is
  // written into it.
  const int port = server.bind_to_any_port("127.0.0.1");
  std::thread serving([&] { server.listen_after_bind(); });

  MakeContent(words[1], words[2], fmt::format("http://127.0.0.1:{}/", port));
  // Reads as an exit with code 1. It stays so if `fork` fails, since there is no child to wait for
  // then.
  int status = 1 << 8;
  if (const pid_t command = fork(); command == 0) {
    // Returns only if the command can't be started. `words` ends with a null pointer, so its rest
    // can serve as the command's own arguments.
    execvp(words[3], words + 3);
    std::perror(words[3]);
    // `_exit` leaves the child at once, without running the cleanup that belongs to the parent.
    // 127 is what shells give for a command not found.
    _exit(127);
  } else {
    waitpid(command, &status, 0);
  }
  // Has to come before `join`, which would otherwise wait for a server that never ends.
  server.stop();
  serving.join();
  // A command ended by a signal has no exit code, and counts as 1.
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}
