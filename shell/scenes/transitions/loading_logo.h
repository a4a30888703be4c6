#pragma once

#include "engine/world/object.h"

/// The logo on the picture of the town. Where a scene shows one too, tagged "Logo", it glides between the two places:
/// two at once would shine through each other.
class LoadingLogo : public Engine::Component {
 public:
  static constexpr double glide = 0.35;

  void ComeFromScene(double delay);
  void GoToScene(double delay);

  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  Ref<Engine::Object> shown;
  glm::vec3 home{0};
  /// From its own place, 0, to that of the scene's, 1.
  float way = 0;

  BOOST_DESCRIBE_CLASS(LoadingLogo, (Engine::Component), (), (), ())
};
