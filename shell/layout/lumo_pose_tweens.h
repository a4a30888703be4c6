#pragma once

#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

/// Shifts the object, as its parent or as the world sees it.
class LumoTweenPosition : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  glm::vec3 from{0}, to{1};
  bool isLocal = true;

  BOOST_DESCRIBE_CLASS(LumoTweenPosition, (LumoTweenBase), (), (), (from, to, isLocal))
};

/// Shifts a part of the interface, measured from its anchors.
class LumoTweenAnchoredPosition : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  glm::vec2 from{0}, to{1};

  BOOST_DESCRIBE_CLASS(LumoTweenAnchoredPosition, (LumoTweenBase), (), (), (from, to))
};

/// Turns the object; in degrees.
class LumoTweenRotate : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  glm::vec3 from{0}, to{1};
  bool isLocal = true;

  BOOST_DESCRIBE_CLASS(LumoTweenRotate, (LumoTweenBase), (), (), (from, to, isLocal))
};

class LumoTweenScale : public LumoTweenBase {
 protected:
  void Place(bool atTo) override;
  Engine::TweenHandle MoveTo(bool end, double seconds) override;

 private:
  glm::vec3 from{1}, to{1.1f};

  BOOST_DESCRIBE_CLASS(LumoTweenScale, (LumoTweenBase), (), (), (from, to))
};

}  // namespace RezeZedi
