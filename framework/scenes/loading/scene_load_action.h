#pragma once

#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Work that a `SceneLoader` does before it loads its scene. Sits on the loader's object or below it.
class SceneLoadAction : public Engine::Component {
 public:
  virtual Routine Load() = 0;

  BOOST_DESCRIBE_CLASS(SceneLoadAction, (Engine::Component), (), (), ())
};

}  // namespace Quarvel::SceneManager
