#include "engine/run/game_loop.h"

#include <SDL.h>

#include <thread>

#include "engine/base/spare_time.h"
#include "engine/content/object_tree.h"
#include "engine/content/read_ahead.h"
#include "engine/device/device.h"
#include "engine/device/phone_card_view.h"
#include "engine/draw/camera.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/inject/context.h"
#include "engine/run/heap.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "engine/touch/window_input.h"
#include "engine/ui/canvas.h"

namespace Engine {
namespace {

GameLoop* current = nullptr;

void SavePreferences() {
  World::Guard(nullptr, "saving the preferences", [] { Preferences::Save(); });
}

}  // namespace

GameLoop::GameLoop(LoopOptions given) : options(std::move(given)) {
  PrepareHeap();
  Folders::SetData(options.data);
  dataFolder = std::make_unique<FolderLock>(Folders::Data());
  // Two games on one folder would write over each other's things.
  if (!HasDataFolder()) Folders::SetData("");
  Folders::SetShipped(options.content);

  Device::Facts().productName = options.title;
  Screen::Open(options.title, options.size.x, options.size.y, options.window);
  Device::Facts().hasScreenKeyboard = SDL_HasScreenKeyboardSupport();
  if (const auto icon = options.icon.empty() ? nullptr : LoadTexture(options.icon)) Screen::Get().SetIcon(*icon);
  world = std::make_unique<World>();
  world->scenes.source = LoadSceneTree;
  world->scenes.isReady = ReadAhead;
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
    if (isMinimised) Rest();
    TakeWindowEvents();
    SpreadWork();
    world->RunFrame();
    next += std::chrono::nanoseconds(1'000'000'000 / frameRate);
    // After a hitch the frames go on from here instead of hurrying after the lost time.
    if (auto now = Clock::now(); next < now) next = now;
    else std::this_thread::sleep_until(next);
  }
}

void GameLoop::Rest() {
  // First all hear of it, and what they save and send has gone.
  constexpr int farewell = 30;
  if (++unseen > farewell && !world->IsExpecting()) SDL_WaitEvent(nullptr);
}

void GameLoop::SpreadWork() {
  // Until all of the new scene has been drawn. The first one comes as a whole, before the window shows, and so does
  // what opens within a scene.
  const bool isFirst = world->scenes.Active().name.empty();
  SpareTime::Begin(!isFirst && (world->scenes.IsLoading() || SpareTime::Refusals() > 0));
}

void GameLoop::Step(double seconds, bool isWatched) {
  if (isWatched) SpreadWork();
  else SpareTime::Begin(false);
  world->StepFrame(seconds);
}

std::shared_ptr<Texture> GameLoop::TakePicture() {
  // Nobody waits for the next one: there is time for everything, and for fine edges.
  SpareTime::Begin(false);
  auto& screen = Screen::Get();
  const int usual = std::exchange(screen.samples, 4);
  DrawCameras();
  auto picture = screen.Read();
  screen.samples = usual;
  return picture;
}

void GameLoop::Draw() {
  // Without a window nobody looks, in mirrors neither, until a picture is taken.
  if (options.window && !isMinimised && DrawCameras()) Screen::Get().Present();
  // The interface still finds its places: what lies in a list depends on them.
  if (!options.window)
    for (auto* canvas : Canvas::Live()) canvas->Update();
}

void GameLoop::TakeWindowEvents() {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (FeedWindowEvent(event, Screen::Size())) continue;
    if (event.type == SDL_QUIT) world->Quit();
    if (event.type != SDL_WINDOWEVENT) continue;
    switch (event.window.event) {
      case SDL_WINDOWEVENT_FOCUS_GAINED: world->SetFocus(true); break;
      case SDL_WINDOWEVENT_FOCUS_LOST:
        Input::CancelTouches();
        world->SetFocus(false);
        break;
      case SDL_WINDOWEVENT_MINIMIZED:
      case SDL_WINDOWEVENT_RESTORED:
        isMinimised = event.window.event == SDL_WINDOWEVENT_MINIMIZED;
        unseen = 0;
        world->SetPaused(isMinimised);
        // With what is noted down when the game hears of it.
        world->Later(SavePreferences);
        break;
      case SDL_WINDOWEVENT_EXPOSED: Screen::Get().Present(); break;
      case SDL_WINDOWEVENT_SIZE_CHANGED:
        // A stroke would leap: its pixels lie elsewhere from now on.
        Input::CancelTouches();
        Screen::Get().FollowWindow();
        break;
    }
  }
}

}  // namespace Engine
