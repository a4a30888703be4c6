#pragma once

#include <string>

#include "engine/draw/renderer.h"

namespace Engine {

/// Words that stand in the scene, their middle where their object is.
class TextRenderer : public Renderer {
 public:
  std::string text;
  /// Height of a line, in units.
  float size = 1;
  glm::vec4 colour{1};

  void Collect(DrawList& list, const Camera& camera) override;

 private:
  BOOST_DESCRIBE_CLASS(TextRenderer, (Renderer), (text, size, colour), (), ())
};

}  // namespace Engine
