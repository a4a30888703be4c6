/*
 * Checks bundles, which are folders or archives laid over the shipped content for as long as they
 * are open. The fixture writes a small folder with a scene, a template, pictures and a text, and
 * the tests open it, load through the bundle or through Resources, and close it again. The last
 * test fetches an archive from a pretended server and counts the requests to see when the cache
 * answers instead. Content, server and cache are shared by the whole process, so the fixture puts
 * them back afterwards.
 */
#include "engine/content/bundle_load.h"

#include "engine/content/object_tree.h"
#include "engine/draw/texture.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/net/http_request.h"
#include "tests/engine/content/pack.h"
#include "tests/engine/world_fixture.h"

namespace Engine {
namespace {

constexpr std::string_view dot =
    R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><circle cx="4" cy="4" r="4"/></svg>)";

class BundleTest : public WorldFixture {
 protected:
  BundleTest() {
    // Scenes are read from JSON trees here, so that Load("Attic") finds the bundle's file.
    world.scenes.source = LoadSceneTree;
    Put("scenes/Attic.json", R"({"children": {"name": "Trunk", "template": "trunk"}})");
    Put("templates/trunk.json", R"({"Image": "lid"})");
    Put("templates/old/letter.txt", "no template");
    Put("art/trunk/lid.svg", dot);
    Put("art/lid.svg", dot);
    Put("data/trunk/notes.txt", "from the attic");
  }
  ~BundleTest() override {
    // The server's function refers to locals of the test that set it, so it must not outlive that
    // test.
    HttpRequest::SetServer(nullptr);
    Files::Delete(folder);
    BundleLoad::ClearCache();
  }
  void Put(const std::string& path, std::string_view text) { Files::Write(folder + "/" + path, text); }

  // Initialised before the constructor's body runs, which already needs it for Put.
  const std::string folder = Folders::Temporary() + "/attic";
};

TEST_F(BundleTest, LaysItsContentOverTheShippedOneUntilItIsClosed) {
  EXPECT_FALSE(Resources::Has<Object>("trunk"));
  auto bundle = Bundle::Open(folder);
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->SceneNames(), std::vector<std::string>{"Attic"});
  world.scenes.Load("Attic");
  Step();
  EXPECT_TRUE(world.Find("Trunk"));

  // By name and kind, whatever folder it lies in; what is shipped is none of its own.
  EXPECT_EQ(bundle->Load<TextFile>("notes")->text, "from the attic");
  // The folder "another" doesn't exist in the bundle; the last part of the name is enough.
  EXPECT_TRUE(bundle->Load<TextFile>("another/notes"));
  EXPECT_TRUE(bundle->Load<Object>("trunk"));
  // The name belongs to a template and to a folder of pictures, but no picture is called that.
  EXPECT_EQ(bundle->Load<Texture>("trunk"), nullptr);
  EXPECT_EQ(bundle->Load<Object>("ui/pill"), nullptr);
  auto later = bundle->LoadLater(ClassOf<TextFile>(), "notes");
  // Even a file at hand is only delivered with the next step, so callers can rely on one order of
  // events.
  EXPECT_FALSE(later->IsDone());
  Step();
  EXPECT_TRUE(later->result);

  EXPECT_EQ(Bundle::Open(folder), nullptr);
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"Bundle \"" + folder + "\" is open already"});
  // Closing takes the content away at once, although the test still holds the bundle itself.
  bundle->Close(false);
  EXPECT_FALSE(Resources::Has<Object>("trunk"));
  EXPECT_EQ(bundle->Load<TextFile>("notes"), nullptr);
  EXPECT_EQ(Bundle::Open(folder + "/absent"), nullptr);
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(BundleTest, ClosesWithOrWithoutWhatWasLoaded) {
  for (const bool withLoaded : {false, true}) {
    auto bundle = Bundle::Open(folder);
    auto notes = bundle->Load<TextFile>("notes");
    Ref<TextFile> ref = notes;
    bundle->Close(withLoaded);
    // Close(true) empties every Ref to what was loaded, though the shared pointer keeps the object
    // in memory and its text readable. Close(false) leaves the Ref pointing at it.
    EXPECT_EQ(ref.Get(), withLoaded ? nullptr : notes.get());
    EXPECT_EQ(notes->text, "from the attic");
  }
}

TEST_F(BundleTest, HandsOutItsOwnWhateverLiesOverIt) {
  Files::Write(folder + "2/data/trunk/notes.txt", "from the cellar");
  auto attic = Bundle::Open(folder), cellar = Bundle::Open(folder + "2");
  // Both bundles have this path, and the one opened last lies on top.
  EXPECT_EQ(Resources::Load<TextFile>("data/trunk/notes")->text, "from the cellar");
  EXPECT_EQ(cellar->Load<TextFile>("notes")->text, "from the cellar");
  Ref<TextFile> notes = attic->Load<TextFile>("notes");
  // Holding the text keeps it alive, so the Ref below can only become empty through Close(true).
  auto held = attic->Load<TextFile>("notes");
  EXPECT_EQ(held->text, "from the attic");
  attic->Close(true);
  EXPECT_FALSE(notes);
  Files::Delete(folder + "2");
}

TEST_F(BundleTest, WhatItLiesOverComesBack) {
  Put("shaders/Sprite.glsl", "mine");
  const auto shipped = Resources::Load<TextFile>("fonts.json");
  Put("fonts.json", "other");
  auto bundle = Bundle::Open(folder);
  EXPECT_EQ(Resources::Load<TextFile>("fonts.json")->text, "other");
  // Letting go of the last pointer closes the bundle, as Close would.
  bundle = nullptr;
  EXPECT_EQ(Resources::Load<TextFile>("fonts.json")->text, shipped->text);
}

TEST_F(BundleTest, ADamagedOneGivesALogLineAndNoContent) {
  // The list claims 2,000,000,000 bytes for a file of five. The archive still opens; only loading
  // that file fails.
  Files::Write(folder + ".pack", Pack("data/notes.txt", "short", 2'000'000'000));
  auto bundle = Bundle::Open(folder + ".pack");
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle->Load<TextFile>("notes"), nullptr);
  bundle = nullptr;
  // A folder that holds itself under no name.
  Files::Write(folder + ".pack", Pack("data/", "x"));
  EXPECT_EQ(Bundle::Open(folder + ".pack")->Load<TextFile>(""), nullptr);
  // Starts with the right four letters, but what follows is no valid head.
  Files::Write(folder + ".pack", "PACKed in a hurry");
  EXPECT_EQ(Bundle::Open(folder + ".pack"), nullptr);
  EXPECT_EQ(TakeLog().size(), 2u);
  Files::Delete(folder + ".pack");
}

TEST_F(BundleTest, IsFetchedOnceForEachVersion) {
  const auto archive = Pack("data/trunk/notes.txt", "from the attic");
  int asked = 0;
  std::string status = "HTTP/1.1 200 OK", body = archive;
  // Status and body are captured by reference, so changing them further down changes what later
  // requests get.
  HttpRequest::SetServer([&](const HttpRequest&) {
    ++asked;
    return HttpAnswer{"", {{"NULL", status}}, body};
  });
  const auto fetch = [&](int version) {
    auto load = BundleLoad::FromWeb("http://bundles/attic.engine3d", version);
    EXPECT_FALSE(load->IsDone());
    // The load needs steps of the world to finish; right after the call it is never done.
    Step(2);
    EXPECT_TRUE(load->IsDone());
    return load;
  };
  for (const int version : {1, 1, 2}) {
    auto load = fetch(version);
    ASSERT_TRUE(load->Result()) << load->Error();
    EXPECT_EQ(load->Result()->Load<TextFile>("notes")->text, "from the attic");
  }
  // Versions 1, 1 and 2 cost two requests, as the second 1 comes from the cache.
  EXPECT_EQ(asked, 2);

  // Open bundles stay when the cache is cleared.
  auto kept = fetch(1);
  BundleLoad::ClearCache();
  EXPECT_TRUE(kept->Result()->Load<TextFile>("notes"));
  // Version 2 wasn't open when the cache was cleared, so it is asked for again, the third request.
  EXPECT_TRUE(fetch(2)->Result());
  EXPECT_EQ(asked, 3);

  // What the machine has spoilt since then doesn't stay so.
  kept = nullptr;
  for (auto& name : Files::List(Folders::Cache() + "/bundles"))
    Files::Write(Folders::Cache() + "/bundles/" + name, "?");
  // The spoilt copy is tried first and fails without a request. It is then dropped, so the next
  // try fetches a good one, the fourth request.
  EXPECT_FALSE(fetch(1)->Result());
  EXPECT_TRUE(fetch(1)->Result());
  EXPECT_EQ(asked, 4);
  EXPECT_EQ(TakeLog().size(), 1u);

  // A page that isn't an archive is an error even with status 200.
  body = "<html>Not here</html>";
  EXPECT_FALSE(fetch(3)->Error().empty());
  EXPECT_EQ(TakeLog().size(), 1u);
  status = "HTTP/1.1 404 Not Found";
  EXPECT_EQ(fetch(3)->Error(), status);
  status = "HTTP/1.1 200 OK", body = archive;
  // Neither failure was kept for version 3, so a good answer now succeeds.
  EXPECT_TRUE(fetch(3)->Result());
}

}  // namespace
}  // namespace Engine
