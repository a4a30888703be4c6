#include "framework/publishing/adverts/null_adverts.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace Quarvel {

namespace Publishing {
LUMO_CLASS(ILocationManager);
LUMO_CLASS(IRewardedAds);
LUMO_CLASS(IBannerAds);
}  // namespace Publishing

LUMO_CLASS(NullLocations);
LUMO_CLASS(NullRewardedAds);
LUMO_CLASS(NullBannerAds);

std::shared_ptr<IPopupHandle> NullLocations::Get(const ApplicationLocation&) {
  return std::make_shared<NullPopupHandle>();
}

void NullPopupHandle::Open(ResultCallback, float) { Engine::Log::Info("NullPopupHandle.Open"); }

Promise<bool> NullRewardedAds::ShowAd() {
  Promise<bool> unwatched;
  // Resolved before it is returned, so the caller has nothing to wait for.
  unwatched.Resolve(false);
  return unwatched;
}

}  // namespace Quarvel
