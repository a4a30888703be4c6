#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/draw/texture.h"
#include "engine/world/object.h"

namespace Quarvel::SceneManager {

/// Covers the old scene, and uncovers the new one. It moves in real time: a paused game may change scenes too.
class SceneTransition : public Engine::Component {
 public:
  virtual Routine TransitionOut();
  /// Then its object is gone.
  Routine TransitionIn();

 protected:
  /// How much it covers, from 0 to 1.
  float progress = 0;

 private:
  float transitionOutMinimalDuration = 0, transitionInMinimalDuration = 3;

  BOOST_DESCRIBE_CLASS(SceneTransition, (Engine::Component), (), (),
                       (transitionOutMinimalDuration, transitionInMinimalDuration))
};

/// Fades through a colour.
class SceneFadeOutIn : public SceneTransition {
 public:
  void OnOverlay(Engine::Overlay& overlay) override;

 private:
  glm::vec4 fadeColor{0, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(SceneFadeOutIn, (SceneTransition), (), (), (fadeColor))
};

/// Keeps the old scene's last picture, which fades away over the new one.
class SceneCrossfade : public SceneTransition {
 public:
  Routine TransitionOut() override;
  void OnOverlay(Engine::Overlay& overlay) override;

 private:
  std::shared_ptr<Engine::Texture> lastPicture;

  BOOST_DESCRIBE_CLASS(SceneCrossfade, (SceneTransition), (), (), ())
};

}  // namespace Quarvel::SceneManager
