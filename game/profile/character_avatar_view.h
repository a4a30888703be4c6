#pragma once

#include "engine/world/object.h"

namespace Game {

/// Shows the heroine's portrait, as the map took it last. It fits onto `avatar/back` at the same place and size.
class CharacterAvatarView : public Engine::Component {
 public:
  void OnEnable() override;
  /// She is another one now, of whom there is no portrait yet.
  static void Forget();

  BOOST_DESCRIBE_CLASS(CharacterAvatarView, (Engine::Component), (), (), ())
};

}  // namespace Game
