#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Covers the screen while scenes change, and uncovers it.
class LumoSceneTransitionBase : public Engine::Component {
 public:
  virtual Routine TransitionInAsync() = 0;
  virtual Routine TransitionOutAsync() = 0;

  BOOST_DESCRIBE_CLASS(LumoSceneTransitionBase, (Engine::Component), (), (), ())
};

}  // namespace RezeZedi
