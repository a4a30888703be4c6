#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

enum class AnchorPos { TopLeft = 1, Top, TopRight, MiddleLeft, Middle, MiddleRight, BottomLeft, Bottom, BottomRight };

/// A point at a corner, an edge or the middle of what it lies in, for others to hang on. Its object is called after it:
/// "Anchor_TopLeft".
class LumoUIAnchor : public Engine::Component {
 public:
  void OnCreate() override { Apply(); }
  void OnUpdate() override;

  AnchorPos anchorPos = AnchorPos::Middle;

 private:
  void Apply();

  AnchorPos applied = AnchorPos::Middle;

  BOOST_DESCRIBE_CLASS(LumoUIAnchor, (Engine::Component), (anchorPos), (), ())
};

BOOST_DESCRIBE_ENUM(AnchorPos, TopLeft, Top, TopRight, MiddleLeft, Middle, MiddleRight, BottomLeft, Bottom, BottomRight)

}  // namespace RezeZedi
