#pragma once

#include "framework/views/game_view.h"

namespace RezeZedi {

/// Turns what fingers do in the scene into signals.
class LumoFingerGestureController : public Quarvel::GameView {
  BOOST_DESCRIBE_CLASS(LumoFingerGestureController, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
