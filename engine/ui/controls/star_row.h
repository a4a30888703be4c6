#pragma once

#include "engine/world/component.h"

namespace Engine {

/// Stars side by side, of which the first ones shine: each has a "Light" for that.
class StarRow : public Component {
 public:
  /// Those that are new come one after the other.
  void Light(int count);

 private:
  int lit = 0;

  BOOST_DESCRIBE_CLASS(StarRow, (Component), (), (), ())
};

}  // namespace Engine
