#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <memory>
#include <string>

#include "engine/world/object.h"

namespace Engine {

class DrawList;
class Light;
class Material;
class RenderTarget;
class Renderer;
struct View;

enum class Clear { Colour, DepthOnly, Nothing };

struct Ray {
  glm::vec3 origin{0}, direction{0, 0, 1};
};

/// Looks along +z and draws what it sees into one target: the screen, or a texture.
class Camera : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  bool orthographic = false;
  /// Degrees from lower to upper edge; half the height in units when orthographic.
  float fieldOfView = 60, halfHeight = 5;
  /// Width by height. A window narrower than this shows more above and below, and nothing less at the sides.
  float narrowest = 4.0f / 3;
  float near = 0.3f, far = 1000;
  /// Part of the target: x, y, width, height from 0 to 1.
  glm::vec4 viewport{0, 0, 1, 1};
  Clear clear = Clear::Colour;
  glm::vec4 background{0, 0, 0, 1};
  /// Bits of the layers that it draws, and of those that get pointer events through it.
  unsigned cullingMask = ~0u, eventMask = ~0u;
  /// Lowest draws first.
  float depth = 0;
  std::shared_ptr<RenderTarget> target;
  std::shared_ptr<Light> light;

  /// Draws one picture now, into its target or the screen; first brings up to date what it reads.
  void Draw();

  /// Covers its picture with a material, which finds what was drawn so far as "_MainTex".
  void DrawThrough(const Material& material);

  /// Size of its part of what it draws into, in pixels.
  glm::vec2 PixelSize() const;
  float Aspect() const;
  /// How many times higher the view is than it says, as the window is so narrow.
  float Heightening() const;
  glm::mat4 ViewMatrix() const;
  glm::mat4 ProjectionMatrix() const;
  // Screen points are pixels from the lower left; z is the distance from the camera. Viewport points go from 0 to 1.
  glm::vec3 WorldToScreen(const glm::vec3& point) const;
  glm::vec3 ScreenToWorld(const glm::vec3& point) const;
  glm::vec3 WorldToViewport(const glm::vec3& point) const;
  glm::vec3 ViewportToWorld(const glm::vec3& point) const;
  Ray RayThrough(const glm::vec2& screenPoint) const;

  /// Takes over another's view and settings, not its target.
  void CopyFrom(const Camera& other);

  /// How many pixels a unit takes at a place.
  float PixelsPerUnit(const glm::vec3& point) const;
  /// How far away a place is along its view; blended things are drawn in that order.
  float DepthOf(const glm::vec3& point) const;

  static const std::vector<Camera*>& Live();

 private:
  friend bool DrawCameras(bool screenToo);

  bool Sees(const Renderer& renderer) const;
  bool NeedsSamples() const;
  bool HasDrawnHook() const;
  /// Brings up to date what it shows.
  void Collect(DrawList& list);
  View Sight() const;
  glm::ivec2 TargetSize() const;
  RenderTarget& Target() const;
  /// Of what is seen that far away.
  float HalfHeightAt(float depth) const;
  /// Its pose without any scale.
  glm::mat4 Pose() const;

  BOOST_DESCRIBE_CLASS(Camera, (Component),
                       (orthographic, fieldOfView, halfHeight, narrowest, near, far, viewport, clear, background,
                        cullingMask, eventMask, depth, light),
                       (), ())
};

BOOST_DESCRIBE_ENUM(Clear, Colour, DepthOnly, Nothing)

/// All live cameras, lowest depth first, and over the screen's picture what draws immediately. Without `screenToo` only
/// those that draw into a texture, which always come first. Of the screen only what has changed is drawn; false when that
/// is nothing.
bool DrawCameras(bool screenToo = true);

}  // namespace Engine
