#pragma once

#include "engine/device/native_object.h"
#include "engine/world/object.h"

namespace Quarvel::QVPlugins {

/// The publisher's part of the phone: services that are called by name, and speak to one object of the game's.
class QVPCore {
 public:
  /// Wakes them. From then on they speak.
  static void Setup();
  /// By the name of its getter. None, and a log line, when the phone hasn't got it.
  static std::shared_ptr<Engine::NativeObject> GetServiceJavaObject(const std::string& getter);
  /// Asks a service; none when there is no such one.
  template <class... Values>
  static Engine::NativeValue Call(const std::string& getter, std::string_view method, const Values&... arguments) {
    const auto service = GetServiceJavaObject(getter);
    return service ? service->Call(method, arguments...) : Engine::NativeValue();
  }
  /// True when something of theirs took the back key for itself.
  static bool OnBackPressed();
  /// The phone's own word for it; no server is asked.
  static bool IsConnectedToTheInternet();
  /// What the publisher has set for one of its services, as JSON; "" when nothing is.
  static std::string GetConfigurationJson(const std::string& service);

  /// Whoever hears a service.
  template <class T>
  static T& Plugin() {
    return GetQVPSceneObject().GetOrAdd<T>();
  }
  /// Is it true in what a service said? {"loaded": true}
  static bool Says(const std::string& json, const char* what);

 private:
  static std::shared_ptr<Engine::NativeObject> ServiceManager();
  static Engine::Object& GetQVPSceneObject();
};

}  // namespace Quarvel::QVPlugins
