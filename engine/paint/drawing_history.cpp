/*
 * Steps below `active` are in effect and those from there on were undone, so undoing and redoing
 * only move that index, while adding a step first drops the undone ones.
 */
#include "engine/paint/drawing_history.h"

namespace Engine {

void DrawingHistory::Add(Step step) {
  steps.resize(active);
  steps.push_back(std::move(step));
  ++active;
}

void DrawingHistory::Add(const std::shared_ptr<CanvasItem>& item) {
  Add({[item] { item->isShown = false; }, [item] { item->isShown = true; }});
}

bool DrawingHistory::Undo() {
  if (!CanUndo()) return false;
  steps[--active].undo();
  return true;
}

bool DrawingHistory::Redo() {
  if (!CanRedo()) return false;
  steps[active++].redo();
  return true;
}

void DrawingHistory::Clean() {
  steps.clear();
  active = 0;
}

}  // namespace Engine
