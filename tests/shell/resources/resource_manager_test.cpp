/*
 * Loads bundles, single assets, scenes and locations through the static ResourceManager, against
 * small bundle folders written to a temporary place. The fixture writes the files, points the
 * shipped folder at them, hands over a config and opens the "streaming" location; the tests then
 * load and unload, reading results through Note and Counts. All of that state outlives a test, so
 * the destructor has to undo it. Asynchronous requests move on only while the world is stepped,
 * which Finish does.
 */
#include "shell/resources/resource_manager.h"

#include <gmock/gmock.h>

#include "engine/content/bundle.h"
#include "engine/content/object_tree.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/net/http_request.h"
#include "shell/resources/asset_bundle_holder.h"
#include "shell/resources/group_load_request.h"
#include "shell/resources/resource_settings.h"
#include "tests/engine/net/test_server.h"
#include "tests/engine/world_fixture.h"

namespace RezeZedi::ResourceManagement {
namespace {

using Engine::Files;
using Engine::Folders;
using Engine::TextFile;

/// Two bundles, A and B, that need a third, which needs a fourth: "A" and "B" need "Base", that needs "Cloth".
class ResourceManagerTest : public WorldFixture {
 protected:
  ResourceManagerTest() {
    world.scenes.source = Engine::LoadSceneTree;
    Folders::SetShipped(Folders::Temporary() + "/shipped");
    ResourceSettings::SetPlatformDirectory(ResourceSettings::PLATFORM_DIRECTORY_GP);
    for (const char* name : {"A", "B", "Base", "Cloth"}) {
      const auto folder = ResourceSettings::RuntimeAssetBundleFullRootPath() + "/" + name + "/";
      // The text is the bundle's own name, so a note that was read tells which bundle it came
      // from.
      Files::Write(folder + "notes/" + name + ".txt", name);
      Files::Write(folder + "scenes/" + name + "Scene.json", "{}");
    }
    Files::Write(Folders::Shipped() + "/notes/Plain.txt", "shipped");
    // B also names "Unknown", which no location describes; it has to be skipped without harming B.
    Configure(Bundle("A", R"("Base")") + "," + Bundle("B", R"("Unknown", "Base")") + "," +
              Bundle("Base", R"("Cloth")") + "," + Bundle("Cloth", ""));
    ResourceManager::LoadLocation("streaming");
  }
  ~ResourceManagerTest() override {
    // Covers what any of the tests may have loaded, so names that are not loaded are passed here
    // as well. A and B go before the bundles they need.
    for (const char* name : {"A", "B", "Base", "Cloth", "Far", "Near", "Absent", "..", "Store"})
      ResourceManager::UnloadAssetBundle(name);
    ResourceManager::Init("null");
    // Has to come before the next line: Shipped() still names the temporary folder here, and
    // afterwards it would name the real one.
    Files::Delete(Folders::Shipped());
    Folders::SetShipped(shipped);
  }

  // The needed names go into the JSON as they are, so the caller quotes them; none at all becomes
  // null. Bundle("A", "\"Base\"") describes a bundle that needs ["Base"] and holds "AScene" and
  // "notes/A".
  static std::string Bundle(const std::string& name, const std::string& needed) {
    return fmt::format(R"({{"Id": "{0}", "Dependencies": {1}, "SceneDatas": [{{"SceneName": "{0}Scene"}}],
                          "ResourceDatas": [{{"Path": "notes/{0}", "Type": "Engine.TextFile"}}]}})",
                       name, needed.empty() ? "null" : "[" + needed + "]");
  }
  /// Also one on a server and one in the store.
  static void Configure(const std::string& bundles) {
    // Replaces the whole config. Only the bundles of "streaming" vary; "Far" and "Store" are in
    // each one, and "moon" has no bundles.
    EXPECT_TRUE(ResourceManager::Init(fmt::format(R"({{"LocationDatas": [
        {{"Id": "streaming", "Location": 0, "AssetBundleDatas": [{}]}},
        {{"Id": "server", "Location": 1, "AssetBundleDatas": [{}]}},
        {{"Id": "store", "Location": 2, "AssetBundleDatas": [{}]}},
        {{"Id": "moon", "Location": 3}}]}})",
                                                  bundles, Bundle("Far", ""), Bundle("Store", ""))));
  }
  // Gives "none" for a note that cannot be loaded, so that tests can compare plain text.
  static std::string Note(const std::string& name) {
    const auto file = ResourceManager::Load<TextFile>("notes/" + name);
    return file ? file->text : "none";
  }
  // Reference counts in the order A, B, Base, Cloth, with 0 for one that is not loaded.
  static std::vector<int> Counts() {
    std::vector<int> counts;
    for (const char* name : {"A", "B", "Base", "Cloth"}) {
      const auto holder = ResourceManager::GetLoadedAssetBundleHolder(name);
      counts.push_back(holder ? holder->ReferenceCount() : 0);
    }
    return counts;
  }
  // Steps until the request ends, at most 200 times, so a stuck one fails instead of hanging. A
  // request that ends in an error must reach progress 1 too. The assertion leaves only this
  // helper, not the test that called it.
  void Finish(const std::shared_ptr<LoadRequest>& request) {
    ASSERT_TRUE(request);
    EXPECT_FALSE(request->IsDone());
    for (int i = 0; i < 200 && !request->IsDone(); ++i) Step();
    EXPECT_TRUE(request->IsDone());
    EXPECT_EQ(request->Progress(), 1);
  }

  // Initialised before the constructor's body runs, so it keeps the folder from before the change.
  const std::string shipped = Folders::Shipped();
};

TEST_F(ResourceManagerTest, WhatLiesInABundleIsThereWhileThatIsLoaded) {
  EXPECT_EQ(Note("A"), "none");
  EXPECT_EQ(Note("Plain"), "shipped");
  // With no bundle open there is not even a request that could fail, just null.
  EXPECT_EQ(ResourceManager::LoadAsync(Engine::ClassOf<TextFile>(), "notes/A"), nullptr);
  EXPECT_EQ(ResourceManager::LoadScene("AScene"), nullptr);

  ASSERT_TRUE(ResourceManager::LoadAssetBundle("A"));
  EXPECT_EQ(Note("A"), "A");
  const auto later = ResourceManager::LoadAsync(Engine::ClassOf<TextFile>(), "notes/A");
  const auto missing = ResourceManager::LoadAsync(Engine::ClassOf<TextFile>(), "notes/Nobody");
  Finish(later);
  EXPECT_TRUE(later->Asset);
  // Only the other request was waited for; this one has its error by then as well.
  EXPECT_FALSE(missing->Error().empty());
  ASSERT_TRUE(ResourceManager::LoadScene("AScene"));
  Step();
  EXPECT_EQ(world.scenes.Active().name, "AScene");

  const Ref<TextFile> note = std::dynamic_pointer_cast<TextFile>(later->Asset);
  ResourceManager::UnloadAssetBundle("A");
  // The request still holds its pointer to the note, yet the Ref is empty: unloading ends the note
  // without waiting for its last owner.
  EXPECT_FALSE(note);
  EXPECT_EQ(Note("A"), "none");
  // Another class of the same name is not in the bundle.
  EXPECT_EQ(ResourceManager::Load<Engine::Object>("notes/A"), nullptr);
}

TEST_F(ResourceManagerTest, ABundleStaysForAsLongAsSomebodyNeedsIt) {
  // The deepest need comes first, B itself is left out, and so is "Unknown".
  EXPECT_THAT(ResourceManager::GetAssetBundleDependenceDatas("B"), testing::ElementsAre("Cloth", "Base"));
  for (const bool atOnce : {true, false}) {
    for (const char* name : {"A", "B"}) {
      if (atOnce) ResourceManager::LoadAssetBundle(name);
      else Finish(ResourceManager::LoadAssetBundleAsync(name));
    }
    // The counts add one for a bundle's own load and one for each loaded bundle that names it:
    // Base has 1 + A + B = 3, Cloth has 1 + Base = 2.
    EXPECT_THAT(Counts(), testing::ElementsAre(1, 1, 3, 2)) << atOnce;
    EXPECT_EQ(ResourceManager::LoadAssetBundleAsync("A"), nullptr);

    // Taking back a load twice takes nothing from the others.
    ResourceManager::UnloadAssetBundle("Base");
    ResourceManager::UnloadAssetBundle("Base");
    ResourceManager::UnloadAssetBundle("A");
    // Base lost its own load once and then A's need: 3 - 1 - 1 = 1.
    EXPECT_THAT(Counts(), testing::ElementsAre(0, 1, 1, 2));
    ResourceManager::UnloadAssetBundle("B");
    // Base goes with B and lets go of Cloth, which stays for its own load.
    EXPECT_THAT(Counts(), testing::ElementsAre(0, 0, 0, 1));
    ResourceManager::UnloadAssetBundle("Cloth");
    EXPECT_EQ(Note("Cloth"), "none");
  }
}

TEST_F(ResourceManagerTest, ALoadCanBeTakenBackOnItsWay) {
  const auto request = ResourceManager::LoadAssetBundleAsync("Cloth");
  EXPECT_EQ(ResourceManager::LoadAssetBundleAsync("Cloth"), request);
  // Loading at once does not wait for a load that is under way; it gives null.
  EXPECT_EQ(ResourceManager::LoadAssetBundle("Cloth"), nullptr);
  ResourceManager::UnloadAssetBundle("Cloth");
  // The request ends, with an error, inside the unload and without a step.
  EXPECT_TRUE(request->IsDone());
  EXPECT_FALSE(request->Error().empty());
  // Gives a late finish the chance to open the bundle after all.
  Step(5);
  EXPECT_THAT(Counts(), testing::Each(0));
  Finish(ResourceManager::LoadAssetBundleAsync("Cloth"));
}

TEST_F(ResourceManagerTest, AGroupListsWhatFailsAndGoesOn) {
  // A and B need each other, which must neither loop for ever nor keep them from opening.
  Configure(Bundle("A", R"("B")") + "," + Bundle("Absent", "") + "," + Bundle("B", R"("A")") + "," + Bundle("..", ""));
  const auto ids = ResourceManager::GetAllAssetBundleIds();
  EXPECT_THAT(ids, testing::ElementsAre("A", "Absent", "B", "..", "Far", "Store"));
  EXPECT_THAT(ResourceManager::GetAssetBundleDependenceDatas("A"), testing::ElementsAre("B"));
  const auto group = LoadRequest::Start<GroupLoadRequest>(ids, ResourceManager::LoadAssetBundleAsync);
  EXPECT_EQ(group->Progress(), 0);
  Finish(group);
  EXPECT_EQ(group->Error(), "1: error [it is no bundle, or open already].\n3: error [load finish [failed].].\n");
  EXPECT_EQ(TakeLog().size(), 1u);
  // Each of the two needs the other.
  EXPECT_EQ(Note("A") + Note("B"), "AB");
}

TEST_F(ResourceManagerTest, TheStoresPlacesNeverOpen) {
  EXPECT_TRUE(ResourceManager::GetLoadedLocationHolder("streaming"));
  EXPECT_FALSE(ResourceManager::GetLoadedLocationHolder("server"));
  EXPECT_EQ(ResourceManager::LoadLocation("store"), nullptr);
  EXPECT_EQ(ResourceManager::LoadLocationAsync("moon"), nullptr);
  const auto request = ResourceManager::LoadLocationAsync("store");
  // Counts the lines of all three calls above together.
  EXPECT_EQ(TakeLog().size(), 1u);
  Finish(request);
  EXPECT_EQ(request->Error(), "this platform NOT be supported.");
  EXPECT_EQ(ResourceManager::LoadAssetBundleAsync("Store"), nullptr);
}

TEST_F(ResourceManagerTest, AServerIsAskedOnlyWhenOneIsSet) {
  // The location may give no request, so only a real one is waited for.
  if (const auto opening = ResourceManager::LoadLocationAsync("server")) Finish(opening);
  EXPECT_EQ(ResourceManager::LoadAssetBundle("Far"), nullptr);
  const auto request = ResourceManager::LoadAssetBundleAsync("Far");
  Finish(request);
  EXPECT_FALSE(request->Error().empty());

  TestServer server("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n");
  ResourceSettings::SetServerRootUri("http://127.0.0.1:" + std::to_string(server.port));
  const auto asking = ResourceManager::LoadAssetBundleAsync("Far");
  Finish(asking);
  // The address is shared by all tests and the destructor does not reset it.
  ResourceSettings::SetServerRootUri("");
  EXPECT_THAT(server.Heard(), testing::StartsWith("GET /google/assetbundle/Far HTTP"));
  EXPECT_THAT(asking->Error(), testing::HasSubstr("404"));
}

TEST_F(ResourceManagerTest, ABrokenConfigLeavesTheShippedContent) {
  EXPECT_FALSE(ResourceManager::Init("null"));
  EXPECT_FALSE(ResourceManager::Init("{\"LocationDatas\": ["));
  // One line for both calls together.
  EXPECT_EQ(TakeLog().size(), 1u);
  EXPECT_THAT(ResourceManager::GetAllLocationIds(), testing::IsEmpty());
  EXPECT_EQ(Note("Plain"), "shipped");
}

}  // namespace
}  // namespace RezeZedi::ResourceManagement
