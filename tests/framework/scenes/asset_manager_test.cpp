/*
 * Tests how assets are found: the manager fetches a catalogue, looks up which bundle holds the
 * asset, fetches that bundle and reads the asset from it, and turns to local content when this
 * fails. A temporary folder, mounted as content, holds the manager's template and the shipped
 * files. The servers are either real ones on local ports or a handler put in the place of the
 * network. The last test does without all this and uses the plain manager, which knows only
 * shipped content.
 */
#include "framework/scenes/asset_manager.h"

#include "engine/draw/sprite.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/net/encoding.h"
#include "engine/net/http_request.h"
#include "framework/kernel/service_resolver.h"
#include "framework/kernel/services/engine_asset_manager.h"
#include "framework/kernel/tasks/task_factory.h"
#include "tests/engine/content/pack.h"
#include "tests/engine/net/test_server.h"
#include "tests/framework/kernel/kernel_fixture.h"

namespace Quarvel::AssetManagement {
namespace {

using Engine::Bundle;
using Engine::Files;
using Engine::HttpRequest;
using Engine::TextFile;
using testing::HasSubstr;

/// A catalogue with one note in each bundle.
class AssetManagerTest : public KernelFixture {
 protected:
  // With Warning as the lowest level, plain information stays out of the log, so a test can ask
  // for Lines() to be empty.
  AssetManagerTest() {
    lowest = CoreLogger::Warning;
    Files::MakeFolder(folder);
    Engine::ContentFiles::Mount(folder);
  }
  // The world belongs to the base class and outlives this destructor, so the managers are
  // destroyed by hand, with a step for it to take effect, before the bundle cache is cleared and
  // the folder they read from disappears.
  ~AssetManagerTest() override {
    HttpRequest::SetServer(nullptr);
    for (auto* manager : world.FindAll<AssetManager>()) world.Destroy(manager->GetObject());
    Step();
    Engine::BundleLoad::ClearCache();
    Engine::ContentFiles::Unmount(folder);
    Files::Delete(folder);
  }

  // The text names its bundle, so a test that reads "from a" knows that bundle a was opened.
  static std::string Archive(const std::string& name) { return Pack("data/" + name + "/note.txt", "from " + name); }
  // Leads from the asset "notes/a" to the bundle "a" and, within it, to "note". Doubled braces are
  // how fmt writes a single one.
  static std::string Entry(const std::string& name, const std::string& sha256 = "") {
    return fmt::format(R"({{"path": "{0}", "sha256": "{1}", "asset_set": [{{"path": "notes/{0}", "name": "note"}}]}})",
                       name, sha256);
  }
  static std::string Catalog(const std::string& entries) { return R"([{"assetbundle_set": [)" + entries + "]}]"; }

  /// As content would set it up.
  AssetManager& Make(int catalogPort, int bundlePort) {
    // The template must be on disk before Load() looks for "manager" below. Catalogue and bundles
    // get an address each, so a test can serve them from different ports.
    Files::Write(folder + "/templates/manager.json",
                 fmt::format(R"({{"AssetManager": {{"assetServerAddress": {{"ip": "127.0.0.1", "port": {}}},
                                                   "bundleServerAddress": {{"ip": "127.0.0.1", "port": {}}}}}}})",
                             catalogPort, bundlePort));
    auto& manager = *world.Instantiate(*Engine::Resources::Load<Engine::Object>("manager")).Get<AssetManager>();
    ServiceResolver services(manager.GetObject().Add<TaskFactory>());
    // The start-up routine is only begun here, not waited for, so the caller may get a manager
    // that has no catalogue yet.
    manager.StartRoutine(manager.InitService(services));
    return manager;
  }
  // Steps the world until the loading ends, for 200 frames at most, and gives "none" if no asset
  // came. An asset of another type makes the cast throw, so it can't pass for a missing one.
  std::string Note(AssetManager& manager, const std::string& name) {
    std::shared_ptr<Engine::Thing> note;
    auto loading = manager.StartRoutine(manager.LoadResource(Engine::ClassOf<TextFile>(), "notes/" + name, note));
    for (int i = 0; i < 200 && loading; ++i) Step();
    return note ? dynamic_cast<TextFile&>(*note).text : "none";
  }

  const std::string folder = Engine::Folders::Temporary() + "/assets";
};

TEST_F(AssetManagerTest, TakesWhatTheCatalogueKnowsFromTheServersBundles) {
  TestServer catalogs("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + Catalog(Entry("attic_of_an_old_house")));
  TestServer bundles("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + Archive("attic_of_an_old_house"));
  Files::Write(folder + "/notes/shipped.txt", "shipped");
  auto& manager = Make(catalogs.port, bundles.port);
  // The catalogue is still on its way, yet the next line gets its note: loading waits for the
  // catalogue instead of failing without it.
  EXPECT_FALSE(manager.CatalogReady());
  EXPECT_EQ(Note(manager, "attic_of_an_old_house"), "from attic_of_an_old_house");
  EXPECT_THAT(catalogs.Heard(), testing::StartsWith("GET /api/assetcatalogs "));
  EXPECT_THAT(bundles.Heard(), testing::StartsWith("GET /attic_of_an_old_house.engine3d "));
  EXPECT_TRUE(manager.GetResource<TextFile>("notes/attic_of_an_old_house"));
  EXPECT_THAT(Lines(), testing::IsEmpty());

  // The catalogue doesn't list this one, so it comes from the mounted folder, at the price of one
  // warning.
  EXPECT_EQ(Note(manager, "shipped"), "shipped");
  EXPECT_THAT(Lines(), testing::ElementsAre("unable to find asset bundle for asset notes/shipped"));
}

TEST_F(AssetManagerTest, KeepsTheBundlesThatAreAskedForMost) {
  const std::vector<std::string> names{"a", "b", "c", "d", "e"};
  std::string entries;
  for (auto& name : names) entries += (entries.empty() ? "" : ",") + Entry(name);
  int fetched = 0;
  HttpRequest::SetServer([&](const HttpRequest& request) {
    if (request.address.ends_with("assetcatalogs")) return Engine::HttpAnswer{"", {}, Catalog(entries)};
    ++fetched;
    // Takes the first letter after the last slash, so "/c.engine3d" is answered with the archive
    // of c. This works only while the bundle names are single letters.
    return Engine::HttpAnswer{"", {}, Archive(std::string(1, request.address[request.address.rfind('/') + 1]))};
  });
  auto& manager = Make(1, 2);
  // Caching ahead fetches a and b; the unknown name is in no bundle, so it costs no fetch and
  // doesn't keep the routine from ending.
  auto caching = manager.StartRoutine(manager.GetResourceCacher({"notes/a", "notes/b", "notes/unknown"}).Run());
  while (caching) Step();
  EXPECT_EQ(fetched, 2);
  for (auto& name : {"a", "b", "c", "d"}) EXPECT_EQ(Note(manager, name), std::string("from ") + name);
  // Together with the round above, a and d have been read three times, c twice and b once. None of
  // this fetches anything beyond the four bundles already there. When e then comes in as the
  // fifth, b makes way and "acde" stays open.
  for (auto& name : {"a", "a", "c", "d", "d"}) Note(manager, name);
  EXPECT_EQ(fetched, 4);
  Step(60);
  Note(manager, "e");
  std::string open;
  for (auto& name : names)
    if (manager.GetBundle(name, 0)) open += name;
  EXPECT_EQ(open, "acde");
}

TEST_F(AssetManagerTest, RefusesWhatIsNotAsAnnounced) {
  const std::string good = Engine::Sha256(Archive("good")), other = Engine::Sha256("other");
  // The well-known digest of "abc" pins the hash function itself down; the announced sums are made
  // with the same function, so a mistake in it might otherwise go unnoticed.
  EXPECT_EQ(Engine::Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  HttpRequest::SetServer([&](const HttpRequest& request) {
    // All three names are served the same archive. It fits the sum announced for good, doesn't fit
    // the one for bad, and "../bad" is turned down for its name, which would lead out of the
    // folder.
    const std::string all = Entry("good", good) + "," + Entry("bad", other) + "," + Entry("../bad");
    return Engine::HttpAnswer{"", {}, request.address.ends_with("assetcatalogs") ? Catalog(all) : Archive("good")};
  });
  auto& manager = Make(1, 2);
  EXPECT_EQ(Note(manager, "good"), "from good");
  EXPECT_THAT(Lines(), testing::IsEmpty());
  EXPECT_EQ(Note(manager, "bad"), "none");
  EXPECT_THAT(Lines(),
              testing::ElementsAre(HasSubstr("it is not what was announced"), HasSubstr("will try to load locally")));
  EXPECT_EQ(Note(manager, "../bad"), "none");
  EXPECT_THAT(Lines(), testing::ElementsAre(HasSubstr("that is no name"), HasSubstr("will try to load locally")));
}

TEST_F(AssetManagerTest, WithoutAServerAllComesFromTheShippedContent) {
  EngineAssetManager plain;
  // One lies in the framework's folders, one doesn't.
  EXPECT_TRUE(plain.GetResource<Engine::Object>("ModalsCanvas", true));
  EXPECT_TRUE(plain.GetResource<Engine::Object>("loading/Bar", true));
  EXPECT_THAT(Lines(), testing::IsEmpty());

  LoadedResources loaded;
  // No step follows, so the routine has to finish within Start() for the results to be there in
  // the next lines.
  world.routines.Start(nullptr, plain.LoadResources({"loading/Bar", "logo", "nowhere"}, loaded));
  EXPECT_TRUE(std::dynamic_pointer_cast<Engine::Object>(loaded["loading/Bar"]));
  EXPECT_TRUE(std::dynamic_pointer_cast<Engine::Sprite>(loaded["logo"]));
  EXPECT_FALSE(loaded["nowhere"]);
  EXPECT_THAT(Lines(), testing::ElementsAre("resource nowhere not found in framework paths!"));
}

}  // namespace
}  // namespace Quarvel::AssetManagement
