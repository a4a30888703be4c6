#pragma once

#include <string>

#include "engine/draw/flat/sprite_renderer.h"
#include "engine/draw/render_target.h"
#include "engine/rays/mesh_collider.h"
#include "engine/models/skinned_renderer.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/controls/toggle.h"

namespace Trial {

using namespace Engine;

/// A reel of thread, and the colour that it gives.
class Reel : public Component {
 public:
  glm::vec4 colour{1};

  BOOST_DESCRIBE_CLASS(Reel, (Component), (colour), (), ())
};

/// A garment whose cloth takes colour where the finger goes. What was painted outlives the program.
class PaintedCloth : public Component, public PressHandler, public DragHandler {
 public:
  void OnStart() override;
  void OnPause(bool paused) override;
  void OnQuit() override { Keep(); }
  void OnDestroy() override { Keep(); }

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

  /// Back to plain cloth.
  void Wash();

 private:
  void Clean();
  void ShowOn(SkinnedRenderer& renderer);
  void Print(const std::shared_ptr<Sprite>& picture, const glm::vec4& tint, const glm::vec2& at, float width);
  void Stroke(PointerEvent& event);
  void Keep();
  std::string File() const;

  /// The object that wears it, somewhere below.
  std::string garment;
  Ref<Camera> eye;
  /// Looks at nothing but the brush, and draws into the cloth.
  Ref<Camera> easel;
  Ref<SpriteRenderer> brush;
  Ref<ToggleGroup> reels;
  Ref<Object> washButton;
  float brushWidth = 0.04f;
  /// What the cloth shows where it was touched last.
  std::string touched;

  std::shared_ptr<RenderTarget> canvas;
  std::shared_ptr<Sprite> dab;
  Ref<MeshCollider> collider;
  int clothPart = 0;
  glm::vec2 last{0};
  bool isPainting = false;

  BOOST_DESCRIBE_CLASS(PaintedCloth, (Component, PressHandler, DragHandler), (Wash), (),
                       (garment, eye, easel, brush, reels, washButton, brushWidth, touched))
};

}  // namespace Trial
