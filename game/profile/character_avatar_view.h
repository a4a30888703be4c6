#pragma once

#include "engine/world/object.h"

namespace Game {

/// Puts the heroine's portrait into a round frame: the picture that the map took of her last.
class CharacterAvatarView : public Engine::Component {
 public:
  void OnEnable() override;

  BOOST_DESCRIBE_CLASS(CharacterAvatarView, (Engine::Component), (), (), ())
};

}  // namespace Game
