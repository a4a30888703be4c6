/*
 * Checks that a film recorded while a garment is sewn shows the same garment when it is played,
 * and that films on the disk outlast restarts, full disks and sudden ends. FilmsTest runs the
 * whole game: it works in the workshop or builds film content by hand, plays it with Watch, and
 * compares the garments as Look copies. FilmFilesTest has only the film record and its folder, and
 * restarts by binding the record anew. In both, Start replaces the object behind the films
 * pointer, so film pointers taken earlier belong to the old one.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/content/object_tree.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/drive.h"
#include "framework/events/application_signals.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/feed/films/diy_video_play_step_unit.h"
#include "game/feed/films/diy_video_player_signals.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/social/gld_like_unit.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/load/saved_folder.h"
#include "shell/localization/lumo_localization.h"
#include "shell/resources/resource_manager.h"
#include "tests/engine/field.h"
#include "tests/engine/files/in_process.h"
#include "tests/engine/world_fixture.h"
#include "tests/framework/player.h"

namespace Game::DIY::Video {
namespace {

using Engine::Files;
using Engine::Folders;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;
using testing::ElementsAre;
using testing::IsEmpty;
using enum DIYStepType;

/// A garment, as exactly as films have to show it.
struct Look {
  // Found by the name of the object, so that parts of two garments built separately can be
  // matched. Of two parts with the same name the later one counts.
  std::map<std::string, std::vector<glm::vec3>> vertices;
  std::vector<glm::vec3> gems;
  std::vector<glm::vec4> cloth;

  // Copies everything, so a Look stays as it was while the garment is worked on or its scene is
  // unloaded. It is not explicit, which lets a garment be assigned or returned directly as a Look.
  Look(Engine::Object& garment) {
    for (auto* renderer : garment.GetAllInChildren<Engine::MeshRenderer>(true)) {
      // Decorations are compared by their places alone, below.
      if (renderer->GetInParents<DIYSewnDecoration>()) continue;
      vertices[renderer->GetObject().name] = renderer->mesh->positions;
      for (auto& material : renderer->materials) {
        const auto picture = material->name == "Cloth" ? material->MainTexture() : nullptr;
        // Takes every fourth pixel in both directions, one in sixteen: a picture of 1024 by 1024
        // gives 256 * 256 = 65536 samples. Without a picture the condition ends the loop before
        // Height is asked for.
        for (int y = 0; picture && y < picture->Height(); y += 4)
          for (int x = 0; x < picture->Width(); x += 4) cloth.push_back(picture->Pixel(x, y));
      }
    }
    for (auto* gem : garment.GetAllInChildren<DIYSewnDecoration>(true))
      gems.push_back(gem->GetObject().LocalPosition());
  }

  size_t PixelsUnlike(const Look& other) const {
    // Samples of different number can't be paired, so all of them count as unlike and a missing
    // garment never passes for a good one. Two empty Looks do give 0, which is why the tests also
    // ask for more than 1000 samples.
    if (cloth.size() != other.cloth.size()) return cloth.size() + other.cloth.size();
    size_t count = 0;
    // The distance runs over all four channels: one channel off by 0.15 is still alike, one off by
    // 0.25 is not.
    for (size_t i = 0; i < cloth.size(); ++i) count += glm::distance(cloth[i], other.cloth[i]) > 0.2f;
    return count;
  }
};

/// Somebody who films what she sews. She starts the game a second time to see what was kept, which no fixture can.
class FilmsTest : public testing::Test {
 protected:
  FilmsTest() {
    // Done once and before the first start. A later Start leaves the player's files alone, so the
    // second game finds what the first one saved.
    BeginPlayer(knowsHerWay);
    Start();
  }
  void Start() {
    // The old game is gone before the new one is built, so the two never work on the same files
    // together.
    loop.reset();
    loop.emplace(Engine::LoopOptions{.window = false});
    // Has to be set before Boot is loaded, since scenes loaded earlier would not pass through it.
    loop->GetWorld().scenes.source = [](const std::string& name) {
      auto scene = Engine::LoadSceneTree(name);
      // Each step in turn, whatever the lot says.
      if (auto* manager = scene->GetInChildren<DIYSceneManager>())
        for (auto step : {Pattern, Paint, Custom, Sticker, Decoration}) StepsOf(*manager).push_back(step);
      return scene;
    };
    loop->GetWorld().scenes.Load("Boot");
    Play("wait 6");
    // The record belongs to the game that has just started; the pointer from the game before is no
    // longer valid.
    films = LumoRoot::GetInstance<DIYVideoRecordData>().Get();
  }
  static std::vector<DIYStepType>& StepsOf(DIYSceneManager& manager) {
    return FieldOf<std::vector<DIYStepType>>(manager, "stepSequence");
  }

  void Play(const std::string& script) {
    Engine::Drive drive(*loop, script);
    // A failed ASSERT leaves only Play, not the test that called it.
    ASSERT_TRUE(drive.Run()) << drive.Problem();
  }
  DIYSceneManager& Workshop() { return *loop->GetWorld().FindFirst<DIYSceneManager>(); }
  void GoTo(DIYStepType step) {
    const auto& steps = StepsOf(Workshop());
    // SwitchStep wants a place in the sequence, not a type. A type that isn't in it would give the
    // place after the last, which is how the garment gets finished further down.
    Workshop().SwitchStep(static_cast<int>(std::ranges::find(steps, step) - steps.begin()));
    Play("wait 3");
  }

  /// Opens a film beside the map and gives the seconds until it ends.
  float Watch(std::shared_ptr<DIYVideoData> film) {
    if (loop->GetWorld().scenes.Active().name != "Map") {
      LumoMainController::EnterScene(LumoSceneID::Map);
      Play("wait scene Map\nwait 2");
    }
    // Set before the scene is loaded, because the scene plays whatever film is current.
    films->CurrVideoData = std::move(film);
    RezeZedi::ResourceManagement::ResourceManager::LoadScene("DIYVideo", true);
    Play("wait object Film_World\nwait 0.1");
    bool isOver = false;
    auto* stage = loop->GetWorld().FindFirst<DIYVideoPlayStepUnit>();
    // Listens before the start is dispatched, as a film without content may be over at once and
    // its end would be missed.
    LumoRoot::GetInstance<DIYVideoPlayerEndSignal>()->AddListener(stage, [&] { isOver = true; });
    LumoRoot::GetInstance<DIYVideoStartPlayerSignal>()->Dispatch();
    // Whoever taps twice sees it once.
    LumoRoot::GetInstance<DIYVideoStartPlayerSignal>()->Dispatch();
    int frames = 0;
    // Gives up after 7200 frames, so a film that never ends yields 120 seconds and a failed
    // comparison instead of a test that hangs.
    for (; !isOver && frames < 60 * 120; ++frames) loop->Step();
    return static_cast<float>(frames) / 60;
  }
  void Leave() {
    // Without this the next Watch would find the old Film_World and not wait for its own.
    loop->GetWorld().scenes.Unload("DIYVideo");
    Play("wait 0.2");
  }
  Look Filmed(DIYTargetItemType model) {
    // Works only between Watch and Leave, while the stage is loaded.
    auto* stage = loop->GetWorld().FindFirst<DIYVideoPlayStepUnit>();
    return *stage->Get<DIYSceneTargetGroup>()->LoadTargetItemGo(model);
  }

  LogWatch log;
  std::optional<Engine::GameLoop> loop;
  DIYVideoRecordData* films = nullptr;
};

TEST_F(FilmsTest, ShowTheGarmentExactlyAsItWasMadeAfterARestartToo) {
  LumoMainController::EnterScene(LumoSceneID::DIY);
  Play("wait scene DIY\nwait 3");
  GoTo(Cut);
  // One sleeve, and half of the hem.
  Play("drag 502,324 585,385\ndrag 620,529 720,529\nwait 3");
  // Copied now, because the film's rough garment has to match the cut alone, before anything is
  // put on it.
  const Look cut = *Workshop().LoadTargetItemGo(DIYTargetItemType::Rough);
  GoTo(Pattern);
  Play(R"(drag repeat_pattern_dots 1050,230 560,330
wait 0.3
drag repeat_pattern_stripes 1050,230 560,330
wait 0.3
drag 500,350 530,420
wait 0.3)");
  GoTo(Paint);
  // The first stroke is cleaned away and the second stays, so the first paint step of the film
  // must hold a single tick.
  Play(R"(drag 480,300 560,420 620,300
wait 0.2
tap DIY_StepCleanContent
wait 0.3
tap paint_09
drag 500,300 560,480 620,300
wait 0.3)");
  GoTo(Custom);
  Play(R"(tap DIY_PatternDrawing
wait 0.7
drag 560,280 640,200 700,300
tap board_undo
drag 500,280 640,500
tap board_ok
wait 1
drag diy_pattern_0 1050,230 560,330
wait 0.3)");
  GoTo(Decoration);
  Play("drag decoration_bow 900,300 820,620\nwait 0.3");
  GoTo(Sticker);
  Play(R"(drag sticker_007 1050,230 560,330
wait 0.3
drag sticker_011 1050,230 500,420
wait 0.3
tap EditBox/Frame/Close
wait 0.3
drag sticker_011 1050,230 600,450
wait 0.3)");
  GoTo(Paint);
  // One finger still paints while another goes on.
  Play("tap paint_03\ncarry 480,480 640,480");
  GoTo(Decoration);
  Play("drop\nwait 0.1");
  Play("drag decoration_bow 900,300 700,300 550,250\nwait 0.3\ndrag decoration_bow 900,300 700,300 600,400\nwait 0.3");
  // Wherever the game is ended, there is no film of a garment that isn't kept.
  std::string keptBefore;
  // Reads the file at the very moment the film is to be recorded. If there is none the text stays
  // empty, and the check below fails.
  LumoRoot::GetInstance<DIYVideoCommitRecordSignal>()->AddListener(&Workshop(), [&] {
    keptBefore = Files::Read(Folders::Persistent() + "/diy/diy_customized_data.json").value_or("");
  });
  const auto last = StepsOf(Workshop()).size();
  // One past the last step: the work is finished, and the garment and its film are saved.
  Workshop().SwitchStep(static_cast<int>(last));
  Play("wait 0.1");
  const Look made = *Workshop().LoadTargetItemGo(DIYTargetItemType::Final);
  // The film comes some frames later; five seconds are allowed for it.
  for (int i = 0; i < 300 && films->VideoDatas.empty(); ++i) loop->Step();
  ASSERT_EQ(films->VideoDatas.size(), 1u);
  EXPECT_THAT(keptBefore, testing::HasSubstr("diy_customized_000"));

  Start();
  EXPECT_TRUE(Files::Exists(Folders::Persistent() + "/diy/diy_customized_000_icon.png"));
  ASSERT_EQ(films->VideoDatas.size(), 1u);
  const auto content = films->LoadContentData(films->VideoDatas[0]->ContentAssetPath);
  // Steps are kept in the order in which they were visited, so Paint and Decoration appear twice.
  EXPECT_THAT(content->StepSequence, ElementsAre(Cut, Pattern, Paint, Custom, Decoration, Sticker, Paint, Decoration));
  EXPECT_EQ(content->PaintDatas[0].TickDatas.size(), 1u) << "what was cleaned away is not in the film";
  Watch(films->VideoDatas[0]);
  const Look rough = Filmed(DIYTargetItemType::Rough), final = Filmed(DIYTargetItemType::Final);
  for (auto& [part, places] : cut.vertices) {
    // Must stop the test here, since at() throws for a part that isn't there.
    ASSERT_TRUE(rough.vertices.contains(part)) << part;
    float farthest = 0;
    for (size_t i = 0; i < places.size(); ++i)
      farthest = std::max(farthest, glm::distance(places[i], rough.vertices.at(part)[i]));
    EXPECT_LT(farthest, 1e-5f) << part;
  }
  EXPECT_GT(made.cloth.size(), 1000u);
  EXPECT_LT(final.PixelsUnlike(made), 20u);
  EXPECT_EQ(final.gems, made.gems);
  // Three bows were dragged out and two are on the garment. The number is checked as well, because
  // two empty lists would also be equal.
  EXPECT_EQ(final.gems.size(), 2u);
}

DIYVideoPatternTickData Put(int item, const char* sticker, float x) {
  DIYVideoPatternTickData tick;
  tick.ItemId = item;
  tick.CanvasId = 0;
  tick.PatternId = sticker;
  // The z of a place is a triangle's number, as the next test uses it; -1 is the number of none.
  tick.TransformInfo.Position = {x, 60, -1};
  tick.TransformInfo.Scale = {30, 30, 1};
  return tick;
}

TEST_F(FilmsTest, WhatHasLeftTheCatalogueLeavesOutOnlyItself) {
  // Even the film called whole names a clip and a shirt that don't exist and has two Effect units
  // without data. It differs from the others only in its stickers or its garment.
  const auto make = [&](std::vector<DIYVideoPatternTickData> stickers, const char* garment = "top_001") {
    DIYVideoContentData content;
    content.SceneType = DIYSceneType::Top;
    content.ItemId = garment;
    content.StepSequence = {Sticker};
    content.StickerDatas.emplace_back();
    for (auto& tick : stickers) content.StickerDatas[0].AddTickData(tick);
    using enum DIYVideoUnitType;
    content.UnitSequence = {Avatar, Effect, DIYStep, Effect, Avatar};
    content.AvatarDatas = {{"turn"}, {"no such clip"}};
    content.RoleDressInfos = {"no such shirt", "bottom_002_001"};
    EXPECT_TRUE(films->SaveVideoData(content, nullptr, nullptr, {}));
    return films->VideoDatas.back();
  };
  const auto whole = make({Put(0, "sticker_007", -20)});
  // The unknown sticker comes both before and after the known one, so neither place may stop what
  // follows or spoil what is already there.
  const auto poorer = make({Put(5, "sticker_gone", 10), Put(0, "sticker_007", -20), Put(5, "sticker_gone", 0)});
  const auto empty = make({Put(0, "sticker_007", -20)}, "top_gone");
  // Since they were made the garment's triangles have other numbers, and there are fewer.
  auto hidden = Put(1, "sticker_011", 10), moved = Put(0, "sticker_007", -20), lost = moved;
  hidden.TickType = DIYVideoTickType::Hide;
  moved.TransformInfo.Position.z = 0;
  lost.TransformInfo.Position.z = 5000;
  // Item 1 is put on and hidden again, so only item 0 is left and the picture equals that of the
  // whole film.
  const auto recut = make({moved, Put(1, "sticker_011", 10), hidden}), smaller = make({lost});

  Watch(whole);
  const auto expected = Filmed(DIYTargetItemType::Final);
  EXPECT_GT(expected.cloth.size(), 1000u);
  Leave();
  for (auto& film : {poorer, recut, smaller}) {
    Watch(film);
    EXPECT_EQ(Filmed(DIYTargetItemType::Final).PixelsUnlike(expected), 0u) << film->ContentAssetPath;
    Leave();
  }
  // With no garment to show, the clip that is known still plays and fills the time.
  EXPECT_GT(Watch(empty), 2) << "Lumo is still to be seen";
  Leave();
  // A film that is lost ends at once.
  Files::Delete(Folders::Persistent() + "/diy/" + whole->ContentAssetPath);
  // Throws away what the films before have logged, so the message found below comes from the lost
  // one.
  log.Take();
  EXPECT_LT(Watch(whole), 0.1f);
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("NOT found content data in path [diy_video_000.json]")));
}

TEST_F(FilmsTest, EachStepTakesItsTime) {
  DIYVideoContentData cut, stuck, painted;
  for (auto* content : {&cut, &stuck, &painted}) {
    content->SceneType = DIYSceneType::Top;
    content->ItemId = "top_001";
    content->UnitSequence = {DIYVideoUnitType::DIYStep};
  }
  cut.StepSequence = {Cut};
  cut.CutDatas.resize(1);
  // A cut takes as long as its ticks say: 1.2 + 0.8 = 2.0 seconds.
  for (float seconds : {1.2f, 0.8f}) {
    DIYVideoCutTickData tick;
    tick.Duration = seconds;
    tick.Length = 0.02f;
    tick.IsForward = true;
    cut.CutDatas[0].AddTickData(tick);
  }
  stuck.StepSequence = {Sticker};
  stuck.StickerDatas.resize(1);
  // One sticker is put on, hidden and deleted. The three ticks take 2.4 seconds together, 0.8 on
  // average.
  for (auto type : {DIYVideoTickType::None, DIYVideoTickType::Hide, DIYVideoTickType::Delete}) {
    auto tick = Put(0, "sticker_007", -20);
    tick.TickType = type;
    stuck.StickerDatas[0].AddTickData(tick);
  }
  painted.StepSequence = {Paint};
  painted.PaintDatas.resize(1);
  DIYVideoPaintTickData stroke;
  // A stroke without points takes no time, yet the garment has to be turned to its angle when the
  // film ends.
  stroke.TargetAngle = 40;
  painted.PaintDatas[0].AddTickData(stroke);
  for (auto& [content, seconds, angle] :
       {std::tuple(&cut, 2.0f, 0.0f), {&stuck, 2.4f, 0.0f}, {&painted, 0.0f, 40.0f}}) {
    ASSERT_TRUE(films->SaveVideoData(*content, nullptr, nullptr, {}));
    EXPECT_NEAR(Watch(films->VideoDatas.back()), seconds, 0.15);
    const auto* stage = loop->GetWorld().FindFirst<DIYVideoPlayStepUnit>();
    // Read before Leave, which unloads the stage.
    EXPECT_NEAR(stage->Get<DIYSceneTargetGroup>()->GetTargetItemParent()->LocalAngles().y, angle, 0.01f);
    Leave();
  }
}

TEST_F(FilmsTest, ShowEachClipAsLongAsItIs) {
  const auto watch = [this](size_t clips) {
    DIYVideoContentData content;
    content.UnitSequence.resize(clips, DIYVideoUnitType::Avatar);
    content.AvatarDatas.resize(clips, {"turn"});
    content.EffectDatas.resize(clips, {"fade_paper"});
    EXPECT_TRUE(films->SaveVideoData(content, nullptr, nullptr, {}));
    const float seconds = Watch(films->VideoDatas.back());
    Leave();
    return seconds;
  };
  // Half a second before its end the next one is on its way, and begins as soon as the screen is covered.
  constexpr float overlap = 0.5f, covering = 0.3f;
  // Each of the two joints saves 0.5 - 0.3 = 0.2 seconds. If one clip alone takes 4 seconds, three
  // take 12 - 0.4 = 11.6.
  EXPECT_NEAR(watch(3), 3 * watch(1) - 2 * (overlap - covering), 0.1);
}

/// Films on the disk, without the game.
class FilmFilesTest : public WorldFixture {
 protected:
  FilmFilesTest() {
    // The record reads the folder when it is made, so the folder is emptied first.
    std::filesystem::remove_all(folder);
    context.BindShared<DIYVideoConfigData, DIYVideoUICommentConfigData, Request::DIYRequestConfigData,
                       Quarvel::GamePausedSignal, Quarvel::GameQuitSignal>();
    Start();
  }
  ~FilmFilesTest() override {
    // The fault is shared by the whole process; left on, it would reach into the next test.
    Files::SetFault(Files::Fault::None);
    std::filesystem::remove_all(folder);
  }
  void Start() {
    context.Unbind<DIYVideoRecordData>();
    context.Bind<DIYVideoRecordData>().ToSingleton();
    films = context.Get<DIYVideoRecordData>().Get();
  }
  bool Make() {
    static const Engine::Texture cover(4, 4);
    // The answer is that of SaveVideoData alone, taken before the frame passes.
    const bool isKept = films->SaveVideoData({}, &cover, &cover, {});
    Step();
    return isKept;
  }
  std::vector<std::string> Names() const {
    std::vector<std::string> names;
    for (auto& film : films->VideoDatas) names.push_back(film->ContentAssetPath);
    return names;
  }

  const std::string folder = Folders::Persistent() + "/diy";
  Engine::Context context;
  DIYVideoRecordData* films = nullptr;
};

TEST_F(FilmFilesTest, ATitleIsReadInTheLanguageOfToday) {
  using RezeZedi::Localization::LumoLocalization;
  LumoLocalization::SetLanguage("language_de");
  ASSERT_TRUE(Make());
  LumoLocalization::SetLanguage("language_en");
  // The number comes from the file's name, counted from one: diy_video_000 is film 1. A name of
  // another form gives no number, and the saved Title is shown.
  EXPECT_EQ(films->CurrVideoData->ShownTitle(), LumoLocalization::Format("txt_map_video_name", 1));
  EXPECT_NE(films->CurrVideoData->ShownTitle(), films->CurrVideoData->Title);
  films->CurrVideoData->ContentAssetPath = "of_an_old_game.json";
  EXPECT_EQ(films->CurrVideoData->ShownTitle(), films->CurrVideoData->Title) << "what was saved stays readable";
}

TEST_F(FilmFilesTest, TheOldestMakesRoomForTheEleventh) {
  for (int i = 0; i < 10; ++i) ASSERT_TRUE(Make());
  // Ten films with three files each, the content and two covers, and one list: 10 * 3 + 1 = 31.
  // The eleventh must take all three files of the oldest with it to keep that number.
  EXPECT_EQ(Files::List(folder).size(), 31u);
  Make();
  EXPECT_EQ(Files::List(folder).size(), 31u);
  EXPECT_EQ(Names().front(), "diy_video_001.json");
  EXPECT_FALSE(Files::Exists(folder + "/diy_video_000_cover.png"));
  EXPECT_EQ(films->CurrVideoData, films->VideoDatas.back());
  const auto names = Names();
  Start();
  EXPECT_EQ(Names(), names);
  EXPECT_FALSE(films->CurrVideoData);
}

/// Wherever the disk is full or the power goes, there are the old films, or the new one too, each of them whole.
TEST_F(FilmFilesTest, NoEndLosesAFilm) {
  for (int i = 0; i < 10; ++i) Make();
  // Restarts, then accepts just two states: the ten old films, or the last nine of them and a new
  // one. It returns true while the new one has not made it, which keeps the loops below going.
  const auto check = [this](const std::vector<std::string>& before, int acts) {
    Start();
    TakeLog();
    const auto names = Names();
    EXPECT_TRUE(names == before || std::equal(before.begin() + 1, before.end(), names.begin())) << acts;
    EXPECT_EQ(names.size(), 10u) << acts;
    for (auto& name : names) EXPECT_TRUE(films->LoadContentData(name)) << name;
    return names == before;
  };
  auto before = Names();
  // Allows 0 file acts, then 1, then 2, until a save gets all the way through, so the end falls
  // once on each act. Every try builds on the files that the one before left behind.
  for (int acts = 0; check(before, acts); ++acts) {
    ASSERT_LT(acts, 100);
    // Runs in a process of its own, so that only this one ends. Its files stay, and the test looks
    // at them from outside.
    InProcess([&] {
      Files::SetFault(Files::Fault::ProcessEnds, acts);
      return Make();
    });
  }
  before = Names();
  for (int acts = 0; check(before, acts); ++acts) {
    ASSERT_LT(acts, 100);
    // Here the game lives on while its file acts fail, so the fault must be lifted before check
    // restarts and reads.
    Files::SetFault(Files::Fault::ActsFail, acts);
    Make();
    Files::SetFault(Files::Fault::None);
  }
  Make();
  const auto kept = Names();
  // After a save that went well nothing half-written may be left over. The first 13 letters, as in
  // diy_video_000, name the film to which a content file or cover belongs.
  for (auto& file : Files::List(folder))
    EXPECT_TRUE(file == "diy_video_data.json" || std::ranges::count(kept, file.substr(0, 13) + ".json")) << file;
}

TEST_F(FilmFilesTest, AFilmIsShownThoughTheDiskIsFullAndKeptWhenThereIsRoom) {
  Files::SetFault(Files::Fault::ActsFail);
  EXPECT_FALSE(Make());
  TakeLog();
  // Nothing reached the disk, so the content has to come from memory.
  EXPECT_TRUE(films->LoadContentData(films->CurrVideoData->ContentAssetPath));
  Files::SetFault(Files::Fault::None);
  // She leaves the game.
  context.Get<Quarvel::GamePausedSignal>()->Dispatch();
  Start();
  EXPECT_THAT(Names(), ElementsAre("diy_video_000.json"));
  // One film's three files and the list.
  EXPECT_EQ(Files::List(folder).size(), 4u);
}

TEST_F(FilmFilesTest, AFilmDoesNotWaitForItsCover) {
  Engine::Texture cover(200, 200);
  for (int i = 0; i < 40'000; ++i) cover.SetPixel(i % 200, i / 200, glm::vec4(i * 7919 % 256 / 255.0f));
  // The content and the list are smaller than this and the covers larger, so only the covers fail
  // and the film still counts as kept.
  LimitFiles(10'000);
  EXPECT_TRUE(films->SaveVideoData({}, &cover, &cover, {}));
  Step();
  // Lifted before anything else is written, as the limit holds for all files of the process.
  LimitFiles(RLIM_INFINITY);
  TakeLog();
  EXPECT_THAT(Files::List(folder), ElementsAre("diy_video_000.json", "diy_video_data.json"));
  // Covers that failed are tried again when the game is paused.
  context.Get<Quarvel::GamePausedSignal>()->Dispatch();
  EXPECT_EQ(Files::List(folder).size(), 4u) << "there is room by now";
}

TEST_F(FilmFilesTest, ACoverThatNeverFoundRoomIsMadeFromTheGarment) {
  const RezeZedi::SavedFolder designs("diy");
  // The numbers are chosen so that 1000 is newer though it sorts before 999 as text. The content
  // also names it before 999, so taking the last one worn would give the wrong colour too.
  for (const auto& [garment, colour] : {std::pair("999", glm::vec4(0, 0, 1, 1)), {"1000", glm::vec4(1, 0, 0, 1)}}) {
    Engine::Texture icon(9, 9);
    icon.SetPixels(std::vector(81, glm::u8vec4(colour * 255.0f)));
    designs.SavePicture(std::string("diy_customized_") + garment + "_icon.png", icon);
  }
  DIYVideoContentData content;
  content.RoleDressInfos = {"hat_001", "diy_customized_1000", "diy_customized_999"};
  Engine::Texture cover(200, 200);
  for (int i = 0; i < 40'000; ++i) cover.SetPixel(i % 200, i / 200, glm::vec4(i * 7919 % 256 / 255.0f));
  LimitFiles(10'000);
  EXPECT_TRUE(films->SaveVideoData(content, &cover, &cover, {}));
  Step();
  // She leaves, and the disk is still full.
  context.Get<Quarvel::GamePausedSignal>()->Dispatch();
  LimitFiles(RLIM_INFINITY);
  TakeLog();
  // The restart drops the picture that was held in memory, so the next pause can only build a
  // cover from the icons.
  Start();
  context.Get<Quarvel::GamePausedSignal>()->Dispatch();
  const auto made = designs.LoadPicture("diy_video_000_cover.png");
  ASSERT_TRUE(made);
  EXPECT_TRUE(Files::Exists(folder + "/diy_video_000_cover_small.png"));
  // The middle must be red, from garment 1000; blue there would be garment 999.
  const auto middle = made->Pixel(made->Width() / 2, made->Height() / 2), edge = made->Pixel(0, 0);
  EXPECT_GT(middle.r, 0.8f);
  EXPECT_LT(middle.b, 0.3f) << "the newest that she wears there";
  EXPECT_GT(edge.b, 0.7f);
}

TEST_F(FilmFilesTest, ADamagedListTakesNoFilmWithIt) {
  Make();
  Make();
  Files::Write(folder + "/diy_video_data.json", "{\"VideoDatas\": [");
  Start();
  EXPECT_THAT(Names(), IsEmpty());
  TakeLog();
  Make();
  // The list is lost but films 000 and 001 are still on the disk, so numbering goes by the files.
  // Counting from the empty list would write over 000.
  EXPECT_THAT(Names(), ElementsAre("diy_video_002.json"));
  EXPECT_TRUE(Files::Exists(folder + "/diy_video_000.json"));
  // Nor does one that somebody has written in lead out of the folder.
  Files::Write(folder + "/../precious.json", "{}");
  films->VideoDatas.front()->ContentAssetPath = "../precious.json";
  EXPECT_FALSE(films->LoadContentData("../precious.json"));
  // The list holds one film, so the tenth of these is the eleventh and pushes out the one with the
  // foreign path. Removing it must not delete that file.
  for (int i = 0; i < 10; ++i) Make();
  EXPECT_TRUE(Files::Exists(folder + "/../precious.json"));
  // Lies outside the folder that the destructor removes.
  Files::Delete(folder + "/../precious.json");
  TakeLog();
}

}  // namespace
}  // namespace Game::DIY::Video
