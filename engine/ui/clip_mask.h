#pragma once

#include "engine/ui/rect.h"

namespace Engine {

/// Shows what is below it only inside its rectangle, and lets touches reach it only there.
class ClipMask : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  BOOST_DESCRIBE_CLASS(ClipMask, (Component), (), (), ())
};

}  // namespace Engine
