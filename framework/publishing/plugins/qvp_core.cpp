/*
 * Connects the game to the phone's side of the plugins. Setup places the plugin components on one
 * named scene object, then starts the phone with the configuration. Later requests go from the
 * activity to its service manager and from there to a service by its getter's name. Services that
 * the included-services asset switches off are held back before the phone is asked. The JSON
 * helpers at the end read what the phone sends back.
 */
#include "framework/publishing/plugins/qvp_core.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/files/content_files.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/engine_sync_delegate.h"
#include "framework/publishing/plugins/qvp_adverts.h"
#include "framework/publishing/plugins/qvp_analytics.h"
#include "framework/publishing/plugins/qvp_privacy_settings.h"
#include "framework/publishing/plugins/qvp_social.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPIncludedServicesAsset);
LUMO_CLASS(QVPCoreDelegate);

using Engine::Device;
using Engine::Log;
using Engine::Resources;

namespace {

// May be null, so callers check it before use. It is fetched anew each time and not kept.
std::shared_ptr<Engine::NativeObject> Activity() {
  return Device::Call("com.quarvel.qvplugins.qvpengine.QVPEngineMainActivity", "getActivityInstance").Object();
}

// Pairs a getter with the flag that can switch it off. Getters not listed, such as "getPromotion",
// are not filtered. A new optional service needs a row here.
constexpr struct {
  std::string_view getter;
  bool QVPIncludedServicesAsset::*service;
} optionalServices[]{{"getAppsFlyer", &QVPIncludedServicesAsset::appsFlyer},
                     {"getAnalytics", &QVPIncludedServicesAsset::analytics},
                     {"getBanners", &QVPIncludedServicesAsset::banners},
                     {"getInterstitials", &QVPIncludedServicesAsset::interstitials},
                     {"getRewardedAds", &QVPIncludedServicesAsset::rvs},
                     {"getCrashTool", &QVPIncludedServicesAsset::crashTool},
                     {"getPrivacySettings", &QVPIncludedServicesAsset::privacySettings}};

}  // namespace

void QVPCoreDelegate::OnNewQVPSession() {
  Log::Info("CoreDelegate:: OnNewQVPSession");
  OnNewQVPSessionEvent.Raise();
}

void QVPCoreDelegate::OnResumeEvent(AppLifeCycleResumeState state) {
  Log::Info("OrvoEventSystem: OnResumeEvent - {}", Engine::NameOf(state));
  onResumeEvent.Raise(state);
}

void QVPCore::Setup() {
  if (awake) return Log::Warning("QVPCore::Setup:: was called already in this lifecycle.");
  // Set before the checks below, so it is set even when they end the setup early.
  awake = GetQVPSceneObject();
  Log::Info("QVPCore::Setup");
  const auto activity = Activity();
  const auto configuration = Engine::ContentFiles::Read("orvo_google.json");
  // A missing file and an empty one are treated alike. Either this or a missing activity stops the
  // setup before plugins are made or the phone is started.
  if (!activity || configuration.value_or("").empty())
    return Log::Error("OrvoMgr:: SetupNativeOrvo: Internal error. {}",
                      activity ? "orvo_google.json is missing or empty" : "The activity is missing");
  // The results are not needed here. These calls and the delegate's Connect come before "setup"
  // and "engineStart", so that the receivers are in place when the phone begins to report.
  Plugin<QVPPrivacySettings>();
  Plugin<QVPAnalytics>();
  Plugin<QVPInterstitials>();
  Plugin<QVPCrossPromotion>();
  Plugin<QVPPromotion>();
  Plugin<QVPRewardedAds>();
  Plugin<QVPBanners>();
  Plugin<QVPSocial>();
  Plugin<QVPCoreDelegate>();
  EngineSyncDelegate::Connect();
  activity->Call("setup");
  Device::Call("com.quarvel.orvo.core.ServiceManager", "engineStart", *configuration, activity);
}

std::shared_ptr<Engine::NativeObject> QVPCore::ServiceManager() {
  const auto activity = Activity();
  return activity ? activity->Call("getServiceManager").Object() : nullptr;
}

bool QVPCore::Includes(bool QVPIncludedServicesAsset::*service) {
  constexpr auto file = "qvpIncludedServices";
  // A reference to the delegate's own pointer, so what is assigned below is kept and later calls
  // skip the loading. If there is no asset, a default-made one is stored, and its initial flags
  // decide.
  auto& included = Plugin<QVPCoreDelegate>().includedServices;
  if (!included && Resources::Has<QVPIncludedServicesAsset>(file))
    included = Resources::Load<QVPIncludedServicesAsset>(file);
  if (!included) included = std::make_shared<QVPIncludedServicesAsset>();
  return included.get()->*service;
}

std::shared_ptr<Engine::NativeObject> QVPCore::GetServiceJavaObject(const std::string& getter) {
  // Includes is reached only for a matching row. A service switched off on purpose gives null
  // without an error, while one that is expected but absent is logged below.
  if (std::ranges::any_of(optionalServices, [&](auto& one) { return one.getter == getter && !Includes(one.service); }))
    return nullptr;
  const auto manager = ServiceManager();
  const auto service = manager ? manager->Call(getter).Object() : nullptr;
  if (!service) Log::Error("QVPCore: the phone has no service for {}", getter);
  return service;
}

bool QVPCore::OnBackPressed() {
  const auto manager = ServiceManager();
  // False also when there is no service manager, so the caller can't tell that from a press the
  // phone didn't handle.
  return manager && manager->Call("onBackPressed").Bool();
}

std::string QVPCore::GetPackageInfo() {
  const auto activity = Activity();
  return activity ? activity->Call("getPackageInfo").Text() : "";
}

bool QVPCore::IsConnectedToTheInternet() { return Call("getConnectivityManager", "isConnectedToTheInternet").Bool(); }

std::string QVPCore::GetConfigurationJson(const std::string& service) {
  // The phone returns an object here, not text, so its own toString has to produce the JSON.
  const auto configuration = Call("getQvpConfiguration", "getConfiguration", service).Object();
  return configuration ? configuration->Call("toString").Text() : "";
}

Data::DataElement QVPCore::DeserializedJsonMessage(const std::string& json) {
  try {
    return Data::DataElement::Parse(json);
  } catch (const Data::ParseError&) {
    Log::Error("Didn't manage to convert from json string {}", json);
    // Bad JSON becomes a null element instead of an exception, so callers such as Says can read
    // from the result without a try block.
    return Data::DataElement::Null();
  }
}

bool QVPCore::Says(const std::string& json, const char* what) {
  // The comparison is exact: the text "true" or "1" counts as no.
  return DeserializedJsonMessage(json)[what].ToText() == "True";
}

Engine::Object& QVPCore::GetQVPSceneObject() {
  constexpr const char* name = "QVPluginsSceneObject";
  auto& world = Engine::World::Get();
  // Looks for the object first, so repeated calls share one receiver. The device addresses it by
  // this name, which EngineSyncDelegate repeats.
  if (auto* found = world.Find(name)) return *found;
  auto& made = world.Create(name);
  world.scenes.KeepAlive(made);
  return made;
}

}  // namespace Quarvel::QVPlugins
