#pragma once

#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

/// Blends the colour of the image, the text, or the thing in the scene.
class LumoTweenColor : public LumoTweenBetween<glm::vec4> {
 protected:
  void Set(const glm::vec4& value) override;
  Engine::TweenHandle Glide(const glm::vec4& value, double seconds) override;

  BOOST_DESCRIBE_CLASS(LumoTweenColor, (LumoTweenBetween<glm::vec4>), (), (), ())
};

/// Fades the same in and out, and leaves its colour alone.
class LumoTweenAlpha : public LumoTweenBetween<float> {
 protected:
  void Set(const float& value) override;
  Engine::TweenHandle Glide(const float& value, double seconds) override;

  BOOST_DESCRIBE_CLASS(LumoTweenAlpha, (LumoTweenBetween<float>), (), (), ())
};

}  // namespace RezeZedi
