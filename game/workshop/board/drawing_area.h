#pragma once

#include "engine/draw/texture.h"
#include "engine/ui/canvas_mesh.h"
#include "engine/ui/image.h"

namespace DrawingBoard {

/// A board whose drawings are pictures of the interface, and which can be taken as a tile of cloth. It sits on the
/// image that colours it; points are the object's own.
class DrawingArea : public Engine::Component {
 public:
  void OnStart() override;

  /// Along each side of a tile, in pixels; and how many of them the picture repeats along each side.
  int captureTileSize = 128, captureTileCount = 1;

  bool IsInContentRect(const glm::vec2& point) const;
  glm::vec2 TrimInContentRect(const glm::vec2& point) const { return glm::clamp(point, content.low, content.high); }
  /// All that was drawn goes, and the first colour comes back.
  void CleanContent();
  std::shared_ptr<Engine::Texture> CaptureContent() const;

 private:
  static constexpr Engine::FlatBox content{{-292, -292}, {292, 292}}, capture{{-261, -252}, {261, 270}};
  /// Nothing else is on it.
  static constexpr int captureAreaLayer = 31;

  Ref<Engine::Object> contentContainer;
  glm::vec4 originalAreaColor{1};

  BOOST_DESCRIBE_CLASS(DrawingArea, (Engine::Component), (captureTileSize, captureTileCount), (), (contentContainer))
};

}  // namespace DrawingBoard
