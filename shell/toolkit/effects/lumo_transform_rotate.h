#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Turns its object for ever, about an axis of the world or of its own.
class LumoTransformRotate : public Engine::Component {
 public:
  enum class AroundAxis { Non, X, Y, Z };
  enum class Space { World, Self };

  void OnUpdate() override;

  /// Degrees a second.
  float speed = 10;
  AroundAxis axis = AroundAxis::Y;
  Space relativeTo = Space::World;

  BOOST_DESCRIBE_NESTED_ENUM(AroundAxis, Non, X, Y, Z)
  BOOST_DESCRIBE_NESTED_ENUM(Space, World, Self)
  BOOST_DESCRIBE_CLASS(LumoTransformRotate, (Engine::Component), (speed, axis, relativeTo), (), ())
};

}  // namespace RezeZedi

/// Turns its object about several of its own axes; with all three it is the last one alone.
class LMRotate : public Engine::Component {
 public:
  void OnUpdate() override;

  /// Degrees a second.
  float speed = 2;
  bool m_Rotate_X = false, m_Rotate_Y = false, m_Rotate_Z = false;

  BOOST_DESCRIBE_CLASS(LMRotate, (Engine::Component), (speed, m_Rotate_X, m_Rotate_Y, m_Rotate_Z), (), ())
};
