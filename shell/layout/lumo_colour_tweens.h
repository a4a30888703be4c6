#pragma once

#include "engine/ui/graphic.h"
#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

/// Blends the colour of the image or the text.
class LumoTweenColor : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  glm::vec4 from{0}, to{1};

  BOOST_DESCRIBE_CLASS(LumoTweenColor, (LumoTweenBase), (), (), (from, to))
};

/// Fades the image or the text in and out, and leaves its colour alone.
class LumoTweenAlpha : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  float from = 0, to = 1;

  BOOST_DESCRIBE_CLASS(LumoTweenAlpha, (LumoTweenBase), (), (), (from, to))
};

}  // namespace RezeZedi
