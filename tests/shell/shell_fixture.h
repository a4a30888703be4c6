#pragma once

#include <gmock/gmock.h>

#include <map>
#include <set>

#include "engine/classes/enum_names.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
#include "game/data/game_audio_data.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/scenes/lumo_generic_scene_base.h"
#include "shell/scenes/lumo_scene_transition_base.h"
#include "shell/scenes/lumo_start_module.h"
#include "shell/scenes/scene_signals.h"
#include "shell/state/lumo_global_data.h"
#include "tests/engine/field.h"
#include "tests/engine/tap.h"
#include "tests/shell/start_fixture.h"

/// What the tests' scenes and transitions do, in order: "CoverPage PlayEnd". A test may do something at such a moment.
struct Story {
  static inline std::vector<std::string> lines;
  static inline std::map<std::string, std::function<void()>> on;

  static void Tell(const std::string& line) {
    lines.push_back(line);
    if (auto found = on.find(line); found != on.end()) found->second();
  }
};

/// Three scenes that are there, one without a file; the map is waited for.
class TestStartModule : public RezeZedi::LumoStartModule {
 protected:
  void InitSceneModuleDatas() override {
    using Game::LumoSceneID;
    for (auto id : {LumoSceneID::CoverPage, LumoSceneID::Map, LumoSceneID::DIY, LumoSceneID::Makeup})
      AddSceneModuleData({.sceneId = id, .sceneName = Engine::NameOf(id), .waitInit = id == LumoSceneID::Map});
  }
  void InitDatas() override {
    LumoStartModule::InitDatas();
    Bind<RezeZedi::LumoGlobalData>();
    BindType<RezeZedi::ILumoAudioData, Game::GameAudioData>();
  }

  BOOST_DESCRIBE_CLASS(TestStartModule, (RezeZedi::LumoStartModule), (), (), ())
};
LUMO_CLASS(TestStartModule);

class TestScene : public RezeZedi::LumoGenericSceneBase {
 protected:
  void initScene() override { Tell("initScene"); }
  void initCharacter() override { Tell("initCharacter"); }
  void initUI() override {
    Tell("initUI");
    if (SceneID() == Game::LumoSceneID::Map && isReady) initFinished->Dispatch(true);
  }
  void PlayStart() override { Tell("PlayStart"); }
  void PlayEnd() override { Tell("PlayEnd"); }
  void cleanUI() override { Tell("cleanUI"); }
  void cleanCharacter() override { Tell("cleanCharacter"); }
  void cleanScene() override { Tell("cleanScene"); }
  void OnLoadingStart(Game::LumoSceneID next) override { Tell("leaves for " + Engine::NameOf(next)); }

 public:
  /// Off: the map never says that it is ready.
  static inline bool isReady = true;

 private:
  void Tell(const std::string& what) { Story::Tell(Engine::NameOf(SceneID()) + " " + what); }

  Inject<RezeZedi::LumoSceneInitFinishSignal> initFinished;

  BOOST_DESCRIBE_CLASS(TestScene, (RezeZedi::LumoGenericSceneBase), (), (), ())
};
LUMO_CLASS(TestScene);

class TestTransition : public RezeZedi::LumoSceneTransitionBase {
 public:
  Routine TransitionInAsync() override {
    Story::Tell("covers");
    co_yield Engine::Seconds(1);
    Story::Tell("covered");
  }
  Routine TransitionOutAsync() override {
    Story::Tell("uncovers");
    co_yield Engine::Seconds(1);
    Story::Tell("uncovered");
  }

  BOOST_DESCRIBE_CLASS(TestTransition, (RezeZedi::LumoSceneTransitionBase), (), (), ())
};
LUMO_CLASS(TestTransition);

/// The whole application without a window, with both contexts and the main controller, on a start module and scenes of
/// the tests' own. It stands in the first scene, which plays.
class ShellFixture : public StartFixture {
 protected:
  using LumoSceneID = Game::LumoSceneID;

  explicit ShellFixture(const std::string& startModuleClass = "TestStartModule") {
    Story::lines.clear();
    Story::on.clear();
    TestScene::isReady = true;
    world.scenes.source = [this](const std::string& name) { return MakeScene(name); };

    // Whoever loads them next gets these.
    controllerTemplate = Engine::Resources::Load<Engine::Object>("Framework/LumoMainController");
    auto* original = controllerTemplate->Get<RezeZedi::LumoMainController>();
    FieldOf<std::string>(*original, "startModuleClass") = startModuleClass;
    transitionTemplate = Engine::Resources::Load<Engine::Object>("UI Scene Transition");
    transitionTemplate->Add<TestTransition>();

    StartGame();
    EXPECT_TRUE(HasLine("CoverPage PlayStart"));
    Story::lines.clear();
  }

  /// What a player would see of a change that has come to its end.
  bool IsPlaying(const std::string& scene) {
    return HasLine(scene + " PlayStart") && Scene() == scene && controller->TouchEnable();
  }
  static bool HasLine(const std::string& line) { return std::ranges::count(Story::lines, line) > 0; }
  template <class T>
  static Inject<T> Get(std::string_view name = {}) {
    return RezeZedi::LumoRoot::GetInstance<T>(name);
  }

  std::set<std::string> missing{"Makeup"};
  Ref<RezeZedi::LumoMainController> controller;

 private:
  std::shared_ptr<Engine::Object> MakeScene(const std::string& name) {
    if (name == "Boot" || name == "Empty") return Engine::LoadSceneTree(name);
    // By then it has started, and its first scene may ask for it.
    controller = RezeZedi::LumoMainController::Instance();
    if (missing.contains(name)) return nullptr;
    auto scene = Engine::World::CopyTree(*Engine::Resources::Load<Engine::Object>("TestScene"));
    if (name != "CoverPage") scene->GetInChildren<TestScene>()->BackSceneID = LumoSceneID::CoverPage;
    return scene;
  }

  std::shared_ptr<Engine::Object> controllerTemplate, transitionTemplate;
};
