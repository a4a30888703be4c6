#pragma once

#include "engine/content/asset.h"
#include "engine/device/native_object.h"
#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "framework/config/data_element.h"

namespace Quarvel::QVPlugins {

/// Which of its services a build has. Content that leaves some out says so in data/qvpIncludedServices.
struct QVPIncludedServicesAsset : Engine::Asset {
  bool appsFlyer = true, analytics = true, banners = true, interstitials = true, rvs = true, crashTool = true,
       privacySettings = true, rateUs = true, openAds = true, rvInter = true;

  BOOST_DESCRIBE_CLASS(QVPIncludedServicesAsset, (Engine::Asset),
                       (appsFlyer, analytics, banners, interstitials, rvs, crashTool, privacySettings, rateUs, openAds,
                        rvInter),
                       (), ())
};

/// What comes of a return to the game.
enum class AppLifeCycleResumeState { ALCRS_NONE, ALCRS_RESUME, ALCRS_NEW_SESSION, ALCRS_RESTART_APP };
BOOST_DESCRIBE_ENUM(AppLifeCycleResumeState, ALCRS_NONE, ALCRS_RESUME, ALCRS_NEW_SESSION, ALCRS_RESTART_APP)

/// Hears what the phone says of the game as a whole.
class QVPCoreDelegate : public Engine::Component {
 public:
  HandlerList<> OnNewQVPSessionEvent;
  HandlerList<AppLifeCycleResumeState> onResumeEvent;
  /// None until somebody asks whether one is included.
  std::shared_ptr<QVPIncludedServicesAsset> includedServices;

  void OnNewQVPSession();
  void OnResumeEvent(AppLifeCycleResumeState state);

 private:
  BOOST_DESCRIBE_CLASS(QVPCoreDelegate, (Engine::Component), (OnNewQVPSession, OnResumeEvent), (), ())
};

/// The publisher's part of the phone: services that are called by name, and speak to one object of the game's.
class QVPCore {
 public:
  /// Wakes them, once. From then on they speak.
  static void Setup();
  /// `QVPCore::Includes(&QVPIncludedServicesAsset::crashTool)`
  static bool Includes(bool QVPIncludedServicesAsset::*service);
  /// By the name of its getter. None when the build leaves it out; none, and a log line, when the phone hasn't got it.
  static std::shared_ptr<Engine::NativeObject> GetServiceJavaObject(const std::string& getter);
  /// Asks a service; none when there is no such one.
  template <class... Values>
  static Engine::NativeValue Call(const std::string& getter, std::string_view method, const Values&... arguments) {
    const auto service = GetServiceJavaObject(getter);
    return service ? service->Call(method, arguments...) : Engine::NativeValue();
  }
  /// True when something of theirs took the back key for itself.
  static bool OnBackPressed();
  /// What the phone knows of the installed game.
  static std::string GetPackageInfo();
  /// The phone's own word for it; no server is asked.
  static bool IsConnectedToTheInternet();
  /// What the publisher has set for one of its services, as JSON; "" when nothing is.
  static std::string GetConfigurationJson(const std::string& service);

  /// Whoever hears a service.
  template <class T>
  static T& Plugin() {
    return GetQVPSceneObject().GetOrAdd<T>();
  }
  /// What a service said; nothing, and a log line, when it is no JSON.
  static Data::DataElement DeserializedJsonMessage(const std::string& json);
  /// Is it true in what a service said? {"loaded": true}
  static bool Says(const std::string& json, const char* what);

 private:
  /// Whom they speak to. It ends with the game, which may start anew.
  inline static Ref<Engine::Object> awake;

  static std::shared_ptr<Engine::NativeObject> ServiceManager();
  static Engine::Object& GetQVPSceneObject();
};

}  // namespace Quarvel::QVPlugins
