#include "engine/run/game_loop.h"

#include <SDL.h>

#include <thread>

#include "engine/content/object_tree.h"
#include "engine/device/phone_card_view.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/inject/context.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "engine/touch/window_input.h"

namespace Engine {
namespace {

GameLoop* current = nullptr;

void SavePreferences() {
  World::Guard(nullptr, "saving the preferences", [] { Preferences::Save(); });
}

}  // namespace

GameLoop::GameLoop(LoopOptions given) : options(std::move(given)) {
  Folders::SetData(options.data);
  dataFolder = std::make_unique<FolderLock>(Folders::Data());
  // Two games on one folder would write over each other's things.
  if (!HasDataFolder()) Folders::SetData("");
  Folders::SetShipped(options.content);

  Screen::Open(options.title, options.size.x, options.size.y, options.window);
  world = std::make_unique<World>();
  world->scenes.source = LoadSceneTree;
  Context::FillComponentsOf(*world);
  Input::Reset();
  ConnectTouch(*world);
  PhoneCardView::Connect();
  world->At(Moment::Draw, [this] { Draw(); });
  current = this;
}

GameLoop::~GameLoop() {
  SavePreferences();
  PhoneCardView::Disconnect();
  world.reset();
  current = nullptr;
}

GameLoop* GameLoop::Current() { return current; }

void GameLoop::Run() {
  using Clock = std::chrono::steady_clock;
  auto next = Clock::now();
  while (!world->HasQuit()) {
    TakeWindowEvents();
    world->RunFrame();
    next += std::chrono::nanoseconds(1'000'000'000 / frameRate);
    // After a hitch the frames go on from here instead of hurrying after the lost time.
    if (auto now = Clock::now(); next < now) next = now;
    else std::this_thread::sleep_until(next);
  }
}

void GameLoop::Step(double seconds) { world->StepFrame(seconds); }

std::shared_ptr<Texture> GameLoop::TakePicture() {
  DrawCameras();
  return Screen::Get().Read();
}

void GameLoop::Draw() {
  DrawCameras(options.window);
  if (options.window) Screen::Get().Present();
}

void GameLoop::TakeWindowEvents() {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (FeedWindowEvent(event, Screen::Size())) continue;
    if (event.type == SDL_QUIT) world->Quit();
    if (event.type != SDL_WINDOWEVENT) continue;
    switch (event.window.event) {
      case SDL_WINDOWEVENT_FOCUS_GAINED:
      case SDL_WINDOWEVENT_FOCUS_LOST:
        world->SetFocus(event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED);
        break;
      case SDL_WINDOWEVENT_MINIMIZED:
      case SDL_WINDOWEVENT_RESTORED:
        world->SetPaused(event.window.event == SDL_WINDOWEVENT_MINIMIZED);
        SavePreferences();
        break;
      case SDL_WINDOWEVENT_SIZE_CHANGED:
        Screen::Get().FollowWindow();
        break;
    }
  }
}

}  // namespace Engine
