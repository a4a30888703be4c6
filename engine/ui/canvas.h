#pragma once

#include <glm/glm.hpp>

#include <span>
#include <vector>

#include "engine/base/fingerprint.h"
#include "engine/draw/camera.h"
#include "engine/draw/renderer.h"
#include "engine/ui/canvas_mesh.h"
#include "engine/ui/group_picture.h"
#include "engine/ui/rect.h"

namespace Engine {

struct Hit;

/// A sheet of the interface: shows the pictures and texts below it, each on top of those before it, and knows which of
/// them a finger is on. Nothing is built anew while nothing in it changes.
class Canvas : public Renderer {
 public:
  /// How high the screen is in reference pixels, unless it is narrower than 4 : 3; its width follows.
  static constexpr float ScreenHeight = 768;

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  /// The one that shows it; left out, the screen's upright camera that sees its layer.
  Ref<Camera> camera;
  /// Off for a sheet that stands somewhere in the scene.
  bool fitsScreen = true;

  Camera* GetCamera() const;
  /// The nearest one above an object.
  static Canvas* Of(const Object& object);
  static const std::vector<Canvas*>& Live();

  /// Brings sizes and layouts up to date; drawing and touching do so by themselves.
  void Update();
  void Collect(DrawList& list, const Camera& camera) override;

  // Between points of the screen and of its own plane in the world. `Object::ToLocal` leads on to a parent's space.
  glm::vec3 ScreenToWorld(const glm::vec2& screenPoint) const;
  glm::vec2 WorldToScreen(const glm::vec3& point) const;

  /// Adds what catches touches at a point of the screen, front first.
  static void FindHits(Camera& camera, const glm::vec2& screenPoint, std::vector<Hit>& hits);

  int RunCount() const { return mesh.RunCount(); }
  /// How often it was built so far.
  int BuildCount() const { return builds; }

 private:
  /// What objects hand on to those below them.
  struct Inherited {
    float alpha = 1;
    bool blocks = true;
    FlatBox clip;
    /// The group that fades as a whole, one of `fading`; none when negative.
    int group = -1;
  };
  struct Item {
    Graphic* graphic;
    const Rect* rect;
    uint64_t shapePrint;
    unsigned pose;
    Inherited from;
  };

  void FitScreen();
  void Scan();
  void Scan(Object& object, const Rect* outer, Inherited from);
  FlatBox BoxOf(const glm::mat4& place, const glm::vec2& low, const glm::vec2& high) const;
  void Build(float pixelsPerUnit);
  void AddItem(const Item& item, float pixelsPerUnit, const FlatBox& seen, CanvasMesh& to);
  /// Takes over the alpha of a group that begins to fade there.
  void Fade(Inherited& from, float alpha);
  void AddGroup(std::span<const Item> members, float pixelsPerUnit, const FlatBox& seen);

  std::vector<Item> items;
  Fingerprint print;
  glm::mat4 toCanvas{1};
  CanvasMesh mesh;
  /// The alpha of each group that fades now, and their pictures.
  std::vector<float> fading;
  std::vector<GroupPicture> pictures;
  uint64_t builtPrint = 0;
  float builtScale = 0;
  /// Something moved: it is put sharply on the screen's pixels once it rests.
  bool restless = false;
  int builds = 0;

  BOOST_DESCRIBE_CLASS(Canvas, (Renderer), (camera, fitsScreen), (), ())
};

}  // namespace Engine
