#pragma once

#include "engine/paint/brush_stroke.h"
#include "engine/paint/drawing_history.h"
#include "engine/paint/drawing_picture.h"
#include "engine/paint/sheet_painter.h"

namespace DrawingBoard {

/// Turns one touch into one thing on the board, which is one step of its history. It lives until the finger is lifted.
class DrawingDrawer {
 public:
  explicit DrawingDrawer(Engine::SheetPainter& sheet) : sheet(sheet) {}
  virtual ~DrawingDrawer() = default;

  virtual void DrawStart(const glm::vec2& screen, Engine::DrawingHistory& history) = 0;
  virtual void DrawMove(const glm::vec2&) {}

 protected:
  Engine::DrawingCanvas& Canvas() const { return *sheet.Canvases()[0]; }

  Engine::SheetPainter& sheet;
};

/// A free line. Wet paint also drips from it.
class DrawingLineDrawer : public DrawingDrawer {
 public:
  /// The width is a share of the board's tile.
  DrawingLineDrawer(Engine::SheetPainter& sheet, const glm::vec4& colour, float width, bool isWet);
  ~DrawingLineDrawer() override;

  void DrawStart(const glm::vec2& screen, Engine::DrawingHistory& history) override;
  void DrawMove(const glm::vec2& screen) override;

 private:
  void Drip();

  Engine::BrushStroke stroke;
  bool isWet;
  double previousTime = 0;
  /// The line itself, and what drips from it.
  std::shared_ptr<std::vector<std::shared_ptr<Engine::DrawingLine>>> lines;
};

/// A picture that follows the finger.
class DrawingStampDrawer : public DrawingDrawer {
 public:
  /// The size is a share of the board's tile.
  DrawingStampDrawer(Engine::SheetPainter& sheet, const std::string& stamp, float size);

  void DrawStart(const glm::vec2& screen, Engine::DrawingHistory& history) override;
  void DrawMove(const glm::vec2& screen) override;

 private:
  std::shared_ptr<Engine::DrawingPicture> picture = std::make_shared<Engine::DrawingPicture>();
};

/// Another colour for all of the cloth.
class DrawingAreaDrawer : public DrawingDrawer {
 public:
  DrawingAreaDrawer(Engine::SheetPainter& sheet, const glm::vec4& colour) : DrawingDrawer(sheet), colour(colour) {}

  void DrawStart(const glm::vec2& screen, Engine::DrawingHistory& history) override;

 private:
  glm::vec4 colour;
};

}  // namespace DrawingBoard
