#pragma once

#include <optional>
#include <string>

#include "engine/paint/brush_stroke.h"
#include "engine/paint/drawing_history.h"
#include "engine/paint/drawing_picture.h"
#include "engine/paint/mesh_painter.h"
#include "engine/sound/sound_source.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/controls/toggle.h"

namespace Trial {

using namespace Engine;

/// A reel of thread, and the colour that it gives.
class Reel : public Component {
 public:
  glm::vec4 colour{1};

  BOOST_DESCRIBE_CLASS(Reel, (Component), (colour), (), ())
};

/// Something that she wears or is, and which of its materials takes colour.
struct PaintedPart {
  std::string object, material = "Cloth", property = "_MainTex";

  BOOST_DESCRIBE_CLASS(PaintedPart, (), (object, material, property), (), ())
};

/// Takes colour where the finger goes, and pictures that are dropped on it. What was done to it outlives the program.
class PaintedCloth : public Component, public PressHandler {
 public:
  void OnStart() override;
  void OnUpdate() override;
  void OnPause(bool paused) override;
  void OnQuit() override { Keep(); }
  void OnDestroy() override { Keep(); }

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;

  /// Lays a picture into the cloth as it is seen at a point of the screen, so many pixels high. False, and it lies
  /// nowhere, beside her.
  bool Lay(const std::shared_ptr<DrawingPicture>& picture, const glm::vec2& screen, float pixels);
  /// It stays where it lies.
  void Print(const std::shared_ptr<DrawingPicture>& picture) { Note(picture); }

  void Undo();
  void Redo();
  /// Back to plain cloth.
  void Wash();

  /// What it shows where it was touched last.
  std::string Touched() const;

 private:
  std::optional<CanvasPoint> HitAt(const glm::vec2& screen);
  void Note(const std::shared_ptr<CanvasItem>& item);
  void ShowButtons();
  void Keep();

  std::vector<PaintedPart> parts;
  Ref<Camera> eye;
  Ref<ToggleGroup> reels;
  Ref<Object> washButton, undoButton, redoButton;
  float brushWidth = 0.03f;

  std::vector<Ref<MeshPainter>> painters;
  /// The one under the finger, or the last one that was.
  Ref<MeshPainter> painter;
  std::optional<BrushStroke> stroke;
  int finger = 0;
  DrawingHistory history;
  std::optional<CanvasPoint> last;
  bool hasChanged = false;

  BOOST_DESCRIBE_CLASS(PaintedCloth, (Component, PressHandler), (Undo, Redo, Wash, Touched), (),
                       (parts, eye, reels, washButton, undoButton, redoButton, brushWidth))
};

}  // namespace Trial
