#include "framework/publishing/plugins/qvp_adverts.h"

#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPAdverts);
LUMO_CLASS(QVPInterstitials);
LUMO_CLASS(QVPCrossPromotion);
LUMO_CLASS(QVPPromotion);
LUMO_CLASS(QVPRewardedAds);

bool QVPAdverts::IsReady() const { return QVPCore::Call(Service().service, Service().isReady).Bool(); }

bool QVPAdverts::Show(const std::string& location, std::function<void(bool watched)> then) {
  if (!QVPCore::Call(Service().service, Service().show, location).Bool()) return false;
  onClosed = std::move(then);
  return true;
}

void QVPAdverts::OnLoaded(const std::string& json) { ReadyEvent.Raise(QVPCore::Says(json, "loaded")); }

void QVPAdverts::OnClosed(bool watched) {
  if (const auto told = std::exchange(onClosed, nullptr)) told(watched);
}

void QVPRewardedAds::OnRewardedAdsClosed(const std::string& json) { OnClosed(QVPCore::Says(json, "shouldReward")); }

}  // namespace Quarvel::QVPlugins
