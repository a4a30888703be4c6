#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/rect.h"

namespace Game {

/// In a window as upright as a phone Lumo is larger, with everything over her, and the list lies below her instead of
/// beside her.
class SalonStage : public Engine::Component {
 public:
  void OnStart() override;
  void OnLateUpdate() override;
  bool IsUpright() const { return isUpright; }

 private:
  void LayTools();
  void LayList(float width);

  /// What lies over her, and what she is treated with.
  std::vector<Ref<Engine::Object>> overHer;
  Ref<Engine::Rect> tools, list;
  /// Sees only the tool in her hand, from the same place.
  Ref<Engine::Camera> hand;

  /// The list as it lies beside her.
  glm::vec2 place{0}, size{0};
  glm::vec2 window{0};
  bool isUpright = false;

  BOOST_DESCRIBE_CLASS(SalonStage, (Engine::Component), (), (), (overHer, tools, list, hand))
};

}  // namespace Game
