/*
 * Asks the phone's advert services to show something and turns their JSON messages into events and
 * a single closing callback. Derived classes supply the service names, while the base class does
 * the calling, the parsing and the bookkeeping for the advert on screen.
 */
#include "framework/publishing/plugins/qvp_adverts.h"

#include "engine/base/log.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPAdverts);
LUMO_CLASS(QVPInterstitials);
LUMO_CLASS(QVPCrossPromotion);
LUMO_CLASS(QVPPromotion);
LUMO_CLASS(QVPRewardedAds);
LUMO_CLASS(QVPBanners);

bool QVPAdverts::IsReady() const { return QVPCore::Call(Service().service, Service().isReady).Bool(); }

bool QVPAdverts::Show(const std::string& location, std::function<void(bool watched)> then) {
  // A refusal leaves the stored handler as it was. The closing message must come after this call
  // returns, because the new handler is stored only then.
  if (!QVPCore::Call(Service().service, Service().show, location).Bool()) return false;
  onClosed = std::move(then);
  return true;
}

void QVPAdverts::OnLoaded(const char* operation, const std::string& json) {
  const auto said = QVPCore::DeserializedJsonMessage(json);
  const bool isLoaded = said["loaded"].ToText() == "True";
  if (!isLoaded) {
    // Drops the first three characters, so "QVPInterstitials" is logged as
    // "InterstitialsDelegate".
    const std::string service = GetClass().shortName.substr(std::string_view("QVP").size());
    Engine::Log::Warning("{}Delegate::{}: not ready. error - {}", service, operation, said["error"].ToText());
  }
  ReadyEvent.Raise(isLoaded);
}

void QVPAdverts::OnClosed(bool watched) {
  // The member is emptied before the handler runs, so the handler may call Show again without
  // losing its new callback, and a repeated closing message calls nobody.
  if (const auto told = std::exchange(onClosed, nullptr)) told(watched);
}

void QVPRewardedAds::OnRewardedAdsClosed(const std::string& json) { OnClosed(QVPCore::Says(json, "shouldReward")); }

void QVPBanners::onBannerFailed() { Engine::Log::Warning("OrvoEventSystem: Banners failed !!"); }

bool QVPNativeCampaign::IsReady(const std::string& location) {
  Engine::Log::Info("QVPNativeCampaign::IsReady:");
  return QVPCore::Call("getNativeCampaign", "isReady", location).Bool();
}

Data::DataElement QVPNativeCampaign::GetVideoProperties(const std::string& location) {
  const std::string json = QVPCore::Call("getNativeCampaign", "getProperties", location).Text();
  Engine::Log::Info("QVPNativeCampaign::GetVideoProperties: location - {} properties - {}", location, json);
  return QVPCore::DeserializedJsonMessage(json);
}

}  // namespace Quarvel::QVPlugins
