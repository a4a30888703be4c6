#pragma once

#include "engine/inject/signal.h"
#include "engine/world/object.h"

namespace Engine {
class Texture;
}

namespace Game {

/// Lumo looks different: her portrait has to be taken anew.
struct GameUpdateAvatarImageSignal : Signal<> {};

/// Takes Lumo's portrait with the camera beside it, for all who show her among others. It has the shape of the
/// followers' pictures: her shoulders end with the round ground behind her, her hair may stand out above.
class GameAvatarCamera : public Engine::Component {
 public:
  /// Draws her at once. The picture is there some frames later, as another thread cuts it into shape.
  Routine TakePortrait(std::shared_ptr<Engine::Texture>& portrait);
  /// For later, in two sizes.
  static Routine Save(std::shared_ptr<Engine::Texture> portrait);

  BOOST_DESCRIBE_CLASS(GameAvatarCamera, (Engine::Component), (), (), ())
};

}  // namespace Game
