#pragma once

#include <optional>

#include "engine/inject/signal.h"
#include "framework/data/models/game_element_data.h"
#include "framework/publishing/adverts/application_location.h"

namespace Quarvel {

// A video that is watched for a reward. The result brings back the reward of the request.
struct RequestRewardedAdsSignal : Signal<GameElementData> {};
struct RewardedAdResultSignal : Signal<bool, GameElementData> {};
struct RewardedAdReadySignal : Signal<bool> {};
struct RewardedAdWillShowSignal : Signal<> {};
/// Was it watched to its end?
struct RewardedAdClosedSignal : Signal<bool> {};

// The strip along an edge of the screen.
struct RequestBannersSignal : Signal<> {};
struct BannerAdsShownSignal : Signal<> {};
struct BannerAdsHiddenSignal : Signal<> {};
struct BannerAdsClosedSignal : Signal<> {};
struct BannerAdsWillDisplaySignal : Signal<> {};

// Adverts that fill the screen.
/// Between two scenes when no location is given.
struct RequestInterstitialSignal : Signal<std::optional<ApplicationLocation>> {};
struct InterstitialShownSignal : Signal<Publishing::LocationResult> {};
/// Also after one that could not be shown.
struct InterstitialDoneSignal : Signal<Publishing::LocationResult> {};
struct LocationLoadedSignal : Signal<Publishing::LocationResult> {};
struct LocationShownSignal : Signal<Publishing::LocationResult> {};
struct LocationClosedSignal : Signal<Publishing::LocationResult> {};
/// Shows the publisher's other games.
struct RequestAppShelfSignal : Signal<> {};

/// True while something else than the game is heard.
struct PauseGameMusicSignal : Signal<bool> {};

}  // namespace Quarvel
