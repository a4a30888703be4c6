#pragma once

#include "engine/inject/inject.h"
#include "engine/world/thing.h"

namespace Quarvel {
class IGameDB;
struct PlayerLeavesSignal;
}

namespace Game::GLD {
class GLDControl;
}

namespace Game::DIY::Video {

class DIYVideoRecordData;

/// Brings the likes of the films to the player who made them: when she looks, or at the latest when somebody else signs
/// in.
class DIYVideoLikes : public Engine::Thing {
 public:
  void Init();
  /// All that are new, also of films that the game ended before: so many.
  int Count();

 private:
  Inject<DIYVideoRecordData> films;
  Inject<GLD::GLDControl> social;
  Inject<Quarvel::IGameDB> gameDB;
  Inject<Quarvel::PlayerLeavesSignal> playerLeaves;
};

}  // namespace Game::DIY::Video
