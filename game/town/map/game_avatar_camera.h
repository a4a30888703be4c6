#pragma once

#include "engine/draw/sprite.h"
#include "engine/world/object.h"

namespace Game {

/// Takes Lumo's portrait with the camera beside it, for all who show her among others. It has the shape of the
/// followers' pictures: her shoulders end with the round ground behind her, her hair may stand out above.
class GameAvatarCamera : public Engine::Component {
 public:
  std::shared_ptr<Engine::Texture> TakePortrait();
  /// For later, in the two sizes one after the other: each takes a while.
  static void Save(const Engine::Texture& portrait, bool isSmall);

  BOOST_DESCRIBE_CLASS(GameAvatarCamera, (Engine::Component), (), (), ())
};

}  // namespace Game
