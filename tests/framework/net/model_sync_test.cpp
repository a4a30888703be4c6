#include "engine/base/random.h"
#include "engine/inject/context.h"
#include "framework/config/configuration.h"
#include "framework/events/application_signals.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/util/qv_preferences.h"
#include "tests/framework/data/database/game_db_fixture.h"
#include "tests/server/game_server.h"

namespace Quarvel {

using Engine::HttpRequest;
using Fault = GameServer::Fault;
using State = ModelSyncService::SyncLoopState;

/// The game as it runs on one phone: its folder stays, the rest ends with the game.
class Phone {
 public:
  explicit Phone(const std::string& folder) {
    Engine::Folders::SetData(folder);
    gameDB.InitDB();
    context.Bind<IGameDB>().ToValue(&gameDB);
    context.Bind<IGeneralDialogService>().To<NullGeneralDialogService>().ToSingleton();
    context.BindShared<SyncConfigsSignal, SyncStatesSignal, SyncSharedStateSignal, ModelSyncStartSignal,
                       ModelSyncCompletedSignal, ConnectionDisconnectedSignal, GamePausedSignal, GameQuitSignal,
                       ServerTime, ServerMerge, ConnectionHandler, SocialImageReadySignal, SocialStateModel,
                       RelationshipScoreStateModel, GeneralParameterConfigModel, SocialSyncStartedSignal,
                       SocialSyncCompletedSignal, SocialNetworkServerVerificationCompleteSignal,
                       RelationshipsScoresUpdateSignal, SocialSync>();
    context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton();
    sync = context.Get<ModelSyncService>().Share();
  }

  /// A letter that nobody else writes.
  void Write(const std::string& letter, int pages) {
    LetterState state;
    state.id = letter;
    state.pages = pages;
    gameDB.UpdateSharedState(state);
  }
  std::map<std::string, int> Letters() {
    std::map<std::string, int> pages;
    for (const auto& letter : gameDB.LoadSharedState<LetterState>()) pages[letter->id] = letter->pages;
    return pages;
  }
  int Gold() { return gameDB.LoadState<PurseState>()->gold; }

  GameDB gameDB;
  Engine::Context context;
  std::shared_ptr<ModelSyncService> sync;
};

class ModelSyncTest : public GameDbFixture {
 protected:
  ModelSyncTest() {
    HttpRequest::SetServer([this](const HttpRequest& request) -> std::optional<Engine::HttpAnswer> {
      ++requests;
      if (request.address.starts_with(NetworkCheck::NetworkCheckUrl())) return Engine::HttpAnswer{"", {}, "pong"};
      return server.Serve(request);
    });
    connection.Set("syncType", "OnDemand");
  }
  ~ModelSyncTest() override {
    connection.Set("syncType", "Off");
    HttpRequest::HoldAnswers(false);
    HttpRequest::SetServer(nullptr);
  }

  /// Until the phone is connected, or has given up.
  void Connect(Phone& phone) {
    auto start = phone.sync->TryConnectToServer();
    for (int frame = 0; frame < 600 && !start.IsResolved(); ++frame) Step();
    EXPECT_TRUE(start.IsResolved()) << "the game waits for ever";
  }
  void Upload(Phone& phone) {
    phone.sync->SyncData();
    Step(240);
  }

  GameServer server;
  int requests = 0;
  // The same document that everybody reads.
  Data::DataObject connection{Configuration::Get("connection")};
};

TEST_F(ModelSyncTest, AMonthWithTwoPhonesAndABadConnection) {
  Engine::Random chance(7);
  std::map<std::string, int> written, ofSomebodyElse;
  std::string player;
  for (int day = 0; day < 30; ++day) {
    for (const std::string owner : {"hers", "her second", "somebody else's"}) {
      Phone phone(root + "/" + owner);
      // Her second phone knows her by an account; here it is told.
      if (owner == "her second" && day == 0) {
        QVPreferences::SetValue("playerId", player);
        QVPreferences::Save();
      }
      server.OnTheWay = [&](const auto&) {
        constexpr Fault faults[] = {Fault::Lost, Fault::AnswerLost, Fault::Half, Fault::Wrong, Fault::Down};
        return day > 0 && chance.Real() < 0.4f ? faults[chance.Int(0, 5)] : Fault::None;
      };
      Connect(phone);
      if (owner == "hers") player = QVPreferences::GetValue("playerId", "0");
      // Something new, and something of yesterday's changed.
      auto& all = owner == "somebody else's" ? ofSomebodyElse : written;
      for (const int age : {0, 1}) {
        const std::string letter = owner + " " + std::to_string(day - age);
        all[letter] = 10 * day + age;
        phone.Write(letter, 10 * day + age);
      }
      Upload(phone);
      TakeLog();
    }
  }
  server.OnTheWay = nullptr;
  // The first round brings up what was left, the second brings it down.
  for (int round = 0; round < 2; ++round) {
    for (const std::string owner : {"hers", "her second", "somebody else's"}) {
      Phone phone(root + "/" + owner);
      Connect(phone);
      EXPECT_EQ(phone.sync->State(), State::Connected);
      Upload(phone);
      if (round == 0) continue;
      EXPECT_EQ(phone.Letters(), owner == "somebody else's" ? ofSomebodyElse : written) << owner;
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
  const Row rows[] = {{"there", Fault::None, false, 0.5, FlowDisconnectReason::Undefined},
                      {"gone", Fault::Lost, false, 2, FlowDisconnectReason::CantReachServer},
                      {"down", Fault::Down, false, 2, FlowDisconnectReason::ServerInternalError},
                      {"silent", Fault::None, true, 5.2, FlowDisconnectReason::Undefined}};
  for (const auto& row : rows) {
    SCOPED_TRACE(row.server);
    Phone phone(root + "/" + row.server);
    auto reason = FlowDisconnectReason::Undefined;
    phone.context.Get<ConnectionDisconnectedSignal>()->AddListener(nullptr, [&](FlowDisconnectReason why) { reason = why; });
    server.OnTheWay = [&](const auto&) { return row.fault; };
    HttpRequest::HoldAnswers(row.isSilent);
    const double begin = world.clock.GameSeconds();
    Connect(phone);
    EXPECT_LT(world.clock.GameSeconds() - begin, row.longest);
    EXPECT_EQ(reason, row.reason);
    // What is answered late changes nothing any more.
    HttpRequest::HoldAnswers(false);
    Step(60);
    EXPECT_EQ(phone.sync->State() == State::Connected, row.fault == Fault::None && !row.isSilent);
    TakeLog();
  }
}

TEST_F(ModelSyncTest, AnotherPlayerBeginsWithHerOwnRows) {
  Phone phone(root + "/shared");
  phone.gameDB.UpdateState("currencyState", R"({"gold":500})");
  Connect(phone);
  Upload(phone);
  phone.Write("unsent", 1);
  const std::string first = QVPreferences::GetValue("playerId", "0");

  phone.sync->SwitchUserAndRestartFlow("0");
  EXPECT_EQ(phone.Gold(), PurseState().gold);
  EXPECT_TRUE(phone.Letters().empty());
  Step(240);
  EXPECT_EQ(phone.sync->State(), State::Connected);
  EXPECT_NE(QVPreferences::GetValue("playerId", "0"), first);

  phone.sync->SwitchUserAndRestartFlow(first);
  EXPECT_EQ(phone.Gold(), 500);
  Step(240);
  EXPECT_NE(server.Row(first, "request_state", "unsent"), "") << "it went up late";
  EXPECT_EQ(server.PlayerCount(), 2);
}

TEST_F(ModelSyncTest, WhoseRowsCannotBePutAwayStaysThePlayer) {
  Phone phone(root + "/full");
  Connect(phone);
  const std::string first = QVPreferences::GetValue("playerId", "0");
  Engine::Files::SetFault(Engine::Files::Fault::ActsFail);
  phone.sync->SwitchUserAndRestartFlow("77");
  Engine::Files::SetFault(Engine::Files::Fault::None);
  EXPECT_EQ(QVPreferences::GetValue("playerId", "0"), first) << "her rows would go up to somebody else";
  TakeLog();
}

TEST_F(ModelSyncTest, AnAccountBringsHerToHerSecondPhone) {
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
    EXPECT_EQ(linked, owner == "first") << "the other one is hers from now on";
  }
}

TEST_F(ModelSyncTest, AThousandRowsGoUpAtOnce) {
  {
    Phone phone(root + "/busy");
    Connect(phone);
    phone.gameDB.ChangeTogether([&] {
      for (int i = 0; i < 1000; ++i) phone.Write("letter " + std::to_string(i), i);
    });
    requests = 0;
    Upload(phone);
    EXPECT_EQ(requests, 1);
  }
  EXPECT_NE(server.Row("1", "request_state", "letter 999"), "");
  Phone second(root + "/second");
  QVPreferences::SetValue("playerId", "1");
  Connect(second);
  EXPECT_EQ(second.Letters().size(), 1000u);
}

}  // namespace Quarvel
