#pragma once

#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

/// Shifts the object, as its parent or as the world sees it.
class LumoTweenPosition : public LumoTweenBetween<glm::vec3> {
 protected:
  void Set(const glm::vec3& value) override;
  Engine::TweenHandle Glide(const glm::vec3& value, double seconds) override;

 private:
  bool isLocal = true;

  BOOST_DESCRIBE_CLASS(LumoTweenPosition, (LumoTweenBetween<glm::vec3>), (), (), (isLocal))
};

/// Shifts a part of the interface, measured from its anchors.
class LumoTweenAnchoredPosition : public LumoTweenBetween<glm::vec2> {
 protected:
  void Set(const glm::vec2& value) override;
  Engine::TweenHandle Glide(const glm::vec2& value, double seconds) override;

  BOOST_DESCRIBE_CLASS(LumoTweenAnchoredPosition, (LumoTweenBetween<glm::vec2>), (), (), ())
};

/// Turns the object; in degrees.
class LumoTweenRotate : public LumoTweenBetween<glm::vec3> {
 protected:
  void Set(const glm::vec3& value) override;
  Engine::TweenHandle Glide(const glm::vec3& value, double seconds) override;

 private:
  bool isLocal = true;

  BOOST_DESCRIBE_CLASS(LumoTweenRotate, (LumoTweenBetween<glm::vec3>), (), (), (isLocal))
};

class LumoTweenScale : public LumoTweenBetween<glm::vec3> {
 public:
  LumoTweenScale() : LumoTweenBetween(glm::vec3(1), glm::vec3(1.1f)) {}

 protected:
  void Set(const glm::vec3& value) override;
  Engine::TweenHandle Glide(const glm::vec3& value, double seconds) override;

  BOOST_DESCRIBE_CLASS(LumoTweenScale, (LumoTweenBetween<glm::vec3>), (), (), ())
};

}  // namespace RezeZedi
