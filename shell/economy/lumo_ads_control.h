#pragma once

#include <functional>
#include <optional>

#include "engine/base/clock.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/views/game_view.h"
#include "shell/state/device_signals.h"

namespace RezeZedi {

/// What the game asks about adverts. It offers a place for one between scenes, and shows none there.
class LumoAdsControl : public Quarvel::GameView {
 public:
  /// Can a video be watched now?
  bool RVReady();
  /// A video's result came in this frame, so a tap may be the one that closed it.
  bool IsRVRequesting() const;

  using Action = std::function<void()>;
  /// Calls one of them or both: when an advert is on the screen, and when there is none any more.
  Routine ShowInterstitial(Action onShown, Action onDone);

  bool IsMoreAppsReady() const;
  void showMoreApps() { requestAppShelfSignal->Dispatch(); }

  void OnFocus(bool focused) override;

 protected:
  void OnRegister() override;
  void AddListeners() override;

 private:
  void OnRewardAdReady(bool ready);
  void OnRewardAdResult(bool watched, const Quarvel::GameElementData& reward);

  std::optional<bool> isRVReady;
  int64_t resultFrame = -1;
  Engine::WallTime loseFocusTime;

  Inject<UpdateRvStatusSignal> updateRvStatusSignal;
  Inject<Quarvel::Publishing::ILocationManager> m_locationManager;
  Inject<Quarvel::Publishing::IRewardedAds> rewardedAds;
  Inject<Quarvel::RewardedAdReadySignal> rewardAdReadySignal;
  Inject<Quarvel::RewardedAdResultSignal> rewardAdResultSignal;
  Inject<Quarvel::RequestAppShelfSignal> requestAppShelfSignal;

  BOOST_DESCRIBE_CLASS(LumoAdsControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
