#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/material.h"

namespace Quarvel::SceneManager {

/// Covers the old scene, and uncovers the new one. It moves in real time: a paused game may change scenes too.
class SceneTransition : public Engine::Component {
 public:
  virtual Routine TransitionOut();
  /// Then its object is gone.
  virtual Routine TransitionIn();

 protected:
  /// How much it covers, from 0 to 1.
  float progress = 0;
  bool isUncovering = false;
  float transitionOutMinimalDuration = 0, transitionInMinimalDuration = 3;

  BOOST_DESCRIBE_CLASS(SceneTransition, (Engine::Component), (),
                       (transitionOutMinimalDuration, transitionInMinimalDuration), ())
};

/// Fades through a colour.
class SceneFadeOutIn : public SceneTransition {
 public:
  void OnOverlay(Engine::Overlay& overlay) override;

 private:
  glm::vec4 fadeColor{0, 0, 0, 1};
  /// Off: the colour is whole from the first moment to the last.
  bool fadeOut = true, fadeIn = true;

  BOOST_DESCRIBE_CLASS(SceneFadeOutIn, (SceneTransition), (), (), (fadeColor, fadeOut, fadeIn))
};

/// Keeps the old scene's last picture, which fades away over the new one.
class SceneCrossfade : public SceneTransition {
 public:
  Routine TransitionOut() override;
  void OnOverlay(Engine::Overlay& overlay) override;

 protected:
  std::shared_ptr<Engine::Texture> lastPicture;

  BOOST_DESCRIBE_CLASS(SceneCrossfade, (SceneTransition), (), (), ())
};

/// Covers what its camera has drawn with a material, which finds that picture as "_MainTex".
class ShaderProcessor : public Engine::Component {
 public:
  std::shared_ptr<Engine::Material> material;

  void OnCameraDrawn(Engine::Camera& camera) override {
    if (material) camera.DrawThrough(*material);
  }

  BOOST_DESCRIBE_CLASS(ShaderProcessor, (Engine::Component), (material), (), ())
};

/// Leads from the old scene's last picture to the new scene by a shader: "_tex1" is the old picture, "_now" runs from
/// "_startTime" to "_endTime". Without a material the scenes just change.
class ShaderSceneTransition : public SceneCrossfade {
 public:
  Routine TransitionIn() override;
  void OnLateUpdate() override;
  void OnOverlay(Engine::Overlay&) override {}
  void OnDestroy() override;

 private:
  std::shared_ptr<Engine::Material> material;
  /// The first camera with this in its name draws it, else the main one. What other cameras draw later lies on top.
  std::string targetCameraName = "<unknown>";
  Ref<ShaderProcessor> processor;

  BOOST_DESCRIBE_CLASS(ShaderSceneTransition, (SceneCrossfade), (), (), (material, targetCameraName))
};

}  // namespace Quarvel::SceneManager
