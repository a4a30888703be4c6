/*
 * Builds a context with the network services, models and signals, and puts a scripted server
 * behind HTTP requests. A test fills answers, lets the game run with Step, then reads sent to see
 * what was asked for. The social providers are small doubles whose state a test sets by hand. The
 * destructor takes back what was changed outside the fixture.
 */
#pragma once

#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/events/application_signals.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/null_social_provider.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"
#include "framework/net/timed_events/event_config_model.h"
#include "framework/net/timed_events/event_system_service.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

/// Whatever ties the player to others, and a server that says what a test wants it to say.
class NetFixture : public ModelFixture {
 protected:
  NetFixture() {
    Engine::Context::FillComponentsOf(world);
    Engine::ContentFiles::Mount(TESTS_FOLDER "/framework/net/content", "", true);
    // Set before the services are bound, so none of them can ask before there is an answer.
    Engine::HttpRequest::SetServer([this](const auto& request) { return Answer(request); });
    context.BindShared<
        SocialProgressUpdatedSignal, RankUpSignal, FirstWinInLevelSignal, TopScoreSignal, GamePausedSignal,
        GameQuitSignal, ModelSyncStartSignal, ModelSyncCompletedSignal, ConnectionDisconnectedSignal,
        NetworkConnectionChangedSignal, RelationshipsUpdateSignal, RelationshipsScoresUpdateSignal,
        RequestReceivedSignal, SocialImageReadySignal, SocialSyncStartedSignal, SocialSyncCompletedSignal,
        SocialNetworkServerVerificationCompleteSignal, EventEndedSignal, EventConcludedSignal, PlayerLeavesSignal>();
    context.BindShared<GeneralParameterConfigModel, RankConfigModel, ProgressStateModel, RelationshipStateModel,
                       RelationshipScoreStateModel, RequestStateModel, SocialStateModel, EventConfigModel,
                       EventStateModel>();
    context.BindShared<RoutineRunner, PlayerInfoService, NetworkCheck, ServerTime, ServerMerge, RemoteImageService,
                       RequestsManager, SocialSync, EventSystemService>();
    context.Bind<ConnectionHandler>().To<ConnectionHandler>();
    // One singleton under both types, so whoever asks for the interface shares the instance with
    // whoever asks for the class.
    context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton();
    context.Bind<IGeneralDialogService>().To<NullGeneralDialogService>().ToSingleton();
    // The context gets plain pointers; the fixture's fields own both objects and are initialised
    // before this body runs.
    context.Bind<ISocialService>().ToValue(gameService.get());
    context.Bind<ISocialNetworkService>().ToValue(network.get());
  }
  // Answer works on this fixture, so the engine must let go of it before the fixture ends.
  // Preferences would otherwise carry a playerId into the next test.
  ~NetFixture() override {
    QVPreferences::DeleteAll();
    Engine::HttpRequest::SetServer(nullptr);
    Engine::ContentFiles::Unmount(TESTS_FOLDER "/framework/net/content");
  }

  /// A part of the scene with the components of this room.
  Engine::Object& Show(const std::string& part) {
    // The part must exist in Friends, as the result of Find is dereferenced.
    return world.Instantiate(*Engine::Resources::Load<Engine::Object>("Friends")->Find(part));
  }
  /// Until it is known that there is internet.
  void GoOnline() {
    // Fetching the check creates it; the steps then give its ping time to come back.
    context.Get<NetworkCheck>();
    Step(10);
  }
  void AddRow(const std::string& table, const std::string& id, const std::string& json) {
    // Stored first, so that whoever reloads the table on the signal finds the row.
    db.SaveSharedState(table, id, json);
    context.Get<SyncSharedStateSignal>()->Dispatch({table});
  }

  struct GameService : NullSocialProvider {
    bool IsAuthenticated() const override { return isSignedIn; }
    bool isSignedIn = true;
  };
  struct Network : NullSocialNetworkProvider {
    // Counts the call but signs nobody in; a test sets account for that.
    void Login() override { ++logins; }
    void InviteFriends() override { ++invitations; }
    bool IsLoggedIn() const override { return !account.empty(); }
    std::string UserId() const override { return account; }
    std::string account;
    int logins = 0, invitations = 0;
  };
  const std::shared_ptr<GameService> gameService = std::make_shared<GameService>();
  const std::shared_ptr<Network> network = std::make_shared<Network>();

  /// By a part of the address; "{}" for everything else. One that is empty never arrives.
  std::map<std::string, std::string> answers;
  // What was asked, in order, as in POST teams/7/score?score=5. Pings and file addresses aren't
  // listed.
  std::vector<std::string> sent;

 private:
  std::optional<Engine::HttpAnswer> Answer(const Engine::HttpRequest& request) {
    if (request.address.starts_with("file://")) return {};
    if (request.address.starts_with(NetworkCheck::NetworkCheckUrl())) return Engine::HttpAnswer{"", {}, "pong"};
    // A request with a body counts as POST. Nine is the length of .example/, so the text begins
    // after the host.
    sent.push_back((request.body ? "POST " : "GET ") + request.address.substr(request.address.find(".example/") + 9));
    // Keys are tried in alphabetical order and the first one found in the address wins, not the
    // longest: with teams and teams/7/score, teams answers both.
    const auto found = std::ranges::find_if(
        answers, [&](const auto& one) { return request.address.find(one.first) != std::string::npos; });
    const std::string text = found == answers.end() ? "{}" : found->second;
    if (text.empty()) return Engine::HttpAnswer{"timed out", {}, ""};
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, text};
  }
};

}  // namespace Quarvel
