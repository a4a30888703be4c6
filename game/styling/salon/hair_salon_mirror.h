#pragma once

#include "engine/ui/image.h"

namespace Game {

/// The salon's mirror: shows the foam on her hair too, which only lies over the picture, and never hangs behind her.
class HairSalonMirror : public Engine::Component {
 public:
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  void MakeRoom();

  /// The foam on the back of her head; its reflections lie before or behind her.
  std::vector<Ref<Engine::Image>> spots;
  Ref<Engine::Object> before, behind;
  /// Goes aside with her.
  Ref<Engine::Object> overHer;

  std::vector<Ref<Engine::Image>> reflections;
  /// Where its middle stands on wide screens, and now; its size now.
  glm::vec2 home{0};
  float middle = 0, share = 1;

  BOOST_DESCRIBE_CLASS(HairSalonMirror, (Engine::Component), (), (), (spots, before, behind, overHer))
};

}  // namespace Game
