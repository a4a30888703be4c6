/*
 * Plays out synchronisation between several phones and one simulated game server, and compares
 * what each phone and the server hold in the end. A Phone built on a folder is one run of the game
 * there, so building another on the same folder is a restart with the data left behind. Tests bend
 * the traffic through server.OnTheWay, which picks a fault per request, or replace the HTTP
 * function to dictate answers. The usual order is to build the phone, set the player id if it
 * belongs to a known player, connect, change rows, and upload.
 */
#include "engine/base/random.h"
#include "engine/device/device.h"
#include "engine/net/encoding.h"
#include "framework/data/models/wexo_settings_data.h"
#include "tests/engine/files/in_process.h"
#include "tests/framework/net/phones_fixture.h"

namespace Quarvel {

using Engine::HttpRequest;
using Fault = GameServer::Fault;
using State = ModelSyncService::SyncLoopState;

class ModelSyncTest : public PhonesFixture {};

TEST_F(ModelSyncTest, AMonthWithTwoPhonesAndABadConnection) {
  // The fixed seed repeats the same faults in each run, so a failure can be reproduced.
  Engine::Random chance(7);
  const SocialConnectData account{.network = SocialNetwork::PlayServices, .userId = "anna"};
  // By the player.
  std::map<std::string, std::map<std::string, int>> written;
  std::map<std::string, std::map<std::string, std::string>> states;
  std::string her, somebody;
  int scored = 0, confirmed = 0;
  const auto write = [&](Phone& phone, const std::string& name, int day) {
    // Something new, and something of yesterday's changed.
    for (const int age : {0, 1}) {
      const std::string letter = name + " " + std::to_string(day - age);
      // On day 4 "hers 4" becomes 40 and "hers 3", written as 30 the day before, becomes 41. The
      // map keeps the last value, which is what has to survive on the server.
      phone.Write(letter, written[Player()][letter] = 10 * day + age);
    }
    // Each of her phones has a state that only it changes.
    const std::string id = name == "her second" ? "settingsState" : "currencyState";
    phone.gameDB.UpdateState(id, states[Player()][id] = fmt::format(R"({{"{}": {}}})", Player(), day));
  };
  // Her second phone is lent now and then.
  const auto lend = [&](Phone& phone, const std::function<void()>& use) {
    // The writes in use() come right after the switch, before the steps that let the sync finish,
    // so they meet a login still under way. The phone ends up with her again.
    for (const auto& player : {somebody, her}) {
      phone.sync->SwitchUserAndRestartFlow(player);
      use();
      Step(240);
    }
  };
  for (int day = 0; day < 30; ++day) {
    for (const std::string name : {"hers", "somebody else's", "her second"}) {
      Phone phone(root + "/" + name);
      // It knows her by an account; here it is told.
      if (name == "her second" && day == 0) {
        QVPreferences::SetValue("playerId", her);
        QVPreferences::Save();
      }
      server.OnTheWay = [&](const auto&) {
        constexpr Fault faults[] = {Fault::Lost, Fault::AnswerLost, Fault::Half, Fault::Wrong, Fault::Down};
        // Day 0 has no faults, so that each phone gets its player and the ids kept in her and
        // somebody are real. Later about four requests in ten go wrong.
        return day > 0 && chance.Real() < 0.4f ? faults[chance.Int(0, 5)] : Fault::None;
      };
      Connect(phone);
      if (name == "hers") her = Player();
      // The else belongs to this condition alone, so both of her phones connect to the account,
      // including the one that has just set her.
      if (name == "somebody else's") somebody = Player();
      else phone.context.Get<SocialSync>()->ConnectToNetwork(account);
      write(phone, name, day);
      const auto team = phone.context.Get<ITeamSyncService>();
      if (phone.context.Get<TeamStateModel>()->PlayerHasATeam()) {
        ++scored;
        // An attempt is counted before it is sent and a confirmation only when the answer arrives.
        team->UpdateTeamScore(1).Then(nullptr, [&](int) { ++confirmed; });
      } else {
        team->JoinTeam("7");
      }
      Upload(phone);
      if (name == "her second" && day % 3 == 0) lend(phone, [&] { write(phone, name, day); });
      TakeLog();
    }
  }
  server.OnTheWay = nullptr;
  EXPECT_GT(confirmed, 20);
  // A score whose answer was lost may count on the server without being confirmed, so the total
  // lies between the two numbers. Above scored, a repeated request was counted twice.
  EXPECT_GE(server.TeamScore, confirmed);
  EXPECT_LE(server.TeamScore, scored) << "something counted twice";
  // The first round brings up what was left, the second brings it down.
  for (int round = 0; round < 2; ++round) {
    for (const std::string name : {"hers", "somebody else's", "her second"}) {
      Phone phone(root + "/" + name);
      Connect(phone);
      EXPECT_EQ(phone.sync->State(), State::Connected);
      Upload(phone);
      EXPECT_EQ(Player(), name == "somebody else's" ? somebody : her);
      if (round == 1) {
        EXPECT_EQ(phone.Letters(), written[Player()]) << name;
        for (const auto& [id, json] : states[Player()]) EXPECT_EQ(phone.State(id), json) << name;
      }
      // Lending it without writing anything still takes part in both rounds: it brings up what the
      // phone had kept for the other player.
      if (name == "her second") lend(phone, [] {});
    }
  }
  EXPECT_EQ(server.PlayerCount(), 2);
}

TEST_F(ModelSyncTest, TheGameStartsWithoutAnAnswer) {
  struct Row {
    const char* server;
    Fault fault;
    bool isSilent;
    double longest;
    FlowDisconnectReason reason;
  };
  // The limits are in game seconds. In the silent row the request is neither refused nor lost, so
  // the game has to stop waiting by itself, and no reason is reported.
  const Row rows[] = {{"there", Fault::None, false, 0.5, FlowDisconnectReason::Undefined},
                      {"gone", Fault::Lost, false, 2, FlowDisconnectReason::CantReachServer},
                      {"down", Fault::Down, false, 2, FlowDisconnectReason::ServerInternalError},
                      {"silent", Fault::None, true, 5.2, FlowDisconnectReason::Undefined}};
  for (const auto& row : rows) {
    SCOPED_TRACE(row.server);
    Phone phone(root + "/" + row.server);
    // Stays Undefined if the signal isn't raised, which is what the first and last rows expect.
    auto reason = FlowDisconnectReason::Undefined;
    phone.context.Get<ConnectionDisconnectedSignal>()->AddListener(nullptr,
                                                                   [&](FlowDisconnectReason why) { reason = why; });
    server.OnTheWay = [&](const auto&) { return row.fault; };
    HttpRequest::HoldAnswers(row.isSilent);
    const double begin = world.clock.GameSeconds();
    Connect(phone);
    EXPECT_LT(world.clock.GameSeconds() - begin, row.longest);
    EXPECT_EQ(reason, row.reason);
    // What is answered late changes nothing any more.
    HttpRequest::HoldAnswers(false);
    Step(60);
    // Letting the held answers go must not connect the silent phone afterwards: the game has
    // already started without them.
    EXPECT_EQ(phone.sync->State() == State::Connected, row.fault == Fault::None && !row.isSilent);
    TakeLog();
  }
}

TEST_F(ModelSyncTest, AnotherPlayerBeginsWithHerOwnRows) {
  for (const std::string type : {"OnDemand", "Continuous"}) {
    SCOPED_TRACE(type);
    connection.Set("syncType", type);
    const int before = server.PlayerCount();
    Phone phone(root + "/" + type);
    // Gold 500 belongs to the first player. It has to vanish at the switch and be back when she
    // returns.
    phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
    Connect(phone);
    phone.Write("unsent", 1);
    const std::string first = Player();

    phone.sync->SwitchUserAndRestartFlow("0");
    // Checked before any step, so the rows must be exchanged on the phone itself, without waiting
    // for the server.
    EXPECT_EQ(phone.Gold(), PurseState().gold);
    EXPECT_TRUE(phone.Letters().empty());
    Step(240);
    EXPECT_EQ(phone.sync->State(), State::Connected) << "something went up before she had logged in";
    EXPECT_NE(Player(), first);

    phone.sync->SwitchUserAndRestartFlow(first);
    EXPECT_EQ(phone.Gold(), 500);
    Step(240);
    // The letter was written but not uploaded before the switch. It has to be put away as unsent
    // and go up under her own id, not under that of the player in between.
    EXPECT_NE(server.Row(first, "request_state", "unsent"), "") << "it went up late";
    EXPECT_EQ(server.PlayerCount(), before + 2);
  }
}

TEST_F(ModelSyncTest, WhomTheServerHasForgottenBeginsAnewWithWhatSheHas) {
  Phone phone(root + "/forgotten");
  phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
  phone.Write("a letter", 3);
  // Marks all rows as already uploaded. If the phone went by these marks, nothing would go up for
  // the new player and the server would lack her rows.
  phone.gameDB.SetSyncStatus(phone.gameDB.GetOutdatedData(), SyncStatus::Updated);
  QVPreferences::SetValue("playerId", "99");
  Connect(phone);
  Upload(phone);
  EXPECT_EQ(Player(), "1");
  EXPECT_NE(server.Row("1", "", "currencyState"), "");
  EXPECT_NE(server.Row("1", "request_state", "a letter"), "");

  // Takes the server's real refusal of an unknown id and gives it to each request from here on,
  // even to one that asks for a new player. The phone has to give up after two requests and go on
  // hold.
  const auto refusal = server.Answer({"POST", "players/login", {{"playerId", "99"}}, {}, ""});
  HttpRequest::SetServer([&](const HttpRequest&) { return ++requests, refusal; });
  requests = 0;
  phone.sync->ResumeConnectionAfterHold();
  Step(240);
  EXPECT_EQ(requests, 2) << "nobody is asked for ever";
  EXPECT_EQ(phone.sync->State(), State::DisconnectedOnHold);
}

TEST_F(ModelSyncTest, WhatWaitsGoesUpWhenTheGameIsPutAwayUnlessSomebodyHasToAskForIt) {
  for (const std::string type : {"OnDemand", "Continuous"}) {
    connection.Set("syncType", type);
    Phone phone(root + "/" + type);
    Connect(phone);
    Step(30);
    phone.context.Get<GamePausedSignal>()->Dispatch();
    // Others hear of it later, and have something to save.
    phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
    Step(30);
    // Nobody calls Upload here. With "Continuous" the row must be on the server, although it was
    // written after the pause signal; with "OnDemand" it must still be missing.
    EXPECT_EQ(server.Row(Player(), "", "currencyState").empty(), type == "OnDemand") << type;
  }
}

TEST_F(ModelSyncTest, ALoginNamesAPlayer) {
  // No id, a negative one and zero: none of them names a player, so the id known before has to
  // stay, and the phone goes on hold even though the status was 200.
  for (const char* answer : {"{}", R"({"playerId":-5,"token":"t"})", R"({"playerId":0,"token":"t"})"}) {
    HttpRequest::SetServer([&](const HttpRequest&) {
      return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, answer};
    });
    Phone phone(root + "/unnamed");
    phone.gameDB.SaveSyncInfo("playerId", "77");
    Connect(phone);
    EXPECT_EQ(Player(), "77") << answer;
    EXPECT_EQ(phone.sync->State(), State::DisconnectedOnHold);
  }
  EXPECT_THAT(log.All(), testing::Contains(testing::StartsWith("<i><b><color=teal>ModelSync</color></b></i>: ")));
  TakeLog();
}

TEST_F(ModelSyncTest, TextsMayHaveSeveralLines) {
  // The escape is resolved by C++, so the packed row holds a real line break inside a JSON string.
  // Row "a" and the owner below stand in a raw string and carry proper JSON escapes. Both kinds
  // must be read.
  const std::string packed = Engine::Base64Encode("{\"id\":\"b\",\"name\":\"two\nlines\"}");
  std::string sent;
  HttpRequest::SetServer([&](const HttpRequest& request) {
    // Login bodies are left out, so that sent ends up as the last body that carries data.
    if (request.address.find("login") == std::string::npos && request.body) sent = *request.body;
    return Engine::HttpAnswer{"",
                              {{"NULL", "HTTP/1.1 200 OK"}},
                              fmt::format(R"({{"playerId":7,"token":"t","gameData":{{
      "category_config":[{{"id":"a","name":"two\nlines"}},{{"id":"b","data":"{}"}}]}},
      "playerData":{{"currencyState":{{"owner":"Ana\tB"}}}}}})",
                                          packed)};
  });
  Phone phone(root + "/lines");
  Connect(phone);
  EXPECT_EQ(phone.gameDB.LoadState<PurseState>()->owner, "Ana\tB");
  std::map<std::string, std::string> names;
  for (const auto& row : static_cast<IGameDB&>(phone.gameDB).LoadConfig<CategoryConfig>()) names[row->id] = row->name;
  EXPECT_EQ(names["a"], "two\nlines");
  EXPECT_EQ(names["b"], "two\nlines");

  phone.gameDB.UpdateState("currencyState", R"({"owner":"Ana\nB\u0001"})");
  Upload(phone);
  Data::DataElement::Parse(sent);
  // Control characters must leave the phone escaped. The letter is taken as unsigned because bytes
  // of UTF-8 above 127 could otherwise be negative and count as less than a space.
  EXPECT_EQ(std::ranges::count_if(sent, [](unsigned char letter) { return letter < ' '; }), 0) << sent;
}

TEST_F(ModelSyncTest, WhatHerOtherPhoneChangesBackStaysSo) {
  // Returns the gold seen right after connecting, before this visit's own change, so each call
  // tells what the visit before it left behind. A null json changes nothing.
  const auto visit = [this](const char* name, const char* json, Fault fault) {
    Phone phone(root + "/" + name);
    QVPreferences::SetValue("playerId", "1");
    Connect(phone);
    const int gold = phone.Gold();
    server.OnTheWay = [fault](const auto&) { return fault; };
    if (json) phone.gameDB.UpdateState("currencyState", json);
    Upload(phone);
    server.OnTheWay = nullptr;
    TakeLog();
    return gold;
  };
  {
    Phone phone(root + "/first");
    Connect(phone);
  }
  visit("first", R"({"gold":1})", Fault::None);
  visit("first", R"({"gold":2})", Fault::AnswerLost);
  // The first phone's 2 did reach the server, though its answer was lost. Here the second phone
  // sees 2 and sets it back to 1.
  EXPECT_EQ(visit("second", R"({"gold":1})", Fault::None), 2);
  // The server now holds 1 again, the same value as before the doubtful upload. A phone that
  // compared only values would conclude that its 2 had not arrived and send it once more; it has
  // to accept the 1.
  EXPECT_EQ(visit("first", nullptr, Fault::None), 1);
}

TEST_F(ModelSyncTest, AnUploadWithoutAnAnswerIsComparedWhateverComesBetween) {
  enum Between { SomebodyElsePlays, TheGameIsUpgraded };
  struct Row {
    Between between;
    Fault upload;
    /// What she has on her other phone then.
    int elsewhere, counts;
  };
  // With AnswerLost the 3 reached the server, so a later 500 from elsewhere wins. With Lost it
  // didn't, and the phone must still send it. Where elsewhere is 0, the other phone isn't used and
  // 3 counts in either case.
  const Row rows[] = {{SomebodyElsePlays, Fault::AnswerLost, 500, 500},
                      {SomebodyElsePlays, Fault::AnswerLost, 0, 3},
                      {SomebodyElsePlays, Fault::Lost, 0, 3},
                      {TheGameIsUpgraded, Fault::AnswerLost, 500, 500},
                      {TheGameIsUpgraded, Fault::Lost, 0, 3}};
  std::string her;
  // Gold 0 means that nothing is written. The callback runs while the fault still applies, and the
  // first call of a row, with her still empty, creates the player.
  const auto play = [&](const std::string& where, int gold, Fault fault, const std::function<void(Phone&)>& then = {}) {
    Phone phone(where);
    if (!her.empty()) QVPreferences::SetValue("playerId", her);
    Connect(phone);
    her = Player();
    server.OnTheWay = [fault](const auto&) { return fault; };
    if (gold) phone.gameDB.UpdateState("currencyState", fmt::format(R"({{"gold":{}}})", gold));
    Upload(phone);
    if (then) then(phone);
    server.OnTheWay = nullptr;
    TakeLog();
    return phone.Gold();
  };
  int version = 100;
  for (const auto& row : rows) {
    const auto folder = fmt::format("{}/{}", root, ++version);
    SCOPED_TRACE(folder);
    her.clear();
    play(folder, 1, Fault::None);
    play(folder, 3, row.upload, [&](Phone& phone) {
      if (row.between == TheGameIsUpgraded) return;
      // The other player needs a working connection to log in. It is cut again before she comes
      // back, so the open question about her upload has to be kept through both switches and is
      // settled only at the next start.
      server.OnTheWay = nullptr;
      phone.sync->SwitchUserAndRestartFlow("0");
      Step(240);
      server.OnTheWay = [](const auto&) { return Fault::Lost; };
      phone.sync->SwitchUserAndRestartFlow(her);
      Step(240);
    });
    // Ships a higher version before the folder is opened again, so the doubt about the upload must
    // also outlast the upgrade of the database.
    if (row.between == TheGameIsUpgraded) Ship(version);
    if (row.elsewhere) play(folder + " other", row.elsewhere, Fault::None);
    EXPECT_EQ(play(folder, 0, Fault::None), row.counts);
    // The server's text has a space after the colon, which play does not write.
    EXPECT_EQ(server.Row(her, "", "currencyState"), fmt::format(R"({{"gold": {}}})", row.counts));
  }
}

TEST_F(ModelSyncTest, AnUpdateBringsTheStateThatHerOtherPhoneHasAlready) {
  const std::string old = root + "/old", offline = root + "/offline", stars = R"({"stars": 9})";
  // Version 100 adds a state that the earlier content doesn't have.
  const auto update = [&] { Ship(100).exec("INSERT INTO state (state_id, state_data) VALUES ('starState', '{}')"); };
  update();
  {
    Phone phone(root + "/new");
    Connect(phone);
    phone.gameDB.UpdateState("starState", stars);
    Upload(phone);
  }
  const std::string her = Player();
  // Back to the earlier content: the next two phones are set up without any starState, although
  // the server already has her stars.
  Engine::Folders::SetShipped(content);
  {
    Phone phone(old);
    QVPreferences::SetValue("playerId", her);
    Connect(phone);
    phone.gameDB.UpdateState("currencyState", R"({"gold":5})");
    // Her 5 gold stays unsent, so that the update has to fetch the new state without dropping a
    // waiting change.
    server.OnTheWay = [](const auto&) { return Fault::Lost; };
    Upload(phone);
    server.OnTheWay = nullptr;
  }
  {
    Phone phone(offline);
    QVPreferences::SetValue("playerId", her);
    Connect(phone);
  }
  update();
  {
    Phone phone(old);
    Connect(phone);
    // This phone last connected when the stars were already on the server but it had no place for
    // them. Asking only for what is newer than that visit would leave them out for good.
    EXPECT_EQ(phone.State("starState"), stars);
    EXPECT_EQ(phone.Gold(), 5);
  }
  {
    Phone phone(offline);
    // Played after the update but without connecting, so a local value of 0 exists before the
    // server's 9 is seen. The server's has to win.
    phone.gameDB.UpdateState("starState", R"({"stars": 0})");
  }
  Phone phone(offline);
  Connect(phone);
  EXPECT_EQ(phone.State("starState"), stars) << "she had played before there was a server";
}

TEST_F(ModelSyncTest, NothingGoesUpOverARowThatIsOfNoUseHere) {
  // As one of a newer version of the game would be.
  const std::string newer = R"({"gold": "a chest"})";
  std::string her;
  const auto play = [&](const char* where, const std::string& purse) {
    Phone phone(root + "/" + where);
    if (!her.empty()) QVPreferences::SetValue("playerId", her);
    Connect(phone);
    her = Player();
    // Only the old version's purse is read, since the other phone may hold the one that can't be
    // read as a number.
    const int gold = where == std::string("old") ? phone.Gold() : 0;
    phone.gameDB.UpdateState("currencyState", purse);
    Upload(phone);
    TakeLog();
    return gold;
  };
  play("old", R"({"gold": 1000})");
  play("new", newer);
  EXPECT_EQ(play("old", R"({"gold": 1001})"), 1000);
  EXPECT_EQ(play("old", R"({"gold": 1002})"), 1001) << "she plays on with hers";
  // Two uploads from the old phone, 1001 and 1002, must have left the unreadable row as it was,
  // while the phone itself went on with its own numbers.
  EXPECT_EQ(server.Row(her, "", "currencyState"), newer);
  {
    Phone phone(root + "/old");
    phone.gameDB.KeepState("settingsState", R"({"seen": true})");
    requests = 0;
    Connect(phone);
    EXPECT_EQ(requests, 2) << "it doesn't come anew each time, with all else";
    EXPECT_EQ(phone.State("settingsState"), R"({"seen": true})");
  }
  play("new", R"({"gold": 50000})");
  // Once the server's row can be read again, it replaces the local 1002, and from then on the old
  // phone's changes go up as usual.
  EXPECT_EQ(play("old", R"({"gold": 50001})"), 50000);
  EXPECT_EQ(server.Row(her, "", "currencyState"), R"({"gold": 50001})");
}

TEST_F(ModelSyncTest, WhatIsNoAnswerTellsNothingOfAnUpload) {
  int number = 0;
  for (const char* answer : {"[]", R"({"playerData":null})", R"({"lastStateUpdate":null,"playerData":null})",
                             R"({"message":"try later"})"}) {
    SCOPED_TRACE(answer);
    const std::string first = fmt::format("{}/first{}", root, ++number), second = first + " other";
    const auto play = [&](const std::string& where, int gold, Fault fault = Fault::None) {
      Phone phone(where);
      // Each pass creates exactly one player, in its first call of play, so the pass number is
      // also her id.
      if (where == second) QVPreferences::SetValue("playerId", std::to_string(number));
      Connect(phone);
      server.OnTheWay = [fault](const auto&) { return fault; };
      if (gold) phone.gameDB.UpdateState("currencyState", fmt::format(R"({{"gold":{}}})", gold));
      Upload(phone);
      server.OnTheWay = nullptr;
      TakeLog();
      return phone.Gold();
    };
    play(first, 1);
    play(first, 3, Fault::AnswerLost);
    play(second, 500);
    HttpRequest::SetServer([&](const HttpRequest& request) {
      // The real server still handles the request; only answers that carry player data are
      // replaced. The phone is thus logged in but learns nothing about its rows.
      auto given = server.Serve(request);
      if (given.body.find("playerData") != std::string::npos) given.body = answer;
      return given;
    });
    // The phone doesn't know whether its 3 arrived. If it took this answer to mean that the server
    // has no such row, it would send the 3 over the other phone's 500.
    play(first, 0);
    HttpRequest::SetServer([this](const HttpRequest& request) { return server.Serve(request); });
    EXPECT_EQ(play(first, 0), 500) << "her other phone's";
  }
}

TEST_F(ModelSyncTest, NullIsAsGoodAsLeftOut) {
  HttpRequest::SetServer([this](const HttpRequest& request) {
    auto given = server.Serve(request);
    const auto whole = Data::DataElement::Parse(given.body);
    // Every other stamp, and all tables in which nothing is new.
    Data::DataObject answer;
    for (const auto& [key, value] : whole.Pairs())
      answer.Add(key, key == "lastConfigUpdate" || (value.Count() == 0 && key.ends_with("Data")) ? Data::DataElement()
                                                                                                 : value);
    given.body = answer.ToText();
    return given;
  });
  // The same folder is used on all three days, so the second and third start from whatever was
  // stored out of answers with nulls in them.
  for (int day = 1; day < 4; ++day) {
    SCOPED_TRACE(day);
    Phone phone(root + "/one");
    Connect(phone);
    EXPECT_EQ(phone.sync->State(), State::Connected);
    phone.gameDB.UpdateState("currencyState", fmt::format(R"({{"gold": {}}})", day));
    Upload(phone);
    EXPECT_EQ(server.Row(Player(), "", "currencyState"), phone.State("currencyState"));
  }
}

TEST_F(ModelSyncTest, WhoseRowsCannotBePutAwayStaysThePlayer) {
  Phone phone(root + "/full");
  Connect(phone);
  const std::string first = QVPreferences::GetValue("playerId", "0");
  // The fault covers the switch alone. As her rows can't be stored away, the id must not change
  // either.
  Engine::Files::SetFault(Engine::Files::Fault::ActsFail);
  phone.sync->SwitchUserAndRestartFlow("77");
  Engine::Files::SetFault(Engine::Files::Fault::None);
  EXPECT_EQ(QVPreferences::GetValue("playerId", "0"), first) << "her rows would go up to somebody else";
  TakeLog();
}

TEST_F(ModelSyncTest, WhatIsPlayedBeforeHerRowsComeDoesNotReplaceThem) {
  {
    Phone phone(root + "/first");
    Connect(phone);
    phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
    Upload(phone);
  }
  const std::string her = Player(), second = root + "/second";
  {
    Phone phone(second);
    Connect(phone);
    server.OnTheWay = [](const auto&) { return Fault::Lost; };
    // The switch itself succeeds, but her rows can't be fetched, so the next two changes are made
    // on a purse and settings that the server hasn't confirmed.
    phone.sync->SwitchUserAndRestartFlow(her);
    phone.gameDB.UpdateState("currencyState", R"({"gold":4})");
    phone.gameDB.UpdateState("settingsState", R"({"language":"fr"})");
    Step(240);
    server.OnTheWay = nullptr;
  }
  Phone phone(second);
  Connect(phone);
  // The 4 gold gives way to her 500, whereas the settings, of which the server has no row, are
  // kept and go up.
  EXPECT_EQ(phone.Gold(), 500);
  Upload(phone);
  EXPECT_NE(server.Row(her, "", "settingsState"), "") << "the server had none of these";
}

TEST_F(ModelSyncTest, ANewPhoneSendsNothingOverRowsThatItCouldNotRead) {
  {
    Phone phone(root + "/first");
    Connect(phone);
    phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
    Upload(phone);
  }
  const std::string her = Player();
  std::string nonsense;
  HttpRequest::SetServer([&](const HttpRequest& request) {
    auto answer = server.Serve(request);
    if (!nonsense.empty() && answer.body.find("playerData") != std::string::npos) answer.body = nonsense;
    return answer;
  });
  int number = 0;
  for (const char* answer :
       {"[]", R"({"playerData":null})", R"({"lastStateUpdate":null,"playerData":null})", R"({"playerData":[]})",
        R"({"playerData":{"currencyState":null}})", R"({"message":"try later"})",
        R"({"playerData":{"currencyState":{"id":"currencyState","data":"%%%"}}})"}) {
    SCOPED_TRACE(answer);
    Phone phone(fmt::format("{}/{}", root, ++number));
    Connect(phone);
    // Set only after the phone has connected as a new player, so the unreadable answer is met at
    // the switch to her.
    nonsense = answer;
    phone.sync->SwitchUserAndRestartFlow(her);
    Step(240);
    // One row may come with good ones.
    const bool isOneRow = std::string_view(answer).find("%%%") != std::string_view::npos;
    // A single row that can't be unpacked doesn't void the answer, so the phone connects. All the
    // other answers give no usable rows and put it on hold.
    EXPECT_EQ(phone.sync->State(), isOneRow ? State::Connected : State::DisconnectedOnHold);
    nonsense.clear();
    phone.sync->ResumeConnectionAfterHold();
    Step(240);
    // Holds for the one bad row too: though the phone counted as connected, it has to fetch that
    // row again and must not have sent its own over it.
    EXPECT_EQ(phone.Gold(), 500);
    TakeLog();
  }
}

TEST_F(ModelSyncTest, TheGameMayEndWhileThePlayerIsSwitched) {
  const std::string before = root + "/before";
  std::string first;
  // Whose letters are whose, by the player.
  std::map<std::string, std::map<std::string, int>> letters;
  const auto write = [&](Phone& phone, const std::string& letter) {
    phone.Write(letter, 1);
    letters[Player()][letter] = 1;
  };
  {
    Phone phone(before);
    Connect(phone);
    first = Player();
    write(phone, "hers");
    phone.sync->SwitchUserAndRestartFlow("0");
    Step(240);
    // Closes the database, so that the folder can be copied as a whole for each pass below.
    phone.gameDB.Terminate();
  }
  int acts = 0;
  // Each pass lets the child process die one file operation later than the last. Exit code 99
  // means that it was cut off; the first pass in which the switch runs to its end gives another
  // code and ends the loop.
  for (int code = 99; code == 99; ++acts) {
    SCOPED_TRACE(acts);
    const std::string folder = root + "/" + std::to_string(acts);
    Engine::Files::Copy(before, folder);
    {
      Phone phone(folder);
      // Each copy starts without the letters of earlier passes, so those have to come from the
      // server, while this one exists only on the phone when the process dies.
      write(phone, "unsent " + std::to_string(acts));
      phone.gameDB.Terminate();
    }
    code = InProcess([&] {
      Phone phone(folder);
      Engine::Files::SetFault(Engine::Files::Fault::ProcessEnds, acts);
      phone.sync->SwitchUserAndRestartFlow(first);
      return true;
    });
    // Else this process would go by what it has read before.
    Engine::Folders::SetData(before);
    Player();
    Phone phone(folder);
    Connect(phone);
    Upload(phone);
    // Either player may be current after the crash. What matters is that the rows match the id: a
    // half-finished switch would show one player's letters under the other's name.
    EXPECT_EQ(phone.Letters(), letters[Player()]) << "of player " << Player();
    phone.sync->SwitchUserAndRestartFlow(Player() == first ? "2" : first);
    Step(240);
    EXPECT_EQ(phone.Letters(), letters[Player()]) << "of player " << Player() << ", who was away";
  }
  // Guards against a fault that no longer strikes: at least ten passes must have been cut off.
  EXPECT_GT(acts, 10);
  EXPECT_EQ(server.PlayerCount(), 2);
}

TEST_F(ModelSyncTest, AnAnswerForTheLastPlayerIsNoneOfHers) {
  Phone phone(root + "/hasty");
  Connect(phone);
  std::vector<ConnectionHandler::RequestResult> told;
  phone.context.Get<ConnectionHandler>()->SendRequest(nullptr, ServerRequest::RefreshRelationships(),
                                                      [&](auto result, auto&) { told.push_back(result); });
  // Switched before any step, so the request still belongs to the former player. Its callback has
  // to be told once, with AnotherPlayer, rather than be given the answer or be forgotten.
  phone.sync->SwitchUserAndRestartFlow("0");
  Step(240);
  EXPECT_EQ(told, std::vector{ConnectionHandler::RequestResult::AnotherPlayer});
  EXPECT_EQ(phone.sync->State(), State::Connected);
}

TEST_F(ModelSyncTest, TheServerMayAnswerAnUploadWithNewerRows) {
  Phone phone(root + "/corrected");
  Connect(phone);
  const std::string stamp = phone.gameDB.LoadSyncInfo("lastStateUpdate");
  phone.Write("a", 1);
  HttpRequest::SetServer([](const HttpRequest&) {
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, R"({"lastStateUpdate":"2030-01-01T12:00:00Z",
      "listStateData":{"request_state":[{"id":"a","pages":9}]}})"};
  });
  Upload(phone);
  EXPECT_EQ(phone.Letters(), (std::map<std::string, int>{{"a", 9}}));
  // The newer letter is taken, but the stamp stays as it was. Moving it to 2030 would make the
  // next fetch skip whatever other phones had stored before that date.
  EXPECT_EQ(phone.gameDB.LoadSyncInfo("lastStateUpdate"), stamp) << "states of her other phone would never come";
}

TEST_F(ModelSyncTest, TakesWhatTheServerHas) {
  // Some rows are packed, some tables empty or unknown.
  const std::string packed = Engine::Base64Encode(R"({"id":"b","name":"packed"})");
  // Row "a" comes twice, the second time with data that can't be decoded, and must stay "plain".
  // The nulls, the empty table and the table of unknown name must not stop the rest from being
  // taken.
  const std::string answer = fmt::format(R"({{"lastStateUpdate":"2026","maxProgress":2,"gameData":{{
    "category_config":[{{"id":"a","name":"plain"}},{{"id":"b","data":"{}"}},{{"id":"a","data":"%"}}],
    "spy_config":[{{"id":"a"}}]}},
    "sharedData":{{"level_state":null,"request_state":[null,{{"id":"theirs","pages":2}},{{"id":"mine","pages":2}}]}},
    "playerData":{{"currencyState":{{"gold":77}},"progressState":{{}},"inventoryState":null,"energyState":{{"data":"%"}},
    "settingsState":{{"language":"fr"}}}}}})",
                                         packed);
  HttpRequest::SetServer([&](const HttpRequest& request) {
    const bool isLogin = request.address.find("login") != std::string::npos;
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, isLogin ? R"({"playerId":7,"token":"t"})" : answer};
  });
  Phone phone(root + "/behind");
  phone.Write("mine", 1);
  phone.gameDB.UpdateState("settingsState", R"({"language":"de"})");
  phone.sync->ReportMaxProgress(3);
  std::vector<std::string> states;
  phone.context.Get<SyncStatesSignal>()->AddListener(nullptr, [&](const auto& names) { states = names; });
  Connect(phone);
  EXPECT_EQ(phone.Gold(), 77);
  EXPECT_EQ(phone.Letters(), (std::map<std::string, int>{{"mine", 1}, {"theirs", 2}})) << "hers hasn't gone up yet";
  // The settings are missing here because the phone's own change to them hasn't gone up yet. The
  // empty, null and undecodable states aren't reported either.
  EXPECT_EQ(states, std::vector<std::string>{"currencyState"});
  EXPECT_EQ(phone.sync->GetMaxProgress(), 3);
  const auto isLower = [](const std::string& line) {
    return line.ends_with("got a lower remote maxProgress, ignoring it");
  };
  EXPECT_EQ(std::ranges::count_if(log.All(), isLower), 1);
  std::map<std::string, std::string> names;
  for (const auto& row : static_cast<IGameDB&>(phone.gameDB).LoadConfig<CategoryConfig>()) names[row->id] = row->name;
  EXPECT_EQ(names["a"] + names["b"], "plainpacked");
  TakeLog();
}

TEST_F(ModelSyncTest, AnEditorOnlyTakesTheConfiguration) {
  HttpRequest::SetServer([&](const HttpRequest&) {
    ++requests;
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, R"({"playerId":7,"token":"t","lastStateUpdate":"2026",
      "gameData":{"category_config":[{"id":"a","name":"new"}]},"playerData":{"currencyState":{"gold":77}}})"};
  });
  Phone phone(root + "/editor");
  phone.Write("mine", 1);
  phone.sync->Init(true);
  Connect(phone);
  EXPECT_EQ(static_cast<IGameDB&>(phone.gameDB).LoadConfig<CategoryConfig>().back()->name, "new");
  // The answer offers 77, but in this mode only the configuration is taken over, and the stamp for
  // states isn't stored either.
  EXPECT_EQ(phone.Gold(), 3);
  EXPECT_EQ(phone.gameDB.LoadSyncInfo("lastStateUpdate"), "");
  const int before = requests;
  Upload(phone);
  EXPECT_LE(requests, before + 2) << "nothing of hers goes up: it only logs in and fetches";
  EXPECT_EQ(phone.gameDB.GetOutdatedData().listStateData.count("request_state"), 1u);
  TakeLog();
}

TEST_F(ModelSyncTest, AnAnswerIsTakenWholeOrAskedForAgain) {
  HttpRequest::SetServer([](const HttpRequest&) {
    // A maxProgress that is no number spoils the whole answer. If the stamp were stored without
    // the rows, the next fetch would ask only for later ones and "theirs" would be lost to this
    // phone.
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, R"({"playerId":7,"token":"t","maxProgress":"far",
      "lastSharedStateUpdate":"2026","listStateData":{"request_state":[{"id":"theirs","pages":2}]}})"};
  });
  Phone phone(root + "/half");
  Connect(phone);
  EXPECT_EQ(phone.sync->State(), State::DisconnectedOnHold);
  EXPECT_TRUE(phone.Letters().empty());
  EXPECT_EQ(phone.gameDB.LoadSyncInfo("lastSharedStateUpdate"), "");
  TakeLog();
}

TEST_F(ModelSyncTest, WithoutAServerNobodyIsAsked) {
  connection.Set("syncType", "off");
  Phone phone(root + "/alone");
  Connect(phone);
  phone.sync->SwitchUserAndRestartFlow("0");
  phone.sync->ResumeConnectionAfterHold();
  Step(60);
  EXPECT_EQ(requests, 0);

  connection.Set("syncType", "Continuous");
  Engine::Device::Facts().isDebugBuild = true;
  WexoSettingsData::Instance().isConnectionEnabled = false;
  Connect(phone);
  EXPECT_EQ(requests, 0) << "who makes the game may switch it off";
  // Both switches are shared by the whole process and would reach into the tests that follow.
  WexoSettingsData::Instance().isConnectionEnabled = true;
  Engine::Device::Facts().isDebugBuild = false;
}

TEST_F(ModelSyncTest, AnAccountBringsHerToHerSecondPhone) {
  // The space and the ampersand have to be escaped if the id travels in an address or a form;
  // unescaped, the ampersand would cut it off.
  const SocialConnectData account{.network = SocialNetwork::PlayServices, .userId = "anna & co"};
  std::string player;
  for (const std::string owner : {"first", "second"}) {
    Phone phone(root + "/" + owner);
    Connect(phone);
    if (owner == "first") phone.Write("a letter", 3);
    Upload(phone);
    int linked = 0;
    phone.context.Get<SocialSyncCompletedSignal>()->AddListener(nullptr, [&] { ++linked; });
    phone.context.Get<SocialSync>()->ConnectToNetwork(account);
    Step(300);
    if (owner == "first") player = QVPreferences::GetValue("playerId", "0");
    EXPECT_EQ(QVPreferences::GetValue("playerId", "0"), player) << owner;
    EXPECT_EQ(phone.Letters(), (std::map<std::string, int>{{"a letter", 3}})) << owner;
    // The comparison gives 1 or 0: the signal comes exactly once on the phone that links the
    // account, and not on the one that is moved over to her player.
    EXPECT_EQ(linked, owner == "first") << "the other one is hers from now on";
  }
}

TEST_F(ModelSyncTest, AThousandRowsGoUpAtOnce) {
  {
    Phone phone(root + "/busy");
    Connect(phone);
    // Groups the thousand writes into one change, and a single request has to carry them all.
    phone.gameDB.ChangeTogether([&] {
      for (int i = 0; i < 1000; ++i) phone.Write("letter " + std::to_string(i), i);
    });
    requests = 0;
    Upload(phone);
    EXPECT_EQ(requests, 1);
  }
  EXPECT_NE(server.Row("1", "request_state", "letter 999"), "");
  Phone second(root + "/second");
  // Set before connecting; otherwise the phone would log in as a new player and find no letters.
  QVPreferences::SetValue("playerId", "1");
  Connect(second);
  EXPECT_EQ(second.Letters().size(), 1000u);
}

}  // namespace Quarvel
