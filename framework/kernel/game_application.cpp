/*
 * Carries the kernel object from its creation to the end of the game. Creation registers default
 * services, bring-up lets the resolver replace them and initialises the modules in stages, and
 * only then are the modules started. The usual way spreads this over frames and waits for the
 * injection services before it announces that the start-up is over; the synchronous way pushes the
 * same bring-up through in one step. A file-wide reference to the current application links the
 * static entry points, and the engine's callbacks for focus, pause, quit and level loads are
 * passed on as events.
 */
#include "framework/kernel/game_application.h"

#include <limits>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/enum_names.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/run/game_loop.h"
#include "framework/config/configuration.h"
#include "framework/kernel/framework_resources.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/kernel/services/realtime_multiplayer_service.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(GameApplication);

using Engine::Log;
using Engine::NumberText;
using Engine::World;

namespace {

constexpr char templateName[] = "Quarvel_Application";

// Set when a start-up begins, or when CreateOrGet finds an object that already exists. An object
// that CreateOrGet has just made is not entered here, and GameInitializer relies on that to tell a
// first start from a second.
Ref<GameApplication> instance;
/// Since it was made.
bool isDamageTold = false;

template <class... Values>
std::string Text(fmt::format_string<Values...> text, Values&&... values) {
  return fmt::format(text, std::forward<Values>(values)...);
}

void LogDebug(const std::string& text) { CoreLogger::LogDebug(LoggerModules::GameApplication, text); }
void LogInfo(const std::string& text) { CoreLogger::LogInfo(LoggerModules::GameApplication, text); }

std::string SecondsText(double seconds) { return NumberText(static_cast<float>(seconds)); }

}  // namespace

Ref<GameApplication> GameApplication::Instance() {
  // The object is entered before its services are ready, so having an instance isn't enough:
  // isEarly stays true until bring-up has run to its end.
  if (!instance || instance->isEarly)
    CoreLogger::LogWarning(LoggerModules::GameApplication,
                           "early access to application singleton - consider revising!");
  return instance;
}

Ref<GameApplication> GameApplication::InstanceIfAny() { return instance; }

GameApplication& GameApplication::CreateOrGet() {
  auto& world = World::Get();
  if (auto* existing = world.FindFirst<GameApplication>()) {
    LogDebug("an instance of GameApplication has miraculously appeared...");
    instance = existing;
    return *existing;
  }
  const auto original = LoadFrameworkResource<Engine::Object>(templateName);
  if (!original) Log::Error("Unable to load {}.template - creating object with defaults", templateName);
  auto& object = original ? world.Instantiate(*original) : world.Create(templateName);
  // Without this the object would go away with the scene that happened to be open when it was
  // made.
  world.scenes.KeepAlive(object);
  return object.GetOrAdd<GameApplication>();
}

void GameApplication::OnCreate() {
  // The flag is shared by the whole program, so a new application has to clear it or its first
  // damage card would be skipped.
  isDamageTold = false;
  // Asked before there are bundles: what came over the network can't make it one.
  bool& isDebugBuild = Engine::Device::Facts().isDebugBuild;
  // This is a reference into the device's facts, so a development configuration turns the flag on
  // for later readers too, such as GameDbInitializer. It can only be switched on here, never off.
  isDebugBuild |= Configuration::IsDevelopment();
  Log::Info("Setting Wexo logging mode : Is logging enabled - {}", isDebugBuild ? "True" : "False");
  if (!isDebugBuild) Log::SetLowest(Engine::LogLevel::Warning);

  // The resolver gets the same default objects that the members hold, so a service without a
  // provider of its own can still be answered.
  serviceResolver.AddDefault(sceneManager);
  serviceResolver.AddDefault(assetManager);
  serviceResolver.AddDefault(backButtonService);
  serviceResolver.AddDefault(generalDialog);
  serviceResolver.AddDefault(modalityManager);
  serviceResolver.AddDefault(notificationServices);
  serviceResolver.AddDefault<IRealtimeMultiplayerService>(std::make_shared<NullRealtimeService>());
}

// Undoes the raised threshold from OnCreate, which is global and would otherwise outlast this
// object.
void GameApplication::OnDestroy() { Log::SetLowest(Engine::LogLevel::Info); }

Ref<GameApplication> GameApplication::CreateInstanceSync() {
  if (instance) {
    CoreLogger::LogError(LoggerModules::GameApplication,
                         "calling GameApplication sync init while in async init - this is a serious error, unless in a "
                         "special debug mode!!");
    return instance;
  }
  LogDebug("creating GameApplication instance synchronously");
  auto& application = CreateOrGet();
  if (application.allowSynchronousCreation) {
    instance = &application;
    // Takes a single step and doesn't loop, so it depends on atOnce to bring everything up without
    // waiting for a frame. The modules are started only after that. InitDone is not raised on this
    // way.
    RoutineSteps(application.BringUp(true)).Next();
    application.moduleContainer.Start();
    return instance;
  }
  const std::string& scene = application.synchronousCreationFallbackScene;
  if (scene.empty()) {
    CoreLogger::LogCritical(LoggerModules::GameApplication, "synchrnous creation not allowed in this Game!!!");
  } else {
    LogDebug("synchronous creation not allowed in this game - reverting to scene " + scene);
    World::Get().scenes.Load(scene);
  }
  // The object was kept alive across scenes, so loading the fallback scene alone would leave it
  // behind.
  World::Get().Destroy(application.GetObject());
  return {};
}

Routine GameApplication::Init() {
  if (isInitializing) {
    CoreLogger::LogError(LoggerModules::GameApplication, "attempt to initialize kernel while already doing so!");
    co_return;
  }
  isInitializing = true;
  instance = this;
  if (auto* loop = Engine::GameLoop::Current()) loop->frameRate = targetFrameRate;

  // Bring-up runs as an action of its own, so that this routine stays free to watch the clock
  // beside it.
  const auto bringUp = FromEnumerableAction([this] { return BringUp(false); });
  bringUp->Start();
  const auto& clock = GetWorld().clock;
  const double start = clock.GameSeconds();
  bool isLate = false;
  while (!bringUp->IsDone()) {
    // Being late cancels nothing, and the exchange lets the warning through once. With the default
    // of 20, the first check at 20.1 seconds finds isLate false, sets it and warns; later checks
    // find it true and stay silent.
    if (clock.GameSeconds() - start > initTimeout && !std::exchange(isLate, true))
      CoreLogger::LogWarning(LoggerModules::GameApplication, "timeout in creating GameApplication object");
    co_yield Engine::NextFrame();
  }
  isInitializing = false;

  moduleContainer.Start();
  if (!moduleContainer.HasStarted<IInjectionRoot>()) {
    // Nobody would ever say that the injection services are there.
    CoreLogger::LogCritical(LoggerModules::GameApplication, "the injection root has not started - quitting");
    GiveUp();
    co_return;
  }
  while (!injectionServicesInitDone) co_yield Engine::NextFrame();
  // Reached only with a started injection root and the flag set by the start-up sequence, so
  // listeners may use the injection services.
  InitDone.Raise();
  LogDebug("GameApplication succesfully finished Init!");
}

// The order is a contract with the modules: each stage may count on the services found before it.
// With atOnce the same steps are asked to finish without waiting.
Routine GameApplication::BringUp(bool atOnce) {
  constexpr int first = std::numeric_limits<int>::min(), last = std::numeric_limits<int>::max();
  moduleContainer.FindModules();
  LogDebug("done creating module containers: Done");
  serviceResolver.AddProviders(GetObject().GetAllInChildren<IService>());
  LogDebug("done finding service providers: Done");
  co_yield Find(modalityManager, atOnce);
  co_yield Find(backButtonService, atOnce);
  co_yield Find(generalDialog, atOnce);
  // Loaded before the first modules, so that the configured thresholds already hold while they
  // initialise.
  LoadLoggerConfig();
  // The three ranges meet without gap or overlap: a module of stage -5 runs here, one of 0 after
  // the notification services are found, and one of 3 in the last call.
  co_yield moduleContainer.Init(first, -1, atOnce);
  co_yield Find(assetManager, atOnce);
  co_yield Find(sceneManager, atOnce);
  co_yield Find(notificationServices, atOnce);
  co_yield moduleContainer.Init(0, 0, atOnce);
  co_yield moduleContainer.Init(1, last, atOnce);
  // Modules may have registered log modules of their own.
  LoadLoggerConfig();
  isEarly = false;
}

// The service comes by reference into a routine that may be suspended, so it has to outlive that
// routine. Callers pass members of the application, which hold a default until the resolver puts
// in another.
template <class T>
Routine GameApplication::Find(std::shared_ptr<T>& service, bool atOnce) {
  co_yield serviceResolver.Get(service, atOnce);
  LogDebug(Text("done preparing service {}: Done; provider is: {}", Quarvel::ServiceResolver::NameOf<T>(),
                Quarvel::ServiceResolver::NameOf(service.get())));
}

void GameApplication::LoadLoggerConfig() {
  World::Guard(this, "the logger's document", [] { CoreLogger::SetThresholds(Configuration::Get("logger")); });
}

void GameApplication::GiveUp() {
  if (auto* loop = Engine::GameLoop::Current()) loop->exitCode = 1;
  GetWorld().Quit();
}

void GameApplication::GiveUpDamaged() {
  // Holds Init in its waiting loop if it is still there, so InitDone isn't raised while the card
  // is open.
  injectionServicesInitDone = false;
  if (isDamageTold) return GiveUp();
  // The card is answered later, when the application may be gone, hence the reference that is
  // tested before use.
  TellOfDamage([self = Ref(this)] {
    if (self) self->GiveUp();
  });
}

void GameApplication::TellOfDamage(std::function<void()> then) {
  // Set before the card is shown, so a GiveUpDamaged that follows quits without a second card.
  isDamageTold = true;
  using Engine::TextOf;
  Engine::Phone::Get().ShowCard(
      {"start", Engine::Device::Facts().productName, TextOf("txt_start_damaged"), {TextOf("txt_prompt_button_ok")}},
      [then = std::move(then)](int) { then(); });
}

void GameApplication::PopupHandleReceiver(const IModalHandle& handle) {
  LogDebug("received popup handle: " + handle.Name());
}

void GameApplication::PopupResultHandler(const IModalHandle& /*handle*/, const Publishing::PopupResult& result) {
  LogDebug("received popup result handler: " + Engine::NameOf(result.result));
}

void GameApplication::OnFocus(bool focused) {
  LogInfo(
      Text("Game {} focus at time: {}", focused ? "gained" : "lost", SecondsText(GetWorld().clock.RealNowSeconds())));
  (focused ? GainedFocus : LostFocus).Raise();
}

void GameApplication::OnPause(bool paused) {
  const double now = GetWorld().clock.RealNowSeconds();
  if (paused) {
    LogInfo(Text("Game Paused at time {}", SecondsText(now)));
    pauseStart = now;
    Paused.Raise();
    return;
  }
  // A pause at 100 and a return at 130 give 30 seconds, and pauseStart goes back to 0.
  const double seconds = now - std::exchange(pauseStart, 0);
  LogInfo(Text("Game Resumed at time {}, after {} seconds", SecondsText(now), SecondsText(seconds)));
  Resumed.Raise(static_cast<float>(seconds));
}

void GameApplication::OnQuit() {
  LogInfo("application quit!");
  Quit.Raise();
}

void GameApplication::OnLevelLoaded(int sceneIndex) { LevelLoaded.Raise(sceneIndex); }

}  // namespace Quarvel
