#pragma once

#include <exception>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Quarvel {

namespace Data {
class DataElement;
}

/// The framework's log: each message comes from a module and passes when its severity reaches the module's threshold.
class CoreLogger {
 public:
  enum Severity { Trace = 100, Info = 200, Debug = 300, Notice = 400, Warning = 500, Error = 600, Critical = 700 };
  /// "Warning"
  static std::string_view NameOf(Severity severity);
  /// Any other word than the seven, exactly as written, means Trace.
  static Severity ParseSeverity(std::string_view word);

  /// Decides where the messages go that have passed.
  class ILoggerProvider {
   public:
    virtual ~ILoggerProvider() = default;
    virtual void Write(Severity severity, std::string_view module, std::string_view message) = 0;
  };
  static std::shared_ptr<ILoggerProvider> Provider();
  static void SetProvider(std::shared_ptr<ILoggerProvider> provider);

  /// A registered module by its number, or any name. A name that nobody registered has the default module's threshold.
  class Module {
   public:
    Module(int number);
    Module(std::string_view name);
    Module(const char* name) : Module(std::string_view(name)) {}
    Module(const std::string& name) : Module(std::string_view(name)) {}

   private:
    friend class CoreLogger;
    int number;
    std::string_view name;
  };

  static void LogTrace(Module module, std::string_view message) { Write(Trace, module, message); }
  static void LogInfo(Module module, std::string_view message) { Write(Info, module, message); }
  static void LogDebug(Module module, std::string_view message) { Write(Debug, module, message); }
  static void LogNotice(Module module, std::string_view message) { Write(Notice, module, message); }
  static void LogWarning(Module module, std::string_view message) { Write(Warning, module, message); }
  static void LogError(Module module, std::string_view message) { Write(Error, module, message); }
  static void LogCritical(Module module, std::string_view message) { Write(Critical, module, message); }
  // The same for the default module.
  static void LogTrace(std::string_view message) { Write(Trace, 0, message); }
  static void LogInfo(std::string_view message) { Write(Info, 0, message); }
  static void LogDebug(std::string_view message) { Write(Debug, 0, message); }
  static void LogNotice(std::string_view message) { Write(Notice, 0, message); }
  static void LogWarning(std::string_view message) { Write(Warning, 0, message); }
  static void LogError(std::string_view message) { Write(Error, 0, message); }
  static void LogCritical(std::string_view message) { Write(Critical, 0, message); }
  /// As an error from 600 on, below 500 as a debug message, else as a warning.
  static void Log(int severity, Module module, std::string_view message);
  static void Log(Module module, const std::exception& exception) { LogError(module, exception.what()); }

  /// Gives the module's number, the old one for a known name. Without a free place that is the default module's.
  static int RegisterModule(std::string_view name);
  static int RegisterModule(std::string_view name, int defaultThreshold);
  /// Names in the order of their numbers, "Default" first.
  static const std::vector<std::string>& Modules();

  static int GetThreshold(Module module);
  static void SetThreshold(int number, int threshold);
  /// Registers a name that is new.
  static void SetThreshold(std::string_view name, int threshold);
  static void SetThreshold(int threshold) { SetThreshold(0, threshold); }
  /// Takes the thresholds from a document: "Default" for all modules, then the names that it lists.
  static void SetThresholds(const Data::DataElement& document);

  /// Info and debug messages pass only while this is on; trace messages always do.
  static bool Enabled;

 private:
  static void Write(Severity severity, Module module, std::string_view message);
};

/// The framework's own modules.
struct LoggerModules {
  inline static const int SceneManager = CoreLogger::RegisterModule("SceneManager");
  inline static const int SocialServices = CoreLogger::RegisterModule("SocialServices");
  inline static const int AssetManager = CoreLogger::RegisterModule("AssetManager");
  inline static const int GameApplication = CoreLogger::RegisterModule("GameApplication");
  inline static const int Tasks = CoreLogger::RegisterModule("Tasks");
  inline static const int InputSystem = CoreLogger::RegisterModule("InputSystem");
};

}  // namespace Quarvel
