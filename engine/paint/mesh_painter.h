#pragma once

#include <map>
#include <string>

#include "engine/draw/camera.h"
#include "engine/models/mesh_renderer.h"
#include "engine/paint/canvas_painter.h"

namespace Engine {

class Collider;
class MeshCollider;

/// What was painted on a mesh, while it only shows a picture of that.
class PaintedParts : public Component {
 public:
  struct Part {
    /// What the mesh shows.
    std::shared_ptr<Texture> picture;
    std::shared_ptr<Texture> base;
    glm::vec4 colour{1};
    std::vector<std::shared_ptr<CanvasItem>> items;
  };
  /// By the number of the material.
  std::map<int, Part> parts;

  BOOST_DESCRIBE_CLASS(PaintedParts, (Component), (), (), ())
};

/// Spreads canvases over a mesh, one for each part that takes paint, and finds the place under a finger, however the
/// mesh stands, bends and moves.
class MeshPainter : public Component, public CanvasPainter {
 public:
  Ref<MeshRenderer> target;
  /// Through which the player looks at it.
  Ref<Camera> eye;
  /// The name of the materials that take paint. Fingers reach through all others, such as stitches.
  std::string material = "Cloth";
  /// The picture of the material that is painted, and whether it lies on the second coordinates.
  std::string property = "_MainTex";
  bool secondUv = false;
  int textureSize = 512;
  /// What fills the mesh: no finger reaches the cloth behind it.
  std::vector<Ref<Collider>> filling;

  void OnStart() override { InitCanvases(); }
  void OnDestroy() override { CleanCanvas(); }

  void InitCanvases();
  /// Takes the canvases away; the materials keep what they show.
  void CleanCanvas();
  /// Back to what was there before the first item.
  void CleanCanvasContents();
  /// The materials get plain pictures of what the canvases show; those on which nothing lies get back what they had.
  /// Who paints the mesh the next time finds below and above what lies there now.
  void ApplyCanvasTextures();
  /// What lies on the canvases stays there, whatever is cleaned.
  void CollapseCanvasTextures();

  std::optional<CanvasPoint> HitMesh(const glm::vec2& screen) const override;
  glm::vec2 ScreenOf(const CanvasPoint& point) const override;
  /// The same place of the mesh, where it is in the world by now.
  CanvasPoint Now(CanvasPoint point) const;

  /// How a picture has to lie in the canvas to look as it does on the screen.
  struct Fit {
    /// What is upright on the screen is turned by so many degrees.
    float angle = 0;
    /// How much of the canvas a pixel of the screen covers.
    float pixel = 0;
  };
  /// Looks at what lies within `reach` of the point, a share of the canvas, so that a fold doesn't make it jump.
  Fit FitAt(const CanvasPoint& point, float reach) const;

 private:
  Ref<MeshCollider> collider;
  /// Of the target's materials, one for each canvas.
  std::vector<int> parts;

  BOOST_DESCRIBE_CLASS(MeshPainter, (Component, CanvasPainter),
                       (target, eye, material, property, secondUv, textureSize), (), ())
};

}  // namespace Engine
