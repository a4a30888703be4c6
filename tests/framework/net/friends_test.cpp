/*
 * Covers what the player shares with friends: who is next to beat, requests and gifts, the login
 * button, the message counter, and the friends' pictures on the map. Most tests write rows into
 * the shared state, let a signal or the fixture pass the change on, and then look at the model or
 * the view. Pictures come through prepared server answers. The last test follows a photo through
 * the cache on disk, counting how often the network is asked.
 */
#include "engine/draw/picture_file.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text.h"
#include "framework/net/social/request_views.h"
#include "framework/net/social/social_map_view.h"

#include "tests/framework/net/net_fixture.h"

namespace Quarvel {

class FriendsTest : public NetFixture {
 protected:
  // Writes to the database alone; the model learns of it when the sync signal names the table.
  void Add(const std::string& id, int score) {
    db.SaveSharedState("relationship_state", id,
                       fmt::format(R"({{"id":"{}","image":null,"progress":{{"topScore":{}}}}})", id, score));
  }
};

TEST_F(FriendsTest, TheNextToBeatIsJustAhead) {
  auto friends = context.Get<RelationshipStateModel>();
  EXPECT_EQ(friends->GetNextFriendByScore(), nullptr);
  int told = 0;
  context.Get<RelationshipsUpdateSignal>()->AddListener(nullptr, [&] { ++told; });
  context.Get<ProgressStateModel>()->ReportScore(50, false);
  const auto reload = [&] { context.Get<SyncSharedStateSignal>()->Dispatch({"relationship_state"}); };

  Add("a", 40);
  Add("b", 30);
  reload();
  EXPECT_EQ(friends->GetNextFriendByScore()->id, "a") << "all are behind her";
  Add("c", 50);
  Add("d", 50);
  Add("e", 70);
  reload();
  // Equal scores count as ahead, so with her own 50 the nearest are "c" and "d", not "e" with 70.
  // Of the two that are level, the later one is expected.
  EXPECT_EQ(friends->GetNextFriendByScore()->id, "d");
  EXPECT_EQ(friends->GetFriendTopScore("e"), 70);
  EXPECT_EQ(friends->GetFriendName("stranger"), "");
  // Once for each reload, however many friends it brought.
  EXPECT_EQ(told, 2);
}

TEST_F(FriendsTest, NobodyIsAskedTwice) {
  auto& requests = *context.Get<RequestsManager>();
  auto model = context.Get<RequestStateModel>();
  const std::vector<std::string> friends{"a", "b"};
  EXPECT_EQ(requests.SendRequest(friends, RequestType::gift), 2);
  EXPECT_EQ(requests.SendRequest(friends, RequestType::gift), 0);
  EXPECT_EQ(requests.SendRequest(friends, RequestType::askFor), 2) << "that is something else";
  const auto first = model->GetAllSharedState().front();
  EXPECT_EQ(model->NewRequestsCount(), 0) << "these are hers";
  EXPECT_TRUE(requests.UpdateRequestStatus(first->id, RequestStatus::Claimed));
  // Claiming closed one request, so of the two friends just its receiver can be asked again.
  EXPECT_EQ(requests.SendRequest(friends, first->type), 1) << "she has taken it";

  std::vector<std::string> crowd;
  for (int i = 0; i < 200; ++i) crowd.push_back("friend " + std::to_string(i));
  requests.SendRequest(crowd, RequestType::invite);
  // 2 gifts, 2 of the other kind, 1 repeated and 200 invitations make 205. Two requests with the
  // same id would share a row and the count would fall short.
  EXPECT_EQ(model->GetAllSharedState().size(), 205u) << "each with an id of its own";

  // A second connection to the same file removes the table, so that the next save fails.
  SQLite::Database(live, SQLite::OPEN_READWRITE).exec("DROP TABLE request_state");
  EXPECT_EQ(requests.SendRequest({"c"}, RequestType::gift), 0) << "it can't be kept, so it isn't sent";
  TakeLog();
}

TEST_F(FriendsTest, WhatSheTookUpCameFromOthers) {
  // The player is "0" here. The first request came to her and the second went out from her, so
  // just the sender of the first is named.
  AddRow("request_state", "1", R"({"id":"1","sender":"a","receiver":"0","type":1,"status":1})");
  AddRow("request_state", "2", R"({"id":"2","sender":"0","receiver":"b","type":1,"status":1})");
  EXPECT_TRUE(context.Get<RequestsManager>()->HasOpenRequest("b", RequestType::gift));
  EXPECT_EQ(context.Get<RequestsManager>()->RequestClaimMessages(), std::vector<std::string>{"a"});
}

TEST_F(FriendsTest, AnOldRequestExpiresWhateverPhoneWroteIt) {
  auto model = context.Get<RequestStateModel>();
  const auto hoursAgo = [](double hours) { return Engine::DateTime::Now() - Engine::TimeSpan::Hours(hours); };
  struct Row {
    std::string created;
    bool isExpired;
  };
  // 71 and 73 hours lie close on both sides of the limit, so a stamp read in the wrong time zone
  // would soon give a wrong answer. The last row has a form without leading zeros and with PM.
  const Row rows[] = {{hoursAgo(71).ToUtc().ToIso(), false},
                      {hoursAgo(73).ToUtc().ToIso(), true},
                      {hoursAgo(71).ToText("MM/dd/yyyy HH:mm:ss"), false},
                      {hoursAgo(73).ToText("MM/dd/yyyy HH:mm:ss"), true},
                      {"5/1/2019 10:00:00 PM", true}};
  for (const auto& row : rows) {
    AddRow("request_state", row.created, fmt::format(R"({{"id":"{0}","createDate":"{0}"}})", row.created));
    EXPECT_EQ(model->HasRequestExpired(row.created), row.isExpired) << row.created;
  }
}

TEST_F(FriendsTest, TheLoginButtonGoesOnceSheIsKnown) {
  auto& login = Show("Login");
  login.Get<Engine::Button>()->Click();
  EXPECT_EQ(network->logins, 1);
  EXPECT_TRUE(SocialStateModel::WaitingForSocialLogin());
  network->account = "anna";
  context.Get<SocialSyncCompletedSignal>()->Dispatch();
  // Being logged in to the network isn't enough: the button stays until the model holds her
  // network id and the signal comes again.
  EXPECT_TRUE(login.IsActive()) << "the server doesn't know of it";
  context.Get<SocialStateModel>()->SetNetworkUserId(SocialNetwork::Facebook, "anna");
  context.Get<SocialSyncCompletedSignal>()->Dispatch();
  EXPECT_FALSE(login.IsActive());
  Show("Invite").Get<Engine::Button>()->Click();
  EXPECT_EQ(network->invitations, 1);
}

TEST_F(FriendsTest, AGiftCanBeGivenAgainOnceItWasTaken) {
  GoOnline();
  // The return type is written out because a plain auto would copy the object. Each call shows a
  // new one, so a disabled button comes from the stored request and not from the earlier click.
  const auto show = [&]() -> Engine::Object& {
    auto& object = Show("Give");
    // Set before the step, in which the view can act on it.
    object.Get<SendRequestView>()->friendID = {"a"};
    Step();
    return object;
  };
  auto& button = *show().Get<Engine::Button>();
  button.Click();
  EXPECT_FALSE(button.IsInteractable());
  EXPECT_FALSE(show().Get<Engine::Button>()->IsInteractable()) << "she still waits for the answer";
  auto model = context.Get<RequestStateModel>();
  // Has to stop the test when it fails, as front() on an empty list is undefined.
  ASSERT_EQ(model->GetAllSharedState().size(), 1u);
  model->UpdateAppRequestStatus(model->GetAllSharedState().front()->id, RequestStatus::Claimed);
  EXPECT_TRUE(show().Get<Engine::Button>()->IsInteractable());
  gameService->isSignedIn = false;
  EXPECT_FALSE(show().IsActive());
}

TEST_F(FriendsTest, MessagesAreCountedAsTheyCome) {
  auto& messages = Show("Messages");
  EXPECT_TRUE(messages.Find("None")->IsActive());
  EXPECT_FALSE(messages.Find("Some")->IsActive());
  SaveConfig("event_config", "e", R"({"id":"e","startTime":"01/01/2020 10:00:00","endTime":"01/02/2020 10:00:00"})");
  context.Get<SyncConfigsSignal>()->Dispatch({"event_config"});
  // The event ended long ago and she took part, which makes one message; the request to "0" makes
  // the second.
  AddRow("event_state", "e", R"({"id":"e"})");
  AddRow("request_state", "1", R"({"id":"1","sender":"a","receiver":"0","data":null})");
  EXPECT_FALSE(messages.Find("None")->IsActive());
  EXPECT_EQ(messages.Find("Some/Count")->Get<Engine::Text>()->words, "2");
}

// Stands for the game's map and notes the width of the picture shown at each level, which tells
// whose it is.
class LevelMap : public Engine::Component, public IMapImagesDisplayer {
 public:
  void DisplayImageForLevel(int level, const std::shared_ptr<Engine::Texture>& image) override {
    shown[level] = image->Width();
  }
  std::map<int, int> shown;

  BOOST_DESCRIBE_CLASS(LevelMap, (Engine::Component, IMapImagesDisplayer), (), (), ())
};
LUMO_CLASS(LevelMap);

TEST_F(FriendsTest, EverybodyStandsWhereSheHasGotTo) {
  const auto picture = [](int width) { return Engine::PictureFile::WritePng(Engine::Texture(width, 1)); };
  answers = {{"anna", picture(1)}, {"bert", picture(2)}, {"carl", picture(3)}, {"lost", "<html>"}};
  const auto add = [&](const char* name, int level) {
    constexpr auto row = R"({{"id":"{0}","image":{{"value":"https://p.example/{0}"}},"progress":{{"maxLevel":{1}}}}})";
    AddRow("relationship_state", name, fmt::format(row, name, level));
  };
  add("bert", 7);
  add("lost", 8);
  add("newcomer", 0);
  // A real picture of width 4 on this phone: if its address were followed, level 6 would show a 4.
  const std::string own = root + "/own.png";
  Engine::Files::Write(own, picture(4));
  AddRow("relationship_state", "thief",
         fmt::format(R"({{"id":"thief","image":{{"value":"file://{}"}},"progress":{{"maxLevel":6}}}})", own));
  context.Get<SocialStateModel>()->SetProfileImage({"", AssetType::Image, "https://p.example/anna"});
  context.Get<ISyncService>()->ReportMaxProgress(5);
  auto& object = world.Create("Map");
  auto& map = object.Add<LevelMap>();
  // The view isn't handed the map; it has to find the displayer on its own object.
  object.Add<SocialMapView>();
  Step(10);
  // She stands at 5 with her own picture and "bert" at 7. Level 8 is missing because its answer is
  // no picture, and the newcomer at 0 isn't placed.
  EXPECT_EQ(map.shown, (std::map<int, int>{{5, 1}, {7, 2}})) << "nobody shows a file of this phone";
  add("carl", 9);
  Step(10);
  // A missing entry would be created as 0 here, so the comparison still fails as it should.
  EXPECT_EQ(map.shown[9], 3);
}

TEST_F(FriendsTest, OnlyAPhotoThatIsFoundAndCanBeShownIsKept) {
  const auto photo = Engine::PictureFile::WritePng(Engine::Texture(20, 20));
  int asked = 0;
  std::string status, body;
  Engine::HttpRequest::SetServer([&](const Engine::HttpRequest& request) -> std::optional<Engine::HttpAnswer> {
    // No answer from here lets a file address take its usual way, so photos in the cache are read
    // from disk and not counted.
    if (request.address.starts_with("file://")) return {};
    ++asked;
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 " + status}}, body};
  });
  const auto shows = [&] {
    const auto request = context.Get<RemoteImageService>()->GetCachedRequest("https://p.example/anna");
    Step(5);
    return RemoteImageService::PictureOf(*request) != nullptr;
  };
  const std::string half = photo.substr(0, photo.size() / 2);
  // First a good photo with a 404, then half a photo with a 200, then a whole one. Neither of the
  // first two may be kept, so all three rounds reach the network, and the fourth call is served
  // from the cache.
  for (const auto& answer : {std::pair("404 Not Found", photo), {"200 OK", half}, {"200 OK", photo}}) {
    std::tie(status, body) = answer;
    shows();
  }
  EXPECT_EQ(asked, 3);
  EXPECT_TRUE(shows());
  EXPECT_EQ(asked, 3);
  // Every file in the cache is cut in half, since the name under which the photo is kept isn't
  // known here.
  for (const auto& file : Engine::Files::List(Engine::Folders::Cache()))
    Engine::Files::Write(Engine::Folders::Cache() + "/" + file, half);
  // The call that finds the damaged file still fails; the one after it goes to the network, which
  // makes 4.
  EXPECT_FALSE(shows());
  EXPECT_TRUE(shows()) << "a damaged one is fetched anew";
  EXPECT_EQ(asked, 4);
  // Also replaces the handler that refers to this test's local variables.
  Engine::HttpRequest::SetServer([](auto&) { return Engine::HttpAnswer{"timed out", {}, ""}; });
  // Another address, because the first photo would come from the cache.
  context.Get<RemoteImageService>()->GetCachedRequest("https://p.example/bea");
  Step(5);
  EXPECT_EQ(log.All().back(), "RemoteImageService: RemoteImageService - REQUEST ERROR timed out");
  TakeLog();
}

}  // namespace Quarvel
