#pragma once

#include <optional>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "shell/toolkit/values/lumo_range.h"

namespace RezeZedi {

/// Keeps a camera on its way around a point that it looks at: turned and zoomed within limits, gliding, and never
/// behind a wall.
class LumoSceneObjectFollow : public Engine::Component {
 public:
  /// It has been moved in this frame.
  HandlerList<LumoSceneObjectFollow&> OnMoveEvent;

  /// The orbit begins where the camera stands now.
  void InitFollowTarget(Engine::Object& target, const glm::vec3& focalOffset);
  Engine::Object* FollowTargetTrans() const { return m_FollowTargetTrans.Get(); }
  /// The point it looks at, as the target sees it.
  glm::vec3 FollowTargetOffset{0};
  /// How quickly it glides to its place; none jumps there.
  std::optional<float> followDumpping = 4.0f;

  /// Towards the target when positive, in units.
  void Zoom(float delta);
  /// Degrees around and over the target.
  void Rotate(const glm::vec2& angleDelta);
  /// Glides back to where the orbit began.
  void ReturnInitPosition();

  void OnStart() override;
  void OnLateUpdate() override;

 private:
  void Init();
  glm::vec3 FocalPoint() const { return m_FollowTargetTrans->ToWorld(FollowTargetOffset); }
  /// Where a wall stands between the point and the wanted place.
  std::optional<glm::vec3> FindObstruction(const glm::vec3& focalPoint) const;

  bool followOnStart = true;
  Ref<Engine::Object> m_FollowTargetTrans;
  LumoFloatRange followDistanceRange{10, 20};
  std::optional<LumoFloatRange> horizontalAngleRange;
  LumoFloatRange verticalAngleRange{-20, 75};
  /// Bits of the layers that it must not look through; none looks through everything.
  std::optional<unsigned> obstructionLayerMask = 1u;

  bool m_Inited = false;
  // From the point that it looks at.
  glm::vec3 m_FollowInitOffset{0}, m_ExpectedOffset{0};
  float m_ExpectedDistance = 0;
  glm::vec2 m_CurrRotateAngle{0};

  BOOST_DESCRIBE_CLASS(LumoSceneObjectFollow, (Engine::Component), (FollowTargetOffset, followDumpping), (),
                       (followOnStart, m_FollowTargetTrans, followDistanceRange, horizontalAngleRange,
                        verticalAngleRange, obstructionLayerMask))
};

}  // namespace RezeZedi
