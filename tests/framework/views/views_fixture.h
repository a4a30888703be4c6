#pragma once

#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/files/content_files.h"
#include "engine/inject/context.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "framework/kernel/game_application.h"
#include "framework/publishing/back_button_service.h"
#include "framework/publishing/core/core_services.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/general_dialog_service.h"
#include "framework/views/modals/app_modal_handle.h"
#include "framework/views/modals/modal_signals.h"
#include "framework/views/modals/modality_manager.h"
#include "framework/views/object_pool.h"
#include "tests/engine/tap.h"
#include "tests/engine/world_fixture.h"

/// The shipped content on a screen, with what pop-ups need of the application, and a finger.
class ViewsFixture : public testing::Test {
 protected:
  ViewsFixture() {
    Engine::ContentFiles::Mount(TESTS_FOLDER "/framework/views/content", "", true);
    Engine::Input::Reset();
    auto& eye = world.Create("Camera_UI");
    eye.SetLocalPosition({0, 0, -10});
    auto& camera = eye.Add<Engine::Camera>();
    camera.orthographic = true;
    camera.halfHeight = 10;
    world.Create("Events").Add<Engine::EventSystem>();

    auto& object = world.Create("Application");
    modals = &object.Add<Quarvel::ModalityManager>();
    dialogs = &object.Add<Quarvel::GeneralDialogService>();
    pool = &object.Add<Quarvel::ObjectPool>();
    canvas = &world.Instantiate(*Engine::Resources::Load<Engine::Object>("Framework/ModalsCanvas"), &object);
    object.Add<Quarvel::GameApplication>();
    auto& services = Quarvel::GameApplication::CreateOrGet().ServiceResolver();
    services.AddProviders(object.GetAllInChildren<Quarvel::IService>());
    services.Get<Quarvel::IGeneralDialogService>();

    context.Bind<Quarvel::IOrvoCoreServices>().ToValue(publisher);
    context.BindShared<Quarvel::ModalOpenedSignal, Quarvel::ModalClosedSignal, Quarvel::SoundManager,
                       Quarvel::SoundManagerReadySignal>();
    backButton = &world.Create("Back").Add<Quarvel::BackButtonService>();
    context.Bind<Quarvel::IBackButtonService>().ToValue(*backButton);
  }

  ~ViewsFixture() override { Engine::ContentFiles::Unmount(TESTS_FOLDER "/framework/views/content"); }

  void Step(int frames = 1) {
    for (int i = 0; i < frames; ++i) loop.Step();
  }
  /// Long enough for any pop-up to come or go.
  void Settle() { Step(20); }
  void Tap(const std::string& what) { TapAt(Engine::DriveTarget::Touchable(what)); }
  void TapAt(const glm::vec2& pixel) {
    ::TapAt(pixel, [this] { Step(); });
  }
  void PressBack() {
    Engine::Input::FeedKey(Engine::Key::Back, true);
    Step();
    Engine::Input::FeedKey(Engine::Key::Back, false);
    Step();
  }
  bool IsMaskShown() const { return canvas->Find("Mask")->IsActive(); }

  struct Publisher : Quarvel::IOrvoCoreServices {
    bool OnBackPressed() override { return takesBack; }
    bool takesBack = false;
  } publisher;

  LogWatch log;
  Engine::GameLoop loop{{.window = false}};
  Engine::World& world = loop.GetWorld();
  Engine::Context context;
  Quarvel::ModalityManager* modals = nullptr;
  Quarvel::GeneralDialogService* dialogs = nullptr;
  Quarvel::ObjectPool* pool = nullptr;
  Quarvel::BackButtonService* backButton = nullptr;
  Engine::Object* canvas = nullptr;
};
