/*
 * Sets up a world in which pop-ups can open: a flat camera, an event system, and one application
 * object that bears the modality manager, the dialogs and the pool and takes the modals canvas.
 * The constructor fills the service resolver from that object and binds the signals, the publisher
 * and the back button in context. Tests reach the parts through the pointers and let pop-ups
 * finish with Settle.
 */
#pragma once

#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/inject/context.h"
#include "engine/touch/event_system.h"
#include "framework/kernel/game_application.h"
#include "framework/publishing/back_button_service.h"
#include "framework/publishing/core/core_services.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/general_dialog_service.h"
#include "framework/views/modals/app_modal_handle.h"
#include "framework/views/modals/modal_signals.h"
#include "framework/views/modals/modality_manager.h"
#include "framework/views/object_pool.h"
#include "tests/engine/loop_fixture.h"

/// The shipped content on a screen, with what pop-ups need of the application.
class ViewsFixture : public LoopFixture {
 protected:
  ViewsFixture() : LoopFixture(TESTS_FOLDER "/framework/views/content") {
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
    // Providers are gathered from what the object bears now, so the components and the canvas come
    // first.
    services.AddProviders(object.GetAllInChildren<Quarvel::IService>());
    // Asked for its effect alone; the result is dropped.
    services.Get<Quarvel::IGeneralDialogService>();

    context.Bind<Quarvel::IOrvoCoreServices>().ToValue(publisher);
    context.BindShared<Quarvel::ModalOpenedSignal, Quarvel::ModalClosedSignal, Quarvel::SoundManager,
                       Quarvel::SoundManagerReadySignal>();
    backButton = &world.Create("Back").Add<Quarvel::BackButtonService>();
    context.Bind<Quarvel::IBackButtonService>().ToValue(*backButton);
  }

  /// Long enough for any pop-up to come or go.
  void Settle() { Step(40); }
  bool IsMaskShown() const { return canvas->Find("Mask")->IsActive(); }

  // Answers the back button as the test sets takesBack, with false to begin with.
  struct Publisher : Quarvel::IOrvoCoreServices {
    bool OnBackPressed() override { return takesBack; }
    bool takesBack = false;
  } publisher;

  // Declared after publisher, so it is destroyed before it.
  Engine::Context context;
  Quarvel::ModalityManager* modals = nullptr;
  Quarvel::GeneralDialogService* dialogs = nullptr;
  Quarvel::ObjectPool* pool = nullptr;
  Quarvel::BackButtonService* backButton = nullptr;
  Engine::Object* canvas = nullptr;
};
