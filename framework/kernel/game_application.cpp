#include "framework/kernel/game_application.h"

#include <limits>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/device/device.h"
#include "engine/run/game_loop.h"
#include "framework/config/configuration.h"
#include "framework/kernel/framework_resources.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(GameApplication);

using Engine::Log;
using Engine::NumberText;
using Engine::World;

namespace {

constexpr char templateName[] = "Quarvel_Application";

Ref<GameApplication> instance;

template <class... Values>
std::string Text(fmt::format_string<Values...> text, Values&&... values) {
  return fmt::format(text, std::forward<Values>(values)...);
}

void LogDebug(const std::string& text) { CoreLogger::LogDebug(LoggerModules::GameApplication, text); }
void LogInfo(const std::string& text) { CoreLogger::LogInfo(LoggerModules::GameApplication, text); }

std::string SecondsText(double seconds) { return NumberText(static_cast<float>(seconds)); }

}  // namespace

Ref<GameApplication> GameApplication::Instance() {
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
  world.scenes.KeepAlive(object);
  return object.GetOrAdd<GameApplication>();
}

void GameApplication::OnCreate() {
  const bool isDebugBuild = Engine::Device::Facts().isDebugBuild;
  Log::Info("Setting Wexo logging mode : Is logging enabled - {}", isDebugBuild ? "True" : "False");
  if (!isDebugBuild) Log::SetLowest(Engine::LogLevel::Warning);

  serviceResolver.AddDefault(sceneManager);
  serviceResolver.AddDefault(assetManager);
  serviceResolver.AddDefault(backButtonService);
  serviceResolver.AddDefault(generalDialog);
  serviceResolver.AddDefault(modalityManager);
}

void GameApplication::OnDestroy() { Log::SetLowest(Engine::LogLevel::Info); }

Routine GameApplication::Init() {
  if (isInitializing) {
    CoreLogger::LogError(LoggerModules::GameApplication, "attempt to initialize kernel while already doing so!");
    co_return;
  }
  isInitializing = true;
  instance = this;
  if (auto* loop = Engine::GameLoop::Current()) loop->frameRate = targetFrameRate;

  QueueSteps();
  const auto& clock = GetWorld().clock;
  const double start = clock.GameSeconds();
  while (isInitializing) {
    if (clock.GameSeconds() - start > initTimeout)
      CoreLogger::LogWarning(LoggerModules::GameApplication, "timeout in creating GameApplication object");
    co_yield Engine::NextFrame();
  }

  moduleContainer.Start();
  if (!moduleContainer.HasStarted<IInjectionRoot>()) {
    // Nobody would ever say that the injection services are there.
    CoreLogger::LogCritical(LoggerModules::GameApplication, "the injection root has not started - quitting");
    GetWorld().Quit();
    co_return;
  }
  while (!injectionServicesInitDone) co_yield Engine::NextFrame();
  InitDone.Raise();
  LogDebug("GameApplication succesfully finished Init!");
}

void GameApplication::QueueSteps() {
  constexpr int first = std::numeric_limits<int>::min(), last = std::numeric_limits<int>::max();
  steps = GetObject().GetOrAdd<TaskQueue>();
  const auto logEnding = [this](const std::shared_ptr<BaseTask>& task, const char* what) {
    task->Done.AddListener(this, [what](TaskEnding ending) { LogDebug(Text("{}: {}", what, Engine::NameOf(ending))); });
  };
  const auto loadLoggerConfig = [] { CoreLogger::SetThresholds(Configuration::Get("logger")); };

  logEnding(steps->Enqueue({[this] { moduleContainer.FindModules(); }, "Create Resolvers"}),
            "done creating module containers");
  logEnding(steps->Enqueue({[this] { serviceResolver.AddProviders(GetObject().GetAllInChildren<IService>()); },
                            "Add Service Providers to Service Resolver"}),
            "done finding service providers");
  QueueService(modalityManager);
  QueueService(backButtonService);
  QueueService(generalDialog);
  steps->Enqueue(loadLoggerConfig);
  QueueStages(first, -1);
  QueueService(assetManager);
  QueueService(sceneManager);
  QueueStages(0, 0);
  QueueStages(1, last);
  steps->Enqueue(loadLoggerConfig);
  steps->Enqueue([this] { isEarly = isInitializing = false; });
}

template <class T>
void GameApplication::QueueService(std::shared_ptr<T>& service) {
  const std::string name = Quarvel::ServiceResolver::NameOf<T>();
  steps->Enqueue({[&] { return serviceResolver.Get(service); }, "find service " + name})
      ->Done.AddListener(this, [&service, name](TaskEnding ending) {
        LogDebug(Text("done preparing service {}: {}; provider is: {}", name, Engine::NameOf(ending),
                      Quarvel::ServiceResolver::NameOf(service.get())));
      });
}

void GameApplication::QueueStages(int from, int to) {
  steps->Enqueue([this, from, to] { return moduleContainer.Init(from, to); });
}

void GameApplication::OnFocus(bool focused) {
  LogInfo(Text("Game {} focus at time: {}", focused ? "gained" : "lost",
               SecondsText(GetWorld().clock.RealNowSeconds())));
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
