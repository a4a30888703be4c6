#pragma once

#include "engine/rays/collider.h"
#include "game/roles/look/lumo_makeup_data.h"

namespace Game {

enum class MakeupClearTag { Mouth, Cheek, Eye, face };
BOOST_DESCRIBE_ENUM(MakeupClearTag, Mouth, Cheek, Eye, face)

/// Says which part of the face the collider beside it is.
class MakeupClearColliderTag : public Engine::Component {
 public:
  MakeupClearTag tag = MakeupClearTag::face;

  /// Where this kind belongs.
  static MakeupClearTag Of(RezeZedi::LumoMakeupCategory category);
  /// Whether the ray meets that part.
  static bool IsTouchCollider(MakeupClearTag tag, const Engine::Ray& ray);

  BOOST_DESCRIBE_CLASS(MakeupClearColliderTag, (Engine::Component), (tag), (), ())
};

}  // namespace Game
