#pragma once

#include <functional>

#include "engine/touch/pointer_event.h"
#include "engine/ui/canvas_group.h"
#include "framework/views/game_view.h"
#include "game/workshop/board/drawing_drawer.h"

namespace RezeZedi {
class LumoShelfList;
}

namespace DrawingBoard {

/// A tool of the board: strokes of a width, pictures to put down, or a colour for all of the cloth.
struct DrawingTool {
  std::string id, icon;
  /// Of the board's tile; 0 for no line.
  float lineWidth = 0;
  /// Of pictures, in the same; 0 for none.
  float stampSize = 0;
  /// Its lines drip.
  bool isWet = false;

  bool UseThickness() const { return lineWidth > 0 || stampSize > 0; }

  BOOST_DESCRIBE_CLASS(DrawingTool, (), (id, icon, lineWidth, stampSize, isWet), (), ())
};

/// A colour to draw with, and the spool that shows it.
struct DrawingColour {
  std::string icon;
  glm::vec4 colour{1};
};

/// The drawing board: every stroke is repeated at once over the whole sheet, so that the player sees cloth, not a
/// drawing. It sits on the sheet.
class DrawingManager : public Quarvel::GameView, public Engine::DragHandler, public Engine::PressHandler {
 public:
  /// The first is chosen.
  void SetColours(std::vector<DrawingColour> colours);

  void OnStart() override;
  void OnDisable() override { EndTouch(); }
  void OnPointerDown(Engine::PointerEvent& event) override;
  void OnPointerUp(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;

  void UndoContent();
  void RedoContent();
  /// An empty sheet; nothing can be undone.
  void CleanContent();
  /// None while there is nothing on it.
  std::shared_ptr<Engine::Texture> SaveContent();

  /// What can be done now has changed.
  HandlerList<> Changed;
  bool CanUndo() const { return history.CanUndo(); }
  bool CanRedo() const { return history.CanRedo(); }

 private:
  static constexpr float sizes[]{0.8f, 1.3f, 2};

  void OnSwitchTool();
  std::unique_ptr<DrawingDrawer> MakeDrawer() const;
  void EndTouch();
  glm::vec4 Colour() const { return colours.empty() ? glm::vec4(0, 0, 0, 1) : colours[colour].colour; }
  Engine::DrawingCanvas& Canvas() const { return *sheet->Canvases()[0]; }

  std::vector<DrawingTool> tools;
  std::vector<std::string> stamps;
  Ref<Engine::SheetPainter> sheet;
  /// Stamps lie where the colours do for all other tools.
  Ref<RezeZedi::LumoShelfList> toolList, stampList, sizeList, colourList;
  /// Fades the sizes where they don't count.
  Ref<Engine::CanvasGroup> sizeGroup;

  std::vector<DrawingColour> colours;
  size_t tool = 0, stamp = 0, size = 0, colour = 0;
  /// Of the finger that draws.
  int finger = -1;
  std::unique_ptr<DrawingDrawer> drawer;
  Engine::DrawingHistory history;
  glm::vec4 emptyColour{1};

  BOOST_DESCRIBE_CLASS(DrawingManager, (Quarvel::GameView, Engine::DragHandler, Engine::PressHandler), (), (),
                       (tools, stamps, sheet, toolList, stampList, sizeList, colourList, sizeGroup))
};

}  // namespace DrawingBoard
