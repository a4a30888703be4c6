/*
 * Keeps the current scene and the one before it in step, and rules out an interstitial after the
 * cover page.
 */
#include "shell/state/lumo_global_data.h"

#include <utility>

#include "shell/ids/scene_id.h"

namespace RezeZedi {

using Game::LumoSceneID;

// Setting the same scene twice makes it its own front scene.
void LumoGlobalData::SetCurSceneID(LumoSceneID id) { frontSceneID = std::exchange(curSceneID, id); }

void LumoGlobalData::StartWith(LumoSceneID id) {
  curSceneID = id;
  frontSceneID = LumoSceneID::None;
}

bool LumoGlobalData::CanShowInterstitialBetweenScene(LumoSceneID previous, LumoSceneID /*next*/) const {
  return previous != LumoSceneID::CoverPage;
}

}  // namespace RezeZedi
