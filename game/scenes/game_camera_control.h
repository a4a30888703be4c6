#pragma once

#include "shell/toolkit/motion/lumo_scene_object_follow.h"

namespace Game {

/// Turns the main camera around something, or takes it elsewhere for a while.
class GameCameraControl : public Engine::Component {
 public:
  /// By a finger's way: sideways or up and down, whichever is more.
  void RotateCamera(const glm::vec2& delta);
  void ZoomCamera(float delta) { Follow().Zoom(delta * m_CameraZoomFactor); }
  void ResumeCameraToNormalPos() { Follow().ReturnInitPosition(); }

  /// Places and angles are those that its parent sees. It circles on from there.
  void MoveCamera(const glm::vec3& position, const glm::vec3& angles, double seconds, std::function<void()> then = {});
  void MoveCameraToNormalPos(double seconds, std::function<void()> then = {}) {
    MoveCamera(m_CameraNormalPos, m_CameraNormalAngles, seconds, std::move(then));
  }
  /// It circles the point that it looks at, as far away as this object.
  void ResetFollowTarget();

 private:
  RezeZedi::LumoSceneObjectFollow& Follow();

  Ref<RezeZedi::LumoSceneObjectFollow> m_CameraFollow;
  float m_CameraRotateFactor = 0.2f, m_CameraZoomFactor = 0.01f;
  glm::vec3 m_CameraNormalPos{0, 1.1f, 3.7f}, m_CameraNormalAngles{3, 180, 0};
  /// Whether it circled before it was taken away; none while it isn't.
  std::optional<bool> wasFollowing;

  BOOST_DESCRIBE_CLASS(GameCameraControl, (Engine::Component), (), (),
                       (m_CameraRotateFactor, m_CameraZoomFactor, m_CameraNormalPos, m_CameraNormalAngles))
};

}  // namespace Game
