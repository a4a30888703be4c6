#pragma once

#include <string>

#include "engine/world/thing.h"

namespace Engine {

/// Something that content holds and many may share: a picture, a mesh, a sound, a template.
class Asset : public Thing {
 public:
  /// Where it came from, or what its maker calls it.
  std::string name;

  /// Ends it for everybody who still holds it. Doing it twice does no harm.
  virtual void Release() { gone = true; }
};

}  // namespace Engine
