#pragma once

#include "engine/ui/image.h"

namespace Game::DIY {

/// The brush on the screen. Its tip goes with the finger, and its bristles have the colour of the paint.
class DIYPaintUIBrush : public Engine::Component {
 public:
  void SetColour(const glm::vec4& colour) { bristles->colour = colour; }
  void MoveTo(const glm::vec2& screen);
  void End() { GetObject().SetActive(false); }

 private:
  Ref<Engine::Image> bristles;

  BOOST_DESCRIBE_CLASS(DIYPaintUIBrush, (Engine::Component), (), (), (bristles))
};

}  // namespace Game::DIY
