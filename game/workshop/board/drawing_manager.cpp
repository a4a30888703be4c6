/*
 * Runs the drawing board: shelves choose tool, stamp, size and colour, and a touch on the sheet
 * becomes a drawer made from that choice. One finger draws at a time, and its id decides which
 * drags and lifts count. The drawers write their steps into the history, on which undo, redo and
 * saving rest. Changed is raised whenever the history changes, so that buttons can follow.
 */
#include "game/workshop/board/drawing_manager.h"

#include "shell/lists/lumo_shelf_button.h"
#include "shell/lists/lumo_shelf_list.h"

namespace DrawingBoard {

LUMO_CLASS(DrawingManager);

using RezeZedi::LumoShelfButton;
using RezeZedi::LumoShelfItem;

void DrawingManager::OnStart() {
  GameView::OnStart();
  // CleanContent needs the colour from before the first painting.
  emptyColour = Canvas().colour;

  // A list's items are called by their place in its table.
  const auto fill = [this](RezeZedi::LumoShelfList& list, std::vector<std::string> icons, size_t& chosen) {
    std::vector<LumoShelfItem> items;
    for (auto& icon : icons) items.push_back({.id = std::to_string(items.size()), .icons = {std::move(icon)}});
    list.Fill(std::move(items));
    list.Choose({std::to_string(chosen)});
    list.Tapped.AddListener(this, [this, &list, &chosen](LumoShelfButton& button) {
      // Ids are indices written as text, so "2" chooses entry 2 of the table.
      const size_t last = std::exchange(chosen, std::stoul(button.Id()));
      list.Choose({button.Id()});
      // The address tells whether this is the tool shelf. Tapping the current tool again keeps its
      // stamp and colour.
      if (&chosen != &tool || chosen == last) return;
      OnSwitchTool();
      // Each tool begins with the first.
      stamp = colour = 0;
      for (auto& contents : {stampList, colourList}) {
        // The shelves have to show the same first entry that the indices were just set to.
        contents->Choose({"0"});
        contents->Control().m_ScrollRect->SetPosition({0, 1});
      }
    });
  };
  std::vector<std::string> toolIcons, stampIcons, colourIcons;
  for (auto& one : tools) toolIcons.push_back(one.icon);
  for (auto& one : stamps) stampIcons.push_back(one);
  for (auto& one : colours) colourIcons.push_back(one.icon);
  fill(*toolList, toolIcons, tool);
  fill(*stampList, stampIcons, stamp);
  // Added before the filling, so that buttons shown during it are scaled too.
  sizeList->Shown.AddListener(this, [](LumoShelfButton& button) {
    button.Icons()[0]->GetObject().SetLocalScale(glm::vec3(sizes[std::stoul(button.Id())]));
  });
  // The three dots differ only in scale; each id is also an index into sizes.
  fill(*sizeList, {"dot", "dot", "dot"}, size);
  fill(*colourList, colourIcons, colour);
  OnSwitchTool();
}

// OnStart reads the icons from this table once, so colours handed over later wouldn't appear on
// the shelf.
void DrawingManager::SetColours(std::vector<DrawingColour> all) { colours = std::move(all); }

void DrawingManager::OnSwitchTool() {
  const bool isStamp = tools[tool].stampSize > 0;
  const bool hasSizes = tools[tool].UseThickness();
  sizeGroup->alpha = hasSizes ? 1 : 0.45f;
  // A tool without sizes leaves the shelf visible but faded and at rest.
  sizeList->rests = !hasSizes;
  // Stamps have colours of their own.
  colourList->GetObject().SetActive(!isStamp);
  stampList->GetObject().SetActive(isStamp);
}

std::unique_ptr<DrawingDrawer> DrawingManager::MakeDrawer() const {
  const auto& chosen = tools[tool];
  if (chosen.lineWidth > 0)
    return std::make_unique<DrawingLineDrawer>(*sheet, Colour(), chosen.lineWidth * sizes[size], chosen.isWet);
  if (chosen.stampSize > 0)
    return std::make_unique<DrawingStampDrawer>(*sheet, stamps[stamp], chosen.stampSize * sizes[size]);
  // A tool with neither a line width nor a stamp size recolours the whole cloth.
  return std::make_unique<DrawingAreaDrawer>(*sheet, Colour());
}

void DrawingManager::OnPointerDown(Engine::PointerEvent& event) {
  // A second finger is ignored while one is drawing, and a touch that starts beside the sheet
  // draws nothing.
  if (finger >= 0 || !sheet->HitMesh(event.position)) return;
  finger = event.id;
  drawer = MakeDrawer();
  drawer->DrawStart(event.position, history);
  // Raised once per touch: the step is in the history from the start, and moves add none.
  Changed.Raise();
}

void DrawingManager::OnDrag(Engine::PointerEvent& event) {
  // Beside the sheet it goes on along its border.
  if (event.id == finger) drawer->DrawMove(sheet->TrimInDrawableArea(event.position));
}

void DrawingManager::OnPointerUp(Engine::PointerEvent& event) {
  if (event.id == finger) EndTouch();
}

void DrawingManager::EndTouch() {
  // A value of -1 means that no finger is drawing, so later events of the old one no longer match.
  finger = -1;
  drawer = nullptr;
}

void DrawingManager::UndoContent() {
  if (history.Undo()) Changed.Raise();
}

void DrawingManager::RedoContent() {
  if (history.Redo()) Changed.Raise();
}

void DrawingManager::CleanContent() {
  // A finger may still be down; its drawer would go on with a thing that is no longer on the
  // canvas.
  EndTouch();
  Canvas().CleanContainer();
  Canvas().colour = emptyColour;
  // The steps refer to things that have just been removed, so cleaning can't be undone.
  history.Clean();
  Changed.Raise();
}

std::shared_ptr<Engine::Texture> DrawingManager::SaveContent() {
  // Null when no step is left to undo, even if some could be redone.
  return history.CanUndo() ? Canvas().GenerateTexture() : nullptr;
}

}  // namespace DrawingBoard
