#pragma once

#include "engine/world/object.h"

namespace Game::DIY {

/// Something that is sewn onto a garment; its object hangs on the mesh that carries it.
class DIYSewnDecoration : public Engine::Component {
 public:
  std::string ItemAssetPath;
  /// The triangle of the mesh that it sits on.
  int AttachedTriangeIndex = -1;

  BOOST_DESCRIBE_CLASS(DIYSewnDecoration, (Engine::Component), (ItemAssetPath, AttachedTriangeIndex), (), ())
};

}  // namespace Game::DIY
