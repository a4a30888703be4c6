#pragma once

#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Something that has to be done before a scene counts as started. Sits on the `SceneController`'s object or below it.
class SceneEntry : public Engine::Component {
 public:
  virtual bool Done() const = 0;

  BOOST_DESCRIBE_CLASS(SceneEntry, (Engine::Component), (), (), ())
};

/// Has its say before the scene goes. Sits on the `SceneController`'s object or below it.
class SceneExit : public Engine::Component {
 public:
  /// The scene stays until it has ended, within the scene manager's patience.
  virtual Routine ExitSequence() = 0;

  BOOST_DESCRIBE_CLASS(SceneExit, (Engine::Component), (), (), ())
};

}  // namespace Quarvel::SceneManager
