#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/base/fingerprint.h"
#include "engine/ui/rect.h"
#include "engine/ui/shape.h"

namespace Engine {

class Material;

/// Something that a canvas shows in its object's rectangle. An object has one at most. Members may be set at any time;
/// the canvas notices before it draws.
class Graphic : public Component {
 public:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  glm::vec4 colour{1};
  bool catchesTouches = true;
  /// Another look than the plain one. Its main texture is the graphic's.
  std::shared_ptr<Material> material;

  void SetAlpha(float value) { colour.a = value; }
  Rect& GetRect() const;
  /// How large it would like to be; a width that is given limits it.
  virtual glm::vec2 PreferredSize(float /*width*/ = 0) const { return GetRect().Size(); }
  float PreferredWidth() const { return PreferredSize().x; }

 protected:
  friend class Canvas;

  /// Adds all that the shape depends on, besides size and scale.
  virtual void Describe(Fingerprint& print) const = 0;
  /// `scale` is how many pixels of the screen a unit covers.
  virtual void Draw(Shape& shape, const Rect& rect, float scale) const = 0;
  /// Multiplies the shape's colours.
  virtual glm::vec4 Tint() const { return colour; }
  /// The point that has to lie between two pixels for the shape to be sharp.
  virtual glm::vec2 SharpPoint(const Rect& rect) const { return {rect.Low().x, rect.High().y}; }

 private:
  /// Kept: it may end before its picture does.
  std::shared_ptr<Rect> rect;

  // The canvas's notes.
  Shape shape;
  uint64_t shapePrint = 0;
  float shapeScale = 0;
  unsigned drawnPose = 0;

  BOOST_DESCRIBE_CLASS(Graphic, (Component), (colour, catchesTouches, material), (), ())
};

}  // namespace Engine
